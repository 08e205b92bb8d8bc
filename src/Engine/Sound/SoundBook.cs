using System.Text.Json;
using System.Text.Json.Serialization;

namespace Zarn.Engine.Sound;

/// <summary>Every sound of a program, written as what it is made of, and which music belongs to which state.</summary>
public sealed record SoundBook
{
    private static readonly JsonSerializerOptions Format = new()
    {
        ReadCommentHandling = JsonCommentHandling.Skip,
        Converters = { new JsonStringEnumConverter<Wave>() },
    };

    /// <summary>The sounds by name.</summary>
    public IReadOnlyDictionary<string, SoundRecipe> Sounds { get; init; } = new Dictionary<string, SoundRecipe>();

    /// <summary>Group of states, state, and the sound that plays in it.</summary>
    public IReadOnlyDictionary<string, IReadOnlyDictionary<string, string>> States { get; init; } =
        new Dictionary<string, IReadOnlyDictionary<string, string>>();

    /// <summary>Reads a book; a missing or damaged one is empty, so that the game goes on in silence.</summary>
    public static SoundBook Read(string path)
    {
        try { return JsonSerializer.Deserialize<SoundBook>(File.ReadAllBytes(path), Format) ?? new SoundBook(); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or JsonException)
        {
            EngineLog.Warning($"There are no sounds: {error.Message}");
            return new SoundBook();
        }
    }
}

/// <summary>A sound: some tones, once or over and over.</summary>
public sealed record SoundRecipe(IReadOnlyList<Tone> Tones)
{
    /// <summary>Begins again after this time, while the last tones still ring; 0 plays once.</summary>
    public float LoopSeconds { get; init; }

    /// <summary>Whether it begins again.</summary>
    [JsonIgnore]
    public bool Loops => LoopSeconds > 0;
}

/// <summary>What a tone sounds like.</summary>
public enum Wave
{
    /// <summary>Soft.</summary>
    Sine,
    /// <summary>A little brighter.</summary>
    Triangle,
    /// <summary>Wind, cloth, a crowd: noise around the pitch.</summary>
    Noise,
}

/// <summary>One tone: when it begins, how long it lasts, from which pitch to which, how loud.</summary>
public sealed record Tone(float Hz, float Seconds, float Volume)
{
    /// <summary>Seconds after the beginning of the sound.</summary>
    public float At { get; init; }

    /// <summary>The pitch at its end; the same unless set.</summary>
    public float? ToHz { get; init; }

    /// <summary>Seconds until it is at its loudest.</summary>
    public float Attack { get; init; } = 0.004f;

    /// <summary>What it sounds like.</summary>
    public Wave Wave { get; init; }

    /// <summary>From -1, left, to 1, right.</summary>
    public float Side { get; init; }
}

using System.Text.Json;
using System.Text.Json.Serialization;

namespace Zarn.Engine.Sound;

/// <summary>Everything that a program sounds like: instruments, what they play at which event, and the music.</summary>
public sealed record SoundBook
{
    private static readonly JsonSerializerOptions Format = new()
    {
        ReadCommentHandling = JsonCommentHandling.Skip,
        Converters = { new JsonStringEnumConverter(), new LineFormat<Note>(Note.Parse), new LineFormat<MixPart>(MixPart.Parse) },
    };

    /// <summary>What an instrument is made of; each note makes every layer.</summary>
    public IReadOnlyDictionary<string, IReadOnlyList<InstrumentLayer>> Instruments { get; init; } = new Dictionary<string, IReadOnlyList<InstrumentLayer>>();

    /// <summary>The sounds by name, the most urgent first.</summary>
    public IReadOnlyDictionary<string, SoundRecipe> Sounds { get; init; } = new Dictionary<string, SoundRecipe>();

    /// <summary>The music, which follows states.</summary>
    public Score Music { get; init; } = new();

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

/// <summary>A sound: its notes, and how it behaves.</summary>
public sealed record SoundRecipe
{
    /// <summary>What is played.</summary>
    public IReadOnlyList<Note> Notes { get; init; } = [];

    /// <summary>Brings it to its weight.</summary>
    public float Volume { get; init; } = 1;

    /// <summary>Seconds of echo.</summary>
    public float Tail { get; init; } = 0.5f;

    /// <summary>One rendering for each, moved by so many semitones. Which one is heard changes every time.</summary>
    public IReadOnlyList<float> Takes { get; init; } = [0];

    /// <summary>Instead, the next take when the last one is less than so many seconds ago, else the first.</summary>
    public float Climbs { get; init; }

    /// <summary>Another sound that starts along with it.</summary>
    public string? With { get; init; }

    /// <summary>By which share the music gives way at first.</summary>
    public float Duck { get; init; }

    /// <summary>Begins again after so many seconds, until it is stopped; 0 plays once.</summary>
    public float Loop { get; init; }

    /// <summary>Whether it follows the volume of the music.</summary>
    public bool Music { get; init; }
}

/// <summary>Where the sound of a layer comes from.</summary>
public enum Wave { Sine, Saw, Noise }

/// <summary>What a filter lets through.</summary>
public enum FilterKind { None, Low, Band, High }

/// <summary>A part of an instrument. Lists of numbers are read as the names of their parameters say.</summary>
public sealed record InstrumentLayer
{
    /// <summary>What vibrates.</summary>
    public Wave Wave { get; init; }

    /// <summary>Times the pitch of the note.</summary>
    public float Ratio { get; init; } = 1;

    /// <summary>A pitch of its own, whatever the note says.</summary>
    public float Hz { get; init; }

    /// <summary>Seconds after the note.</summary>
    public float After { get; init; }

    /// <summary>Loudness.</summary>
    public float Volume { get; init; } = 1;

    /// <summary>Instead of the wave, struck partials: ratio, volume, seconds until they are gone.</summary>
    public IReadOnlyList<IReadOnlyList<float>> Ring { get; init; } = [];

    /// <summary>Semitones that the pitch is off at first, and how fast it comes home.</summary>
    public IReadOnlyList<float> Bend { get; init; } = [0, 1];

    /// <summary>A second sine that shakes the first: ratio, depth, seconds.</summary>
    public IReadOnlyList<float> Fm { get; init; } = [1, 0, 1];

    /// <summary>Hz, cents.</summary>
    public IReadOnlyList<float> Vibrato { get; init; } = [0, 0];

    /// <summary>How many play it at once.</summary>
    public int Voices { get; init; } = 1;

    /// <summary>How far they are apart, in cents.</summary>
    public float Spread { get; init; }

    /// <summary>Bands side by side, as a throat has them: Hz, width, volume.</summary>
    public IReadOnlyList<IReadOnlyList<float>> Formants { get; init; } = [];

    /// <summary>What is kept of it.</summary>
    public FilterKind Filter { get; init; }

    /// <summary>Where the filter cuts: from, to, seconds; or one place.</summary>
    public IReadOnlyList<float> Cutoff { get; init; } = [];

    /// <summary>How narrow the filter is.</summary>
    public float Q { get; init; } = 0.7f;

    /// <summary>Seconds until it is at its loudest.</summary>
    public float Attack { get; init; } = 0.002f;

    /// <summary>Seconds from there down to <see cref="Sustain"/>.</summary>
    public float Decay { get; init; } = 1;

    /// <summary>How loud it stays as long as the note lasts.</summary>
    public float Sustain { get; init; }

    /// <summary>Seconds until it is gone after the note.</summary>
    public float Release { get; init; } = 0.1f;

    /// <summary>Uneven loudness: changes a second, depth. Crowds, foil, sand.</summary>
    public IReadOnlyList<float> Flutter { get; init; } = [0, 0];

    /// <summary>Place from -1, left, to 1, right, added to the note's.</summary>
    public float Side { get; init; }

    /// <summary>Made twice, so far to either side.</summary>
    public float Width { get; init; }

    /// <summary>How much of it goes into the echo.</summary>
    public float Room { get; init; } = 0.1f;
}

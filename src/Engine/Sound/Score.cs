using System.Globalization;
using System.Text.Json.Serialization;

namespace Zarn.Engine.Sound;

/// <summary>The music: loops that come and go with the states of the game.</summary>
public sealed record Score
{
    /// <summary>Beats a minute.</summary>
    public float Tempo { get; set; } = 60;

    /// <summary>Seconds of echo.</summary>
    public float Tail { get; set; }

    /// <summary>The loops by name.</summary>
    public IReadOnlyDictionary<string, MusicLayer> Layers { get; set; } = new Dictionary<string, MusicLayer>();

    /// <summary>Group of states, state, layer, and how it is heard there. The last group that knows its state rules alone.</summary>
    public IReadOnlyDictionary<string, IReadOnlyDictionary<string, IReadOnlyDictionary<string, MixPart>>> Mixes { get; set; } =
        new Dictionary<string, IReadOnlyDictionary<string, IReadOnlyDictionary<string, MixPart>>>();

    /// <summary>Group of states, state, and the sound that it begins with.</summary>
    public IReadOnlyDictionary<string, IReadOnlyDictionary<string, string>> Openings { get; set; } =
        new Dictionary<string, IReadOnlyDictionary<string, string>>();

    /// <summary>A layer as a sound that loops: beats become seconds, and hands are never quite exact.</summary>
    public SoundRecipe Play(MusicLayer layer)
    {
        const float volumePerSecond = 8;
        float beat = 60 / Tempo;
        Chance chance = new(1);
        IEnumerable<Note> notes = layer.Notes.Select(note => note with
        {
            At = note.At * beat + layer.Loose * chance.Next(),
            Length = note.Length * beat,
            Volume = note.Volume * (1 + volumePerSecond * layer.Loose * chance.Next()),
        });
        return new SoundRecipe([.. notes], layer.Volume, Tail, Loop: layer.Beats * beat, Music: true);
    }
}

/// <summary>How loud a layer is in a mix, and in which of its rounds it is heard: "1 110" rests in every third.</summary>
[JsonConverter(typeof(LineFormat<MixPart>))]
public readonly record struct MixPart(float Volume, string Rounds) : ILine<MixPart>
{
    /// <summary>Reads such a line; without rounds it is always heard.</summary>
    public static MixPart Parse(string line)
    {
        string[] parts = line.Split(' ');
        return new MixPart(float.Parse(parts[0], CultureInfo.InvariantCulture), parts.Length > 1 ? parts[1] : "1");
    }

    internal float VolumeIn(long round) => Rounds[(int)(round % Rounds.Length)] == '0' ? 0 : Volume;
}

/// <summary>A loop of the music, whose times are in beats.</summary>
/// <param name="Notes">What is played.</param>
/// <param name="Beats">Its length.</param>
/// <param name="Volume">Brings it to its natural weight.</param>
/// <param name="Loose">Moves every note by up to so many seconds.</param>
public sealed record MusicLayer(IReadOnlyList<Note> Notes, float Beats, float Volume = 1, float Loose = 0);

using System.Globalization;
using System.Text.Json.Serialization;

namespace Zarn.Engine.Sound;

/// <summary>The music: loops that fade in and out with the states of the game.</summary>
public sealed record Score
{
    /// <summary>Beats a minute.</summary>
    public float Tempo { get; set; } = 60;

    /// <summary>Seconds until the echo has died away.</summary>
    public float Tail { get; set; }

    /// <summary>The loops by name.</summary>
    public IReadOnlyDictionary<string, MusicLayer> Layers { get; set; } = new Dictionary<string, MusicLayer>();

    /// <summary>
    /// For each group, state and layer, how the layer is played then. When several groups have a mix for their state, only the last one
    /// counts.
    /// </summary>
    public IReadOnlyDictionary<string, IReadOnlyDictionary<string, IReadOnlyDictionary<string, MixPart>>> Mixes { get; set; } =
        new Dictionary<string, IReadOnlyDictionary<string, IReadOnlyDictionary<string, MixPart>>>();

    /// <summary>For each group and state, the sound that is played when the state begins.</summary>
    public IReadOnlyDictionary<string, IReadOnlyDictionary<string, string>> Openings { get; set; } =
        new Dictionary<string, IReadOnlyDictionary<string, string>>();

    /// <summary>Turns a layer into a sound that loops. Beats become seconds, and notes are moved a little, as if people played them.</summary>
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

/// <summary>How a layer is played in a mix: its volume, and in which of its rounds it is heard. "1 110" leaves out every third round.</summary>
[JsonConverter(typeof(LineFormat<MixPart>))]
public readonly record struct MixPart(float Volume, string Rounds) : ILine<MixPart>
{
    /// <summary>Reads such a line. Without rounds, the layer is always heard.</summary>
    public static MixPart Parse(string line)
    {
        string[] parts = line.Split(' ');
        return new MixPart(float.Parse(parts[0], CultureInfo.InvariantCulture), parts.Length > 1 ? parts[1] : "1");
    }

    internal float VolumeIn(long round) => Rounds[(int)(round % Rounds.Length)] == '0' ? 0 : Volume;
}

/// <summary>A loop of the music. Its times are in beats.</summary>
/// <param name="Notes">The notes to play.</param>
/// <param name="Beats">Its length.</param>
/// <param name="Volume">A factor that balances it with the other layers.</param>
/// <param name="Loose">By how many seconds notes may be moved at random.</param>
public sealed record MusicLayer(IReadOnlyList<Note> Notes, float Beats, float Volume = 1, float Loose = 0);

using System.Text.Json;
using System.Text.Json.Serialization;

namespace Zarn.Engine.Sound;

/// <summary>All sounds of a program: the instruments, the sounds that are made of their notes, and the music.</summary>
public sealed record SoundBook
{
    /// <summary>The instruments by name, with the layers that play each of their notes.</summary>
    public IReadOnlyDictionary<string, IReadOnlyList<InstrumentLayer>> Instruments { get; set; } = new Dictionary<string, IReadOnlyList<InstrumentLayer>>();

    /// <summary>The sounds by name. The first ones are rendered first.</summary>
    public IReadOnlyDictionary<string, SoundRecipe> Sounds { get; set; } = new Dictionary<string, SoundRecipe>();

    /// <summary>The music, which depends on the states of the game.</summary>
    public Score Music { get; set; } = new();

    /// <summary>Reads a book. When the file is missing or damaged, the book is empty and the game has no sound.</summary>
    public static SoundBook Read(string path)
    {
        try { return JsonSerializer.Deserialize(File.ReadAllBytes(path), SoundBookFormat.Default.SoundBook) ?? new SoundBook(); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or JsonException)
        {
            EngineLog.Warning($"There are no sounds: {error.Message}");
            return new SoundBook();
        }
    }
}

/// <summary>The JSON format of the book. Generated at compile time, because reading it otherwise would delay the first sound.</summary>
[JsonSourceGenerationOptions(ReadCommentHandling = JsonCommentHandling.Skip, UseStringEnumConverter = true)]
[JsonSerializable(typeof(SoundBook))]
internal sealed partial class SoundBookFormat : JsonSerializerContext;

/// <summary>A sound: its notes, and how it behaves.</summary>
/// <param name="Notes">The notes to play.</param>
/// <param name="Volume">A factor that balances it with other sounds.</param>
/// <param name="Tail">Seconds until the echo has died away.</param>
/// <param name="Takes">The variants of the sound, each with its pitch in semitones. Unless the sound climbs, a different one than the
/// last is chosen at random.</param>
/// <param name="Climbs">Plays the takes in their order, as long as each sound follows the last within this many seconds; after that,
/// from the first one again. 0 chooses at random.</param>
/// <param name="With">Another sound that is played together with it.</param>
/// <param name="Duck">The share by which the music becomes quieter at the sound's beginning.</param>
/// <param name="Loop">Seconds after which it starts again, until it is stopped; 0 to play it once.</param>
/// <param name="Music">Whether its volume is that of the music.</param>
public sealed record SoundRecipe(
    IReadOnlyList<Note> Notes, float Volume = 1, float Tail = 0.5f, IReadOnlyList<float>? Takes = null, float Climbs = 0, string? With = null, float Duck = 0, float Loop = 0, bool Music = false)
{
    /// <summary>At least one.</summary>
    public IReadOnlyList<float> Takes { get; } = Takes ?? [0];
}

/// <summary>The wave from which a layer makes its sound.</summary>
public enum Wave { Sine, Saw, Noise }

/// <summary>The frequencies that a filter lets through.</summary>
public enum FilterKind { None, Low, Band, High }

/// <summary>A layer of an instrument: its wave, filters, its course in time and its place.</summary>
/// <param name="Ratio">A factor for the pitch of the note.</param>
/// <param name="Hz">A pitch of its own, instead of the note's.</param>
/// <param name="After">Seconds by which it starts after the note.</param>
/// <param name="Ring">Replaces the wave by struck tones, each with ratio, volume and the seconds until it has died away.</param>
/// <param name="Bend">How many semitones the pitch is off at the beginning, and in how many seconds it becomes right.</param>
/// <param name="Fm">A second sine that changes the pitch of the first one: ratio, depth and the seconds until that has died away.</param>
/// <param name="Vibrato">Frequency in Hz, and depth in cents.</param>
/// <param name="Voices">How many voices play it at once.</param>
/// <param name="Spread">How far the voices differ in pitch, in cents.</param>
/// <param name="Formants">Filters beside each other, as in a human throat, each with frequency in Hz, width and volume.</param>
/// <param name="Cutoff">The frequency of the filter: at the beginning, at the end, and the seconds between; or a single one.</param>
/// <param name="Q">How narrow the filter is.</param>
/// <param name="Attack">Seconds until it is loudest.</param>
/// <param name="Decay">Seconds from there until it has <paramref name="Sustain"/>, the volume that it keeps until the note ends.</param>
/// <param name="Release">Seconds after the note until it is silent.</param>
/// <param name="Flutter">Uneven volume, as of crowds, foil or sand: changes a second, and depth.</param>
/// <param name="Side">Place from -1, left, to 1, right, added to the note's.</param>
/// <param name="Width">Plays it twice, this far to the left and to the right.</param>
/// <param name="Room">The share of it that goes into the echo.</param>
public sealed record InstrumentLayer(
    Wave Wave = Wave.Sine, float Ratio = 1, float Hz = 0, float After = 0, float Volume = 1, IReadOnlyList<IReadOnlyList<float>>? Ring = null,
    IReadOnlyList<float>? Bend = null, IReadOnlyList<float>? Fm = null, IReadOnlyList<float>? Vibrato = null, int Voices = 1, float Spread = 0,
    IReadOnlyList<IReadOnlyList<float>>? Formants = null, FilterKind Filter = FilterKind.None, IReadOnlyList<float>? Cutoff = null, float Q = 0.7f,
    float Attack = 0.002f, float Decay = 1, float Sustain = 0, float Release = 0.1f, IReadOnlyList<float>? Flutter = null,
    float Side = 0, float Width = 0, float Room = 0.1f);

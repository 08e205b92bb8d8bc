using System.Text.Json;
using System.Text.Json.Serialization;

namespace Zarn.Engine.Sound;

/// <summary>Everything that a program sounds like: instruments, what they play at which event, and the music.</summary>
public sealed record SoundBook
{
    /// <summary>What an instrument is made of. Each note makes every layer.</summary>
    public IReadOnlyDictionary<string, IReadOnlyList<InstrumentLayer>> Instruments { get; set; } = new Dictionary<string, IReadOnlyList<InstrumentLayer>>();

    /// <summary>The sounds by name, the most urgent first.</summary>
    public IReadOnlyDictionary<string, SoundRecipe> Sounds { get; set; } = new Dictionary<string, SoundRecipe>();

    /// <summary>The music, which follows states.</summary>
    public Score Music { get; set; } = new();

    /// <summary>Reads a book; a missing or damaged one is empty, so that the game goes on in silence.</summary>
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

/// <summary>How the book is written. Generated, since the first sound waits for it.</summary>
[JsonSourceGenerationOptions(ReadCommentHandling = JsonCommentHandling.Skip, UseStringEnumConverter = true)]
[JsonSerializable(typeof(SoundBook))]
internal sealed partial class SoundBookFormat : JsonSerializerContext;

/// <summary>A sound: its notes, and how it behaves.</summary>
/// <param name="Notes">What is played.</param>
/// <param name="Volume">Brings it to its weight.</param>
/// <param name="Tail">Seconds of echo.</param>
/// <param name="Takes">One rendering for each, moved by so many semitones. Unless it climbs, another one than last is heard every time.</param>
/// <param name="Climbs">Takes follow each other in their order when the last one is less than so many seconds ago, and begin anew otherwise.</param>
/// <param name="With">Another sound that starts along with it.</param>
/// <param name="Duck">By which share the music gives way at first.</param>
/// <param name="Loop">Begins again after so many seconds, until it is stopped; 0 plays once.</param>
/// <param name="Music">Whether it follows the volume of the music.</param>
public sealed record SoundRecipe(
    IReadOnlyList<Note> Notes, float Volume = 1, float Tail = 0.5f, IReadOnlyList<float>? Takes = null, float Climbs = 0, string? With = null, float Duck = 0, float Loop = 0, bool Music = false)
{
    /// <summary>One at least.</summary>
    public IReadOnlyList<float> Takes { get; } = Takes ?? [0];
}

/// <summary>Where the sound of a layer comes from.</summary>
public enum Wave { Sine, Saw, Noise }

/// <summary>What a filter lets through.</summary>
public enum FilterKind { None, Low, Band, High }

/// <summary>A part of an instrument: where it comes from, what filters leave of it, its shape in time and its place.</summary>
/// <param name="Ratio">Times the pitch of the note.</param>
/// <param name="Hz">A pitch of its own, whatever the note says.</param>
/// <param name="After">Seconds after the note.</param>
/// <param name="Ring">Instead of the wave, struck partials: ratio, volume, seconds until they are gone.</param>
/// <param name="Bend">How far the pitch is off at first, in semitones, and in how many seconds it comes home.</param>
/// <param name="Fm">A second sine that shakes the first: ratio, depth, seconds.</param>
/// <param name="Vibrato">Hz, cents.</param>
/// <param name="Voices">How many play it at once.</param>
/// <param name="Spread">How far they are apart, in cents.</param>
/// <param name="Formants">Bands side by side, as a throat has them: Hz, width, volume.</param>
/// <param name="Cutoff">Where the filter cuts: from, to, seconds; or one place.</param>
/// <param name="Q">How narrow the filter is.</param>
/// <param name="Attack">Seconds until it is at its loudest.</param>
/// <param name="Decay">Seconds from there down to <paramref name="Sustain"/>, which it keeps as long as the note lasts.</param>
/// <param name="Release">Seconds until it is gone after the note.</param>
/// <param name="Flutter">Uneven loudness: changes a second, depth. Crowds, foil, sand.</param>
/// <param name="Side">Place from -1, left, to 1, right, added to the note's.</param>
/// <param name="Width">Made twice, so far to either side.</param>
/// <param name="Room">How much of it goes into the echo.</param>
public sealed record InstrumentLayer(
    Wave Wave = Wave.Sine, float Ratio = 1, float Hz = 0, float After = 0, float Volume = 1, IReadOnlyList<IReadOnlyList<float>>? Ring = null,
    IReadOnlyList<float>? Bend = null, IReadOnlyList<float>? Fm = null, IReadOnlyList<float>? Vibrato = null, int Voices = 1, float Spread = 0,
    IReadOnlyList<IReadOnlyList<float>>? Formants = null, FilterKind Filter = FilterKind.None, IReadOnlyList<float>? Cutoff = null, float Q = 0.7f,
    float Attack = 0.002f, float Decay = 1, float Sustain = 0, float Release = 0.1f, IReadOnlyList<float>? Flutter = null,
    float Side = 0, float Width = 0, float Room = 0.1f);

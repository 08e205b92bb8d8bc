namespace Zarn.Engine.Sound;

/// <summary>A sound that is being played.</summary>
internal sealed class Voice(string name, SoundRecipe recipe, int take, Element? owner)
{
    /// <summary>A sound whose recording isn't ready within this time is dropped.</summary>
    private const int MostFramesLate = Synthesizer.Rate / 5;

    private const int DuckFrames = Synthesizer.Rate;

    /// <summary>Up to 15 % quieter at random, so that repeated sounds differ.</summary>
    private readonly float _loudness = 1 - 0.15f * Random.Shared.NextSingle();

    private Recording? _recording;
    private float? _volume;
    private int _at, _late;

    public string Name => name;
    public SoundRecipe Recipe => recipe;
    public Element? Owner => owner;

    /// <summary>Whether the sound is to stop. It fades out quickly, because a sudden end would click.</summary>
    public bool Ends { get; set; }

    /// <summary>The share by which the music is quieter for this sound at the moment.</summary>
    public float Duck => _recording is not null && _at < DuckFrames ? recipe.Duck : 0;

    /// <summary>Adds the next samples to the chunk. Returns false at the end.</summary>
    public bool Play(Span<float> chunk, RecordingShelf shelf, float volume)
    {
        int frames = chunk.Length / Synthesizer.Channels;
        _recording ??= shelf.Find(name)?.ElementAtOrDefault(take);
        if (_recording is null)
            return !Ends && (_late += frames) < MostFramesLate;
        bool loops = recipe.Loop > 0;
        Ends |= loops && owner is { ActiveInTree: false };
        float wanted = Ends ? 0 : volume * _loudness, before = _volume ?? wanted, now = SoundBoard.Fade(before, wanted, frames);
        int left = loops ? frames : Math.Min(frames, _recording.Frames - _at);
        _recording.Add(chunk[..(left * Synthesizer.Channels)], _at, before, now);
        _volume = now;
        _at += left;
        return left == frames && !(Ends && now == 0);
    }
}

namespace Zarn.Engine.Sound;

/// <summary>
/// Plays the sounds of a <see cref="SoundBook"/> from a thread of its own, which sleeps while all is quiet. The device is
/// opened at the first sound; a machine without one stays silent.
/// </summary>
public sealed class SoundBoard : ISounds, IDisposable
{
    private const int ChunkFrames = Synthesizer.Rate / 50, FramesAhead = Synthesizer.Rate / 20;
    private const float FadeSeconds = 1.2f, Loudness = 2.5f;
    private const string MuteEvent = "MuteAll", UnmuteEvent = "UnmuteAll", MusicVolume = "MusicVolume", SfxVolume = "SfxVolume";

    private readonly SoundBook _book;
    private readonly Func<IAudioOutput?> _open;
    private readonly Lock _gate = new();
    private readonly List<Voice> _voices = [];
    private readonly Dictionary<string, float[]> _rendered = [];
    private readonly Dictionary<string, string> _states = [];
    private readonly AutoResetEvent _wake = new(false);
    private float _music = 1, _sfx = 1;
    private bool _muted, _ended;
    private Thread? _thread;

    /// <summary>Sounds of a book on a device that <paramref name="open"/> finds.</summary>
    public SoundBoard(SoundBook book, Func<IAudioOutput?> open) => (_book, _open) = (book, open);

    /// <inheritdoc/>
    public void Post(string name, Element on)
    {
        if (name is MuteEvent or UnmuteEvent)
        {
            lock (_gate) _muted = name == MuteEvent;
            return;
        }
        if (_book.Sounds.TryGetValue(name, out SoundRecipe? recipe)) Start(new Voice(name, recipe, on));
    }

    /// <inheritdoc/>
    public void Stop(string name, Element on)
    {
        lock (_gate) _voices.RemoveAll(voice => voice.Name == name && voice.Owner == on);
    }

    /// <inheritdoc/>
    public void SetState(string group, string state)
    {
        string? name = null;
        lock (_gate)
        {
            if (_states.GetValueOrDefault(group) == state) return;
            _states[group] = state;
            foreach (Voice voice in _voices)
                if (voice.Group == group) voice.Leaving = true;
        }
        if (_book.States.TryGetValue(group, out IReadOnlyDictionary<string, string>? states) && states.TryGetValue(state, out name)
            && _book.Sounds.TryGetValue(name, out SoundRecipe? recipe))
            Start(new Voice(name, recipe, null) { Group = group });
    }

    /// <inheritdoc/>
    public void SetParameter(string name, float value)
    {
        lock (_gate)
        {
            if (name == MusicVolume) _music = Math.Clamp(value / 100, 0, 1);
            else if (name == SfxVolume) _sfx = Math.Clamp(value / 100, 0, 1);
        }
    }

    /// <inheritdoc/>
    public void Dispose()
    {
        lock (_gate) _ended = true;
        _wake.Set();
        _thread?.Join();
        _wake.Dispose();
    }

    private void Start(Voice voice)
    {
        lock (_gate)
        {
            if (_ended) return;
            _voices.Add(voice);
            _thread ??= Begin();
        }
        _wake.Set();
    }

    private Thread Begin()
    {
        Thread thread = new(Play) { Name = "Sound", IsBackground = true };
        thread.Start();
        return thread;
    }

    private void Play()
    {
        using IAudioOutput? output = _open();
        float[] chunk = new float[ChunkFrames * Synthesizer.Channels];
        bool resting = true;
        while (true)
        {
            bool quiet;
            lock (_gate)
            {
                if (_ended) return;
                if (output is null) _voices.Clear();
                quiet = _voices.Count == 0;
            }
            if (quiet && (output is null || output.Waiting == 0))
            {
                if (!resting) output?.Rest(true);
                resting = true;
                _wake.WaitOne();
                continue;
            }
            if (resting) output!.Rest(false);
            resting = false;
            if (quiet || output!.Waiting > FramesAhead * Synthesizer.Channels)
            {
                _wake.WaitOne(TimeSpan.FromMilliseconds(10));
                continue;
            }
            Mix(chunk);
            output.Play(chunk);
        }
    }

    /// <summary>Adds up the next moment of every voice.</summary>
    internal void Mix(Span<float> chunk)
    {
        chunk.Clear();
        Voice[] voices;
        float music, sfx;
        lock (_gate)
        {
            _voices.RemoveAll(static voice => voice.Recipe.Loops && voice.Owner is { ActiveInTree: false });
            voices = [.. _voices];
            (music, sfx) = _muted ? (0, 0) : (_music, _sfx);
        }
        foreach (Voice voice in voices)
        {
            if (!_rendered.TryGetValue(voice.Name, out float[]? samples)) _rendered[voice.Name] = samples = Synthesizer.Render(voice.Recipe);
            if (voice.Add(samples, chunk, voice.Group is null ? sfx : music)) continue;
            lock (_gate) _voices.Remove(voice);
        }
        for (int i = 0; i < chunk.Length; i++) chunk[i] = MathF.Tanh(chunk[i] * Loudness);
    }

    private sealed class Voice(string name, SoundRecipe recipe, Element? owner)
    {
        private int _at;
        private float _fade = 1;

        public string Name => name;
        public SoundRecipe Recipe => recipe;
        public Element? Owner => owner;

        /// <summary>Music belongs to a group of states, and to no element.</summary>
        public string? Group { get; init; }

        /// <summary>The state has changed: fade out.</summary>
        public bool Leaving { get; set; }

        /// <summary>Returns false at its end.</summary>
        public bool Add(float[] samples, Span<float> chunk, float volume)
        {
            const float step = 1 / (FadeSeconds * Synthesizer.Rate * Synthesizer.Channels);
            foreach (ref float sample in chunk)
            {
                if (_at >= samples.Length)
                {
                    if (!recipe.Loops) return false;
                    _at = 0;
                }
                if (Leaving && (_fade -= step) <= 0) return false;
                sample += samples[_at++] * volume * _fade;
            }
            return true;
        }
    }
}

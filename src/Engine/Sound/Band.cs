namespace Zarn.Engine.Sound;

/// <summary>Plays the music. It consists of loops on a common clock, which fade in and out with the states of the game.</summary>
internal sealed class Band(Score score, RecordingShelf shelf)
{
    private const float RiseSeconds = 2.5f, FallSeconds = 1.2f;

    private static readonly Dictionary<string, MixPart> _silence = [];

    private readonly Dictionary<string, string> _states = [];
    private readonly Loop[] _loops = [.. score.Layers.Keys.Select(static name => new Loop(name))];
    private IReadOnlyDictionary<string, MixPart> _mix = _silence;
    private long _clock;
    private bool _begins;

    /// <summary>Whether any music can be heard, or will be soon.</summary>
    public bool Plays => _mix.Count > 0 || IsHeard;

    private bool IsHeard => Array.Exists(_loops, static loop => loop.Volume > 0);

    /// <summary>
    /// Sets the state of a group. Returns false when it is the same as before. When several groups have a mix for their state, the last
    /// one in the score is played.
    /// </summary>
    public bool SetState(string group, string state)
    {
        if (_states.GetValueOrDefault(group) == state)
            return false;
        _states[group] = state;
        _begins |= !Plays;
        _mix = score.Mixes.Select(mixes => mixes.Value.GetValueOrDefault(_states.GetValueOrDefault(mixes.Key, ""))).LastOrDefault(static mix => mix is not null) ?? _silence;
        return true;
    }

    /// <summary>Adds the next samples, while the volume of all music changes from one value to another.</summary>
    public void Play(Span<float> chunk, float from, float to)
    {
        int frames = chunk.Length / Synthesizer.Channels;
        float seconds = (float)frames / Synthesizer.Rate;
        // After silence the music starts from its beginning and without fading in, as soon as a recording is ready.
        _begins &= !IsHeard;
        if (_begins)
            _clock = 0;
        foreach (Loop loop in _loops)
        {
            bool wanted = _mix.TryGetValue(loop.Name, out MixPart part);
            if ((!wanted && loop.Volume == 0) || shelf.Find(loop.Name) is not [Recording recording])
                continue;
            float volume = wanted ? part.VolumeIn(_clock / recording.Frames) : 0, before = loop.Volume;
            loop.Volume = _begins ? volume : Math.Clamp(volume, before - seconds / FallSeconds, before + seconds / RiseSeconds);
            if (before + loop.Volume > 0)
                recording.Add(chunk, (int)(_clock % recording.Frames), before * from, loop.Volume * to);
        }
        _clock += frames;
    }

    private sealed class Loop(string name)
    {
        public string Name => name;
        public float Volume { get; set; }
    }
}

using System.Diagnostics;

namespace Zarn.Engine.Sound;

/// <summary>
/// Plays the sounds of a <see cref="SoundBook"/> on a thread of its own, which sleeps while nothing is to be heard. The device is
/// opened at the first sound. On a machine without one, nothing is played or rendered.
/// </summary>
public sealed class SoundBoard : ISounds, IDisposable
{
    /// <summary>The frames in which a volume may change from full to zero. A faster change would be heard as a click.</summary>
    private const float FadeFrames = Synthesizer.Rate / 100;

    /// <summary>Short, so that the sound of a press comes without delay.</summary>
    private const int ChunkFrames = 128;

    private const float MostSpare = 40 * ChunkFrames, Recovery = 0.02f;
    private const float DuckFalls = 1 / 4f, DuckRises = 1 / 40f, DuckFrames = Synthesizer.Rate / 50, Clean = 0.6f, Soft = 0.35f;
    private const string MuteEvent = "MuteAll", UnmuteEvent = "UnmuteAll", MusicVolume = "MusicVolume", SfxVolume = "SfxVolume";

    private static readonly TimeSpan _atOnce = TimeSpan.FromMilliseconds(30), _nap = TimeSpan.FromMilliseconds(2), _betweenLooks = TimeSpan.FromSeconds(1);

    private readonly SoundBook _book;
    private readonly Func<IAudioOutput?> _open;
    private readonly RecordingShelf _shelf;
    private readonly Band _band;
    private readonly Lock _gate = new();
    private readonly List<Voice> _voices = [];
    private readonly Dictionary<string, (TimeSpan At, int Take)> _last = [];
    private readonly AutoResetEvent _wake = new(false);
    private readonly CancellationTokenSource _ended = new();
    private float _music = 1, _sfx = 1, _duck = 1, _musicHeard;
    private bool _muted, _resting;
    private Thread? _thread;

    /// <summary>Plays the sounds of a book on the device that <paramref name="open"/> returns.</summary>
    /// <param name="first">The sounds that are needed as soon as the program has started. The others are rendered while it runs.</param>
    public SoundBoard(SoundBook book, Func<IAudioOutput?> open, params IEnumerable<string> first)
    {
        (_book, _open, _shelf) = (book, open, new RecordingShelf(book, first));
        _band = new Band(book.Music, _shelf);
    }

    private float Music => _muted || _resting ? 0 : _music;

    private float Sfx => _muted || _resting ? 0 : _sfx;

    private bool IsQuiet => _voices.Count == 0 && (Music + _musicHeard == 0 || !_band.Plays);

    public void Post(string name, Element on) => Change(() =>
    {
        if (name is MuteEvent or UnmuteEvent)
            _muted = name == MuteEvent;
        else
            Start(name, on);
    });

    public void Stop(string name, Element on) => Change(() => _voices.ForEach(voice => voice.Ends |= voice.Name == name && voice.Owner == on));

    public void SetState(string group, string state) => Change(() =>
    {
        if (_band.SetState(group, state) && _book.Music.Openings.GetValueOrDefault(group)?.GetValueOrDefault(state) is { } opening)
            Start(opening, null);
    });

    public void SetParameter(string name, float value) => Change(() =>
    {
        if (name == MusicVolume)
            _music = Math.Clamp(value / 100, 0, 1);
        else if (name == SfxVolume)
            _sfx = Math.Clamp(value / 100, 0, 1);
    });

    /// <summary>Pauses or continues, for a minimised window. The music then goes on where it was.</summary>
    public void Rest(bool rest) => Change(() => _resting = rest);

    /// <summary>Renders all sounds now. For code that can't wait until they are ready.</summary>
    public void Prepare() => _shelf.Fill(_ended.Token);

    public void Dispose()
    {
        _ended.Cancel();
        _wake.Set();
        _thread?.Join();
    }

    /// <summary>Mixes the next samples of all sounds and the music.</summary>
    public void Mix(Span<float> chunk)
    {
        chunk.Clear();
        lock (_gate)
        {
            float duck = 1;
            foreach (Voice voice in _voices)
                duck = Math.Min(duck, 1 - voice.Duck);
            float frames = (float)chunk.Length / Synthesizer.Channels;
            _duck = duck + (_duck - duck) * MathF.Pow(1 - (duck < _duck ? DuckFalls : DuckRises), frames / DuckFrames);
            float music = Fade(_musicHeard, Music * _duck, frames);
            if (_musicHeard + music > 0)
                _band.Play(chunk, _musicHeard, music);
            _musicHeard = music;
            for (int i = _voices.Count - 1; i >= 0; i--)
                if (!_voices[i].Play(chunk, _shelf, VolumeOf(_voices[i].Recipe)))
                    _voices.RemoveAt(i);
        }
        foreach (ref float sample in chunk)
        {
            float over = Math.Abs(sample) - Clean;
            if (over > 0)
                sample = MathF.CopySign(Clean + Soft * MathF.Tanh(over / Soft), sample);
        }
    }

    /// <summary>The volume after some frames on its way to another one.</summary>
    internal static float Fade(float from, float to, float frames) => Math.Clamp(to, from - frames / FadeFrames, from + frames / FadeFrames);

    private float VolumeOf(SoundRecipe recipe) => recipe.Music ? Music : Sfx;

    private void Change(Action change)
    {
        if (_ended.IsCancellationRequested)
            return;
        lock (_gate)
        {
            change();
            if (_thread is null && !IsQuiet)
            {
                _thread = new Thread(() => Guard.Call(Play)) { Name = "Sound", IsBackground = true };
                _thread.Start();
            }
        }
        _wake.Set();
    }

    private void Start(string name, Element? on)
    {
        if (!_book.Sounds.TryGetValue(name, out SoundRecipe? recipe) || VolumeOf(recipe) == 0)
            return;
        bool again = _last.TryGetValue(name, out (TimeSpan At, int Take) last);
        TimeSpan since = Time.Real - last.At;
        if (again && since < _atOnce)
            return;
        int step = recipe.Climbs == 0 ? Random.Shared.Next(1, Math.Max(2, recipe.Takes.Count)) : 1;
        int take = recipe.Climbs > 0 && (!again || since.TotalSeconds > recipe.Climbs) ? 0 : (last.Take + step) % recipe.Takes.Count;
        _last[name] = (Time.Real, take);
        _voices.Add(new Voice(name, recipe, take, on));
        if (recipe.With is { } companion)
            Start(companion, on);
    }

    /// <summary>Opens a device. If there is none, it tries again at every sound, because headphones may be plugged in at any time.</summary>
    /// <param name="patience">After how long it tries again without a sound.</param>
    private IAudioOutput? FindDevice(TimeSpan patience)
    {
        while (!_ended.IsCancellationRequested)
        {
            if (_open() is { } output)
                return output;
            int news = _wake.WaitOne(patience) ? 1 : 0;
            // Only a sound that has just come still matters. The older ones are too late.
            lock (_gate) _voices.RemoveRange(0, Math.Max(0, _voices.Count - news));
        }
        return null;
    }

    private void Play()
    {
        Thread? renderer = null;
        // Where there was a device, the music goes on as soon as there is one again.
        while (FindDevice(renderer is null ? Timeout.InfiniteTimeSpan : _betweenLooks) is { } device)
        {
            using IAudioOutput output = device;
            if (renderer is null)
            {
                renderer = new Thread(Prepare) { Name = "Sounds to come", IsBackground = true, Priority = ThreadPriority.Lowest };
                renderer.Start();
            }
            PlayOn(output, renderer);
        }
    }

    /// <summary>Plays until the device is lost.</summary>
    private void PlayOn(IAudioOutput output, Thread renderer)
    {
        float[] chunk = new float[ChunkFrames * Synthesizer.Channels];
        float spare = 0;
        bool isPreparing = true;
        long lookedAt = Stopwatch.GetTimestamp();
        for (bool resting = true; !_ended.IsCancellationRequested;)
        {
            if (Stopwatch.GetElapsedTime(lookedAt) > _betweenLooks)
            {
                if (output.IsLost)
                    return;
                lookedAt = Stopwatch.GetTimestamp();
            }
            bool quiet;
            lock (_gate) quiet = IsQuiet;
            int waiting = output.Waiting;
            if (quiet && waiting == 0)
            {
                if (!resting)
                    output.Rest(true);
                resting = true;
                _wake.WaitOne();
            }
            else if (quiet || waiting > output.Gulp + spare)
            {
                // Starts only now, with some samples waiting, because it would have a gap at once otherwise.
                if (resting)
                    output.Rest(false);
                resting = false;
                _wake.WaitOne(_nap);
            }
            else
            {
                // When a busy machine lets gaps occur, more samples are prepared ahead for a while, which delays sounds a little. What
                // was needed during the rendering of all sounds doesn't count afterwards.
                if (isPreparing && !(isPreparing = renderer.IsAlive))
                    spare = 0;
                spare = waiting == 0 && !resting ? Math.Min(spare + chunk.Length, MostSpare) : Math.Max(spare - Recovery, 0);
                Mix(chunk);
                output.Play(chunk);
            }
        }
    }
}

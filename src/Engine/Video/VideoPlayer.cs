using System.Runtime.InteropServices;
using SkiaSharp;
using Zarn.Engine.Drawing;
using Zarn.Engine.Sound;

namespace Zarn.Engine.Video;

/// <summary>Plays a film from a file. It needs the program ffmpeg; without it every film is a broken one, and says so.</summary>
public class VideoPlayer : Element, IEachFrame
{
    private const int FramesPerSecond = 30;
    private const int SampleBlock = Synthesizer.Rate / 10 * Synthesizer.Channels * sizeof(float);

    /// <summary>A frame may take long; the sound must not stop with it.</summary>
    private const int SamplesAhead = Synthesizer.Rate / 4 * Synthesizer.Channels;

    private static readonly TimeSpan _patience = TimeSpan.FromSeconds(10), _pictureTime = TimeSpan.FromSeconds(1.0 / FramesPerSecond);
    private static readonly SKSamplingOptions _smooth = new(SKFilterMode.Linear);

    private MediaDecoder? _pictures, _samples;
    private IAudioOutput? _speaker;
    private SKImageInfo _format;
    private SKImage? _picture;
    private Routine? _wakingStage;
    private double _time;
    private int _shown;

    /// <summary>The file. Setting it stops what was playing.</summary>
    public string? Source
    {
        get;
        set
        {
            Stop();
            field = value;
        }
    }

    /// <summary>Opens the sound device; null stays silent.</summary>
    public Func<IAudioOutput?> OpenSpeaker { get; init; } = SdlAudioOutput.TryOpen;

    /// <summary>Whether its first picture and its first sound are there.</summary>
    public bool IsPrepared { get; private set; }

    /// <summary>Whether it runs.</summary>
    public bool IsPlaying
    {
        get;
        private set
        {
            if (field == value)
                return;
            field = value;
            OnPlayingChanged();
        }
    }

    /// <summary>Raised after the last picture. The film is stopped then and can be played again.</summary>
    public event Action? Ended;

    /// <summary>Raised with the reason when a film can't be played, or not to its end.</summary>
    public event Action<string>? Failed;

    /// <summary>Opens the film in the player's present size. False when it can't be played or was stopped meanwhile; the wait always ends.</summary>
    public async Task<bool> Prepare(CancellationToken stop = default)
    {
        if (IsPrepared)
            return true;
        Stop();
        if (Source is not { } file)
            return false;
        // Whoever shows a film at once asks before its place has a size.
        Stage.Current.LayOut();
        float scale = Stage.Current.PixelsPerUnit;
        _format = new SKImageInfo(Math.Max(2, (int)(Width * scale)), Math.Max(2, (int)(Height * scale)), SKColorType.Rgba8888, SKAlphaType.Opaque);
        MediaDecoder? pictures = null;
        try
        {
            _pictures = pictures = MediaDecoder.Pictures(file, _format.Width, _format.Height, FramesPerSecond);
            bool found = await pictures.WaitForBlock(stop).AsTask().WaitAsync(_patience, Time.Provider, stop);
            if (_pictures != pictures)
                return false;
            if (!found)
                throw new IOException(pictures.Failure ?? "There are no pictures in it.");
            _speaker = OpenSpeaker();
            if (_speaker is not null)
            {
                _samples = MediaDecoder.Samples(file, Synthesizer.Rate, Synthesizer.Channels, SampleBlock);
                // Sound that came later than the pictures would stay behind them to the end.
                await _samples.WaitForBlock(stop).AsTask().WaitAsync(_patience, Time.Provider, stop);
                if (_pictures != pictures)
                    return false;
            }
            return IsPrepared = true;
        }
        catch (Exception error) when (error is IOException or TimeoutException or OperationCanceledException)
        {
            if (_pictures != pictures)
                return false;
            Stop();
            stop.ThrowIfCancellationRequested();
            Guard.Raise(Failed, error.Message);
            return false;
        }
    }

    /// <summary>Starts a prepared film, or goes on after a pause.</summary>
    public void Play() => Run(IsPrepared);

    /// <summary>Stands still.</summary>
    public void Pause() => Run(false);

    /// <summary>Ends the film and lets go of everything it took.</summary>
    public void Stop()
    {
        _pictures?.Dispose();
        _samples?.Dispose();
        _speaker?.Dispose();
        _picture?.Dispose();
        (_pictures, _samples, _speaker, _picture) = (null, null, null, null);
        (IsPrepared, IsPlaying, _time, _shown) = (false, false, 0, 0);
        Redraw();
    }

    public void EachFrame()
    {
        if (!IsPlaying || Stage.Current.Window.IsMinimised)
            return;
        while (_speaker?.Waiting < SamplesAhead && _samples!.TryTake(out byte[] samples))
        {
            _speaker.Play(MemoryMarshal.Cast<byte, float>(samples));
            _samples.GiveBack(samples);
        }
        _time += Time.RealDelta;
        while (_shown <= _time * FramesPerSecond)
        {
            if (!_pictures!.TryTake(out byte[] pixels))
            {
                // A slow machine plays slowly; it doesn't leave things out.
                _time = (double)_shown / FramesPerSecond;
                if (_pictures.IsAtEnd)
                    Finish(_pictures.Failure);
                return;
            }
            _picture?.Dispose();
            _picture = SKImage.FromPixelCopy(_format, pixels);
            _pictures.GiveBack(pixels);
            _shown++;
            Redraw();
        }
    }

    protected internal override void Draw(SKCanvas canvas)
    {
        canvas.DrawRect(0, 0, Width, Height, Brush.Fill(Color.Rgb(0)));
        if (_picture is not null)
            canvas.DrawImage(_picture, new SKRect(0, 0, Width, Height), _smooth);
    }

    /// <summary>Called when it begins to run and when it stops for whatever reason.</summary>
    protected virtual void OnPlayingChanged() { }

    /// <summary>In a minimised window frames come so slowly that the sound would run away from the pictures: both wait.</summary>
    protected override void OnPaused(bool paused) => _speaker?.Rest(paused || !IsPlaying);

    protected override void OnDisabled() => Stop();

    private void Run(bool playing)
    {
        IsPlaying = playing;
        _speaker?.Rest(!playing);
        // Between two pictures nothing moves, and the stage would rest.
        _wakingStage?.Stop();
        _wakingStage = playing ? Every(_pictureTime, static () => { }) : null;
    }

    private void Finish(string? failure)
    {
        Stop();
        if (failure is null)
            Guard.Raise(Ended);
        else
            Guard.Raise(Failed, failure);
    }
}

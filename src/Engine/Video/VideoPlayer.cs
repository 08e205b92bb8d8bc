using System.Runtime.InteropServices;
using SkiaSharp;
using Zarn.Engine.Drawing;
using Zarn.Engine.Sound;

namespace Zarn.Engine.Video;

/// <summary>Plays a film from a file. It needs the program ffmpeg; without that, every film fails.</summary>
public class VideoPlayer : Element, IEachFrame
{
    private const int FramesPerSecond = 30;
    private const int SampleBlock = Synthesizer.Rate / 10 * Synthesizer.Channels * sizeof(float);

    /// <summary>Sound that is prepared ahead, so that it doesn't stop during a long frame.</summary>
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

    /// <summary>The file. Setting it stops the current film.</summary>
    public string? Source
    {
        get;
        set
        {
            Stop();
            field = value;
        }
    }

    /// <summary>Opens the sound device; may return null for silence.</summary>
    public Func<IAudioOutput?> OpenSpeaker { get; init; } = SdlAudioOutput.TryOpen;

    /// <summary>Whether its first picture and sound are ready.</summary>
    public bool IsPrepared { get; private set; }

    /// <summary>Whether it is playing.</summary>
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

    /// <summary>Raised after the last picture. The film is stopped then, and can be played again.</summary>
    public event Action? Ended;

    /// <summary>Raised with the reason when a film can't be played, or breaks off.</summary>
    public event Action<string>? Failed;

    /// <summary>
    /// Opens the film in the element's current size. False when it can't be played or was stopped meanwhile. Always ends after a while.
    /// </summary>
    public async Task<bool> Prepare(CancellationToken stop = default)
    {
        if (IsPrepared)
            return true;
        Stop();
        if (Source is not { } file)
            return false;
        // A new element may not have a size yet.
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
                // The sound must be ready too, because it would stay behind the pictures to the end.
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

    /// <summary>Plays a prepared film, or continues after a pause.</summary>
    public void Play() => Run(IsPrepared);

    /// <summary>Pauses the film.</summary>
    public void Pause() => Run(false);

    /// <summary>Ends the film and frees all that it used.</summary>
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
                // On a slow machine the film plays more slowly, but no picture is left out.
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

    /// <summary>Called when it starts or stops playing, for any reason.</summary>
    protected virtual void OnPlayingChanged() { }

    /// <summary>A minimised window has too few frames for the pictures to keep up with the sound, so both pause.</summary>
    protected override void OnPaused(bool paused) => _speaker?.Rest(paused || !IsPlaying);

    protected override void OnDisabled() => Stop();

    private void Run(bool playing)
    {
        IsPlaying = playing;
        _speaker?.Rest(!playing);
        // Wakes the stage for each picture. It would sleep in between, because nothing else moves.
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

using System.Diagnostics;
using SDL;

namespace Zarn.Engine.Sound;

/// <summary>The machine's default sound device.</summary>
public sealed unsafe class SdlAudioOutput : IAudioOutput
{
    /// <summary>How many frames a device is asked to take at once: about a two-hundredth of a second. Not every device does.</summary>
    private const string WantedFrames = "256";

    /// <summary>How long no device is looked for after there was none, as every sound asks for one.</summary>
    private static readonly TimeSpan _pause = TimeSpan.FromSeconds(2);

    // Films open an output of their own, on another thread than sounds do.
    private static readonly Lock _gate = new();
    private static long? _failedAt;

    private readonly SDL_AudioStream* _stream;

    private SdlAudioOutput(SDL_AudioStream* stream) => _stream = stream;

    public int Waiting => SDL3.SDL_GetAudioStreamQueued(_stream) / sizeof(float);

    public int Gulp
    {
        get
        {
            SDL_AudioSpec format;
            int frames = 0;
            SDL3.SDL_GetAudioDeviceFormat(SDL3.SDL_GetAudioStreamDevice(_stream), &format, &frames);
            return frames * Synthesizer.Channels;
        }
    }

    public bool IsLost
    {
        get
        {
            using SDLArray<SDL_AudioDeviceID>? devices = SDL3.SDL_GetAudioPlaybackDevices();
            return devices is null or { Count: 0 };
        }
    }

    /// <summary>Opens the default device. Null when the machine has none, or nothing is plugged in.</summary>
    public static SdlAudioOutput? TryOpen()
    {
        lock (_gate)
        {
            if (_failedAt is { } failed && Stopwatch.GetElapsedTime(failed) < _pause)
                return null;
            SDL_AudioStream* stream = PulseServer.IsWithoutOutput ? null : OpenStream();
            if (stream is null && _failedAt is null)
                EngineLog.Info($"There is no sound here: {SDL3.SDL_GetError()}");
            _failedAt = stream is null ? Stopwatch.GetTimestamp() : null;
            return stream is null ? null : new SdlAudioOutput(stream);
        }
    }

    public void Play(ReadOnlySpan<float> samples)
    {
        fixed (float* first = samples) SDL3.SDL_PutAudioStreamData(_stream, (nint)first, samples.Length * sizeof(float));
    }

    public void Rest(bool rest)
    {
        if (rest)
            SDL3.SDL_PauseAudioStreamDevice(_stream);
        else
            SDL3.SDL_ResumeAudioStreamDevice(_stream);
    }

    public void Dispose()
    {
        lock (_gate)
        {
            SDL3.SDL_DestroyAudioStream(_stream);
            SDL3.SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        }
    }

    /// <summary>
    /// Begins SDL's sound and opens a stream. Each output ends what it began, because SDL looks for the sound server only when it begins.
    /// </summary>
    private static SDL_AudioStream* OpenStream()
    {
        SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, WantedFrames);
        if (!SDL3.SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
            return null;
        SDL_AudioSpec format = new() { format = SDL_AudioFormat.SDL_AUDIO_F32LE, channels = Synthesizer.Channels, freq = Synthesizer.Rate };
        SDL_AudioStream* stream = SDL3.SDL_OpenAudioDeviceStream(SDL3.SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, null, 0);
        if (stream is null)
            SDL3.SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        return stream;
    }
}

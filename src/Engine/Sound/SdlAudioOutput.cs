using SDL;

namespace Zarn.Engine.Sound;

/// <summary>The machine's default sound device.</summary>
public sealed unsafe class SdlAudioOutput : IAudioOutput
{
    /// <summary>How many frames a device is asked to take at once: about a two-hundredth of a second. Not every device does.</summary>
    private const string WantedFrames = "256";

    // Films open an output of their own, on another thread than sounds do.
    private static readonly Lock _gate = new();

    // The newest device when opening one last failed. Until another one or a sound server appears, trying again would only fail again.
    private static SDL_AudioDeviceID? _silent;

    // After a failure, SDL's sound goes on, so that it notices what is plugged in.
    private static bool _listens;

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

    public bool IsLost => FindNewest() == default;

    /// <summary>Opens the default device. Null when the machine has none, or nothing is plugged in.</summary>
    public static SdlAudioOutput? TryOpen()
    {
        lock (_gate)
        {
            bool? server = PulseServer.HasOutput;
            if (_silent == FindNewest() && server != true)
                return null;
            // SDL looks for a sound server only when it begins. So each output begins SDL's sound, and ends it.
            if (_listens)
                SDL3.SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
            SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, WantedFrames);
            // It would crash the program when the server has no output.
            _listens = server != false && SDL3.SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
            SDL_AudioSpec format = new() { format = SDL_AudioFormat.SDL_AUDIO_F32LE, channels = Synthesizer.Channels, freq = Synthesizer.Rate };
            SDL_AudioStream* stream = _listens ? SDL3.SDL_OpenAudioDeviceStream(SDL3.SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, null, 0) : null;
            if (stream is not null)
            {
                (_silent, _listens) = (null, false);
                return new SdlAudioOutput(stream);
            }
            EngineLog.Info($"There is no sound here: {SDL3.SDL_GetError()}");
            _silent = FindNewest();
            return null;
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

    /// <summary>The newest device; none has the number 0. Devices are numbered in the order in which they appear.</summary>
    private static SDL_AudioDeviceID FindNewest()
    {
        using SDLArray<SDL_AudioDeviceID>? devices = SDL3.SDL_GetAudioPlaybackDevices();
        SDL_AudioDeviceID newest = default;
        for (int i = 0; i < devices?.Count; i++)
            if (devices[i] > newest)
                newest = devices[i];
        return newest;
    }
}

using Zarn.UI.Pictures;

namespace Zarn.Community.Films;

/// <summary>One film in its frame, from the first press until another film begins or the frame is left.</summary>
internal sealed class StreamSession : IDisposable
{
    private readonly CancellationTokenSource _left = new();
    private readonly VideoHelper _films;
    private readonly Uri _address;

    public StreamSession(StreamView screen, VideoHelper films, Uri address)
    {
        (Screen, _films, _address) = (screen, films, address);
        Film.Ended += OnVideoEnded;
        Film.Failed += OnVideoError;
    }

    /// <summary>The frame in which the film plays.</summary>
    public StreamView Screen { get; }

    private Film Film => Screen.Film;

    /// <summary>Downloads the film if it isn't on the device, and plays it.</summary>
    public async Task Start()
    {
        Screen.SetState(StreamView.StateType.Loading);
        string? path = await _films.DownloadVideoAsync(_address, ShowProgress, _left.Token);
        _left.Token.ThrowIfCancellationRequested();
        if (path is null)
        {
            Screen.SetState(StreamView.StateType.Error, isFilm: true);
            return;
        }
        Film.Source = path;
        await Play();
    }

    /// <summary>Pauses the film or continues it. After its end it begins again, and after a failure it is downloaded again.</summary>
    public Task TogglePause()
    {
        switch (Screen.StreamState)
        {
            case StreamView.StateType.Loading:
                return Task.CompletedTask;
            case StreamView.StateType.Error:
                return Start();
            case StreamView.StateType.Playing:
                Film.Pause();
                Screen.SetState(StreamView.StateType.Paused);
                return Task.CompletedTask;
            default:
                return Play();
        }
    }

    /// <summary>Stops the film and shows the post's picture again, unless the frame shows a failure.</summary>
    public void Dispose()
    {
        _left.Cancel();
        Film.Ended -= OnVideoEnded;
        Film.Failed -= OnVideoError;
        if (!Screen.Exists)
            return;
        Film.Stop();
        if (Screen.StreamState != StreamView.StateType.Error)
            Screen.SetState(StreamView.StateType.ReadyToPlay);
    }

    private async Task Play()
    {
        Screen.SetState(StreamView.StateType.Loading);
        Screen.SetProgress(1);
        if (await Film.PrepareAndPlay(_left.Token))
            Screen.SetState(StreamView.StateType.Playing);
    }

    private void ShowProgress(float progress)
    {
        if (!_left.IsCancellationRequested && Screen.StreamState == StreamView.StateType.Loading)
            Screen.SetProgress(progress);
    }

    private void OnVideoEnded() => Screen.SetState(StreamView.StateType.ReadyToPlay);

    private void OnVideoError(string message)
    {
        Logger.WarningAll(LogCategory.Online, "Error while starting video: {0}", message);
        _films.Forget(_address);
        Screen.SetState(StreamView.StateType.Error, isFilm: true);
    }
}

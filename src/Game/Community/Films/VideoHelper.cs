using Zarn.Connectivity;
using Zarn.Storage;

namespace Zarn.Community.Films;

/// <summary>Downloads films, each once. Main thread only.</summary>
public sealed class VideoHelper(FileDownloads downloads)
{
    private readonly LimitedFolder _files = new(".videos");
    private CancellationTokenSource _deleted = new();

    /// <summary>Returns the path of the downloaded film; null when it can't be downloaded.</summary>
    /// <param name="videoUrl">The film's address.</param>
    /// <param name="onProgress">Called with the share that was downloaded.</param>
    /// <param name="ct">Cancels the download.</param>
    public async Task<string?> DownloadVideoAsync(Uri videoUrl, Action<float>? onProgress, CancellationToken ct)
    {
        string name = LimitedFolder.NameFor(videoUrl);
        if (_files.Find(name) is { } known)
            return known;
        long arrived = 0;
        CancellationToken deleted = _deleted.Token;
        using CancellationTokenSource stop = CancellationTokenSource.CreateLinkedTokenSource(ct, deleted);
        try
        {
            await Task.Run(() => downloads.Save(videoUrl, _files.PathOf(name), OnReceived, stop.Token), stop.Token);
            _files.MakeRoom(name);
            return _files.PathOf(name);
        }
        catch (Exception error) when (error is IOException || (error is OperationCanceledException && deleted.IsCancellationRequested && !ct.IsCancellationRequested))
        {
            Logger.WarningAll(LogCategory.Online, "Failed to download video: {0}", error.Message);
            return null;
        }

        void OnReceived(int length, long? total)
        {
            arrived += length;
            if (onProgress is not null && total is > 0)
                MainThread.Post(() => onProgress((float)arrived / total.Value));
        }
    }

    /// <summary>Deletes a film that didn't play, so that it is downloaded again.</summary>
    public void Forget(Uri videoUrl) => _files.Delete(LimitedFolder.NameFor(videoUrl));

    /// <summary>Deletes all films, and ends the downloads of those on their way. It frees their room on the device.</summary>
    public void DeleteLocalVideos()
    {
        _deleted.Cancel();
        _deleted = new CancellationTokenSource();
        _files.Clear();
    }
}

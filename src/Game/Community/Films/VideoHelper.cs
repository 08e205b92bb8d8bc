using Zarn.Connectivity;
using Zarn.Storage;

namespace Zarn.Community.Films;

/// <summary>Downloads films, each once. Main thread only.</summary>
public sealed class VideoHelper(FileDownloads downloads)
{
    private readonly LimitedFolder _files = new(".videos");

    /// <summary>The path of the film at an address; null when it can't be had.</summary>
    /// <param name="videoUrl">Where it is.</param>
    /// <param name="onProgress">Hears which share of it has arrived.</param>
    /// <param name="ct">It isn't wanted any more.</param>
    public async Task<string?> DownloadVideoAsync(Uri videoUrl, Action<float>? onProgress, CancellationToken ct)
    {
        string name = LimitedFolder.NameFor(videoUrl);
        if (_files.Find(name) is { } known)
            return known;
        long arrived = 0;
        try
        {
            await Task.Run(() => downloads.Save(videoUrl, _files.PathOf(name), OnReceived, ct), ct);
            _files.MakeRoom(name);
            return _files.PathOf(name);
        }
        catch (IOException error)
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

    /// <summary>Forgets a film that didn't play, so that it is fetched anew.</summary>
    public void Forget(Uri videoUrl) => _files.Delete(LimitedFolder.NameFor(videoUrl));

    /// <summary>Deletes all that the device has kept.</summary>
    public void DeleteLocalVideos() => _files.Clear();
}

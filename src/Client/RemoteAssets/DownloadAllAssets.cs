using Zarn.Core;
using Zarn.Engine;

namespace Zarn.RemoteAssets;

/// <summary>Downloads all assets at once, which the game would otherwise load when it needs them.</summary>
public interface IDownloadAllAssets
{
    /// <summary>The progress; null when no download is running.</summary>
    ILive<DownloadStatus?> Progress { get; }

    /// <summary>The number of bytes that are missing; 0 when they are too few to ask the player.</summary>
    long DownloadSize { get; }

    /// <summary>Downloads all missing assets. A second call waits for the first.</summary>
    Task DownloadAll();
}

/// <summary>Downloads them from the content server. The download goes on when the player opens other screens or signs out.</summary>
/// <param name="catalogs">The list of all assets.</param>
/// <param name="files">The files that have been downloaded.</param>
/// <param name="track">Called at the start and the end of each download, with "started", "completed", "failed", "failed exception" or
/// "aborted", the kilobytes and the seconds.</param>
public sealed class DownloadAllAssets(AssetCatalogLoader catalogs, RemoteAssetFiles files, Action<string, int, int> track) : IDownloadAllAssets
{
    private const string Label = "downloadAllCDN";

    /// <summary>Fewer bytes than this are downloaded without asking.</summary>
    private const long SmallestDownload = 50_000;

    private const float Megabyte = 1_000_000;

    private static readonly TimeSpan _progressInterval = TimeSpan.FromMilliseconds(100);

    /// <summary>
    /// After this time without any data, the whole download ends. Otherwise it would wait for each single file when the server is gone.
    /// </summary>
    private static readonly TimeSpan _longestStandstill = TimeSpan.FromSeconds(25);

    private readonly Live<DownloadStatus?> _progress = new(null);
    private long _toldSize;
    private Task? _running;

    /// <summary>Reports how the running download has ended. Only the first call has an effect.</summary>
    private Action<string>? _end;

    public ILive<DownloadStatus?> Progress => _progress;

    /// <summary>Whether all assets have been downloaded.</summary>
    public bool IsDownloadCompleted { get; private set; }

    public long DownloadSize
    {
        get
        {
            long bytes = Missing().Sum(asset => asset.Size);
            TellSize(bytes);
            return bytes < SmallestDownload ? 0 : bytes;
        }
    }

    public Task DownloadAll() => _running is { IsCompleted: false } ? _running : _running = Download();

    /// <summary>Called when the program ends. The download is cut off, and continues with the missing file the next time.</summary>
    public void Quit() => _end?.Invoke("aborted");

    /// <summary>Logs how much is missing, unless nothing has changed: screens ask again and again.</summary>
    private void TellSize(long bytes)
    {
        if (bytes == _toldSize)
            return;
        _toldSize = bytes;
        Logger.InfoLocal(LogCategory.Core, "Download Size = {0} Mo : {1}", bytes, bytes / Megabyte);
        if (bytes < SmallestDownload)
            Logger.InfoLocal(LogCategory.Core, "The download size {0}Mo is below the minimum {1}Mo required to trigger the download.", bytes / Megabyte, SmallestDownload / Megabyte);
    }

    private async Task Download()
    {
        long total = DownloadSize;
        if (total == 0)
        {
            IsDownloadCompleted = true;
            // All files have been loaded in the meantime. Screens that still offer the download are told by this.
            _progress.Value = null;
            return;
        }
        int kilobytes = (int)(total / 1024);
        TimeSpan start = Time.Real;
        _end = result =>
        {
            _end = null;
            track(result, kilobytes, (int)(Time.Real - start).TotalSeconds);
        };
        track("started", kilobytes, 0);
        try
        {
            IsDownloadCompleted = await FetchAll([.. Missing()], total);
            if (!IsDownloadCompleted)
                Logger.ErrorAll(LogCategory.Core, "Failed to download all assets. Status Failed. Exception {0}", $"Missing: {string.Join(", ", Missing().Select(static asset => asset.Key))}");
            _end?.Invoke(IsDownloadCompleted ? "completed" : "failed");
        }
        catch (Exception error)
        {
            Logger.ErrorAll(LogCategory.Core, "Failed to download all assets. Catch Exception {0}", error);
            _end?.Invoke("failed exception");
        }
        finally
        {
            _progress.Value = null;
        }
    }

    /// <summary>Downloads on another thread, and reports the progress on this one.</summary>
    private async Task<bool> FetchAll(List<RemoteAsset> missing, long total)
    {
        long downloaded = 0;
        using CancellationTokenSource standstill = new(_longestStandstill);
        Task<bool> fetching = Task.Run(async () =>
        {
            bool whole = true;
            foreach (RemoteAsset asset in missing)
                whole &= await files.Fetch(asset, Received, standstill.Token);
            return whole;
        });
        while (!fetching.IsCompleted)
        {
            _progress.Value = new DownloadStatus(total, Interlocked.Read(ref downloaded));
            await Task.WhenAny(fetching, Task.Delay(_progressInterval, Time.Provider));
        }
        _progress.Value = new DownloadStatus(total, Interlocked.Read(ref downloaded));
        return await fetching;

        void Received(int length)
        {
            Interlocked.Add(ref downloaded, length);
            standstill.CancelAfter(_longestStandstill);
        }
    }

    private IEnumerable<RemoteAsset> Missing() => catalogs.WithLabel(Label).Where(asset => !RemoteAssetFiles.Has(asset));
}

/// <summary>The progress of a download.</summary>
public readonly record struct DownloadStatus(long TotalBytes, long DownloadedBytes)
{
    /// <summary>From 0 to 1.</summary>
    public float Share => TotalBytes == 0 ? 0 : Math.Clamp((float)DownloadedBytes / TotalBytes, 0, 1);
}

/// <summary>The screens that the player sees for the download before the main menu.</summary>
public interface IDownloadScreens
{
    /// <summary>Asks whether to download so many bytes on a connection that may cost money.</summary>
    Task<bool> Offer(long bytes);

    /// <summary>Covers the screen with the progress until the result is disposed.</summary>
    IDisposable ShowProgress();
}

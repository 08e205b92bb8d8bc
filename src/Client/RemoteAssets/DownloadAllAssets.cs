using Zarn.Core;
using Zarn.Engine;

namespace Zarn.RemoteAssets;

/// <summary>Downloads in one go what the game would otherwise fetch piece by piece.</summary>
/// <param name="catalogs">What there is.</param>
/// <param name="files">What is here already.</param>
/// <param name="track">Told about each start and end: "started", "completed" or "failed", kilobytes, and seconds.</param>
public sealed class DownloadAllAssets(AssetCatalogLoader catalogs, RemoteAssetFiles files, Action<string, int, int> track)
{
    private const string Label = "downloadAllCDN";

    /// <summary>Bytes below which a download isn't worth a question.</summary>
    private const long SmallestDownload = 50_000;

    private static readonly TimeSpan _progressInterval = TimeSpan.FromMilliseconds(100);

    /// <summary>The player waits for all files together, so a server that is gone must not be waited for at each of them.</summary>
    private static readonly TimeSpan _longestStandstill = TimeSpan.FromSeconds(25);

    private Task? _running;

    /// <summary>Raised with the number of bytes.</summary>
    public event Action<long>? OnDownloadStarted;

    public event Action<DownloadStatus>? OnDownloadProgress;

    /// <summary>Raised at every end, good or bad, and when there was nothing to do.</summary>
    public event Action? OnDownloadCompleted;

    /// <summary>Whether everything is here.</summary>
    public bool IsDownloadCompleted { get; private set; }

    /// <summary>Bytes still to download; 0 when it isn't worth a question.</summary>
    public long DownloadSize
    {
        get
        {
            long bytes = Missing().Sum(asset => asset.Size);
            return bytes < SmallestDownload ? 0 : bytes;
        }
    }

    /// <summary>Downloads everything. A second call waits for the first.</summary>
    public Task DownloadAll() => _running is { IsCompleted: false } ? _running : _running = Download();

    private async Task Download()
    {
        long total = DownloadSize;
        if (total > 0)
        {
            int kilobytes = (int)(total / 1024);
            track("started", kilobytes, 0);
            Guard.Raise(OnDownloadStarted, total);
            TimeSpan start = Time.Real;
            IsDownloadCompleted = await FetchAll([.. Missing()], total);
            track(IsDownloadCompleted ? "completed" : "failed", kilobytes, (int)(Time.Real - start).TotalSeconds);
        }
        else
        {
            IsDownloadCompleted = true;
        }
        Guard.Raise(OnDownloadCompleted);
    }

    /// <summary>Fetches beside the frames and tells the progress in them.</summary>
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
            Guard.Raise(OnDownloadProgress, new DownloadStatus(total, Interlocked.Read(ref downloaded), false));
            await Task.WhenAny(fetching, Task.Delay(_progressInterval, Time.Provider));
        }
        Guard.Raise(OnDownloadProgress, new DownloadStatus(total, Interlocked.Read(ref downloaded), true));
        try
        {
            return await fetching;
        }
        catch (Exception error)
        {
            Logger.ErrorAll(LogCategory.Core, "Failed to download all assets: {0}", error);
            return false;
        }

        void Received(int length)
        {
            Interlocked.Add(ref downloaded, length);
            standstill.CancelAfter(_longestStandstill);
        }
    }

    private IEnumerable<RemoteAsset> Missing() => catalogs.WithLabel(Label).Where(asset => !RemoteAssetFiles.Has(asset));
}

/// <summary>How far a download has come.</summary>
public readonly record struct DownloadStatus(long TotalBytes, long DownloadedBytes, bool IsDone);

/// <summary>What the player sees of the download before the menu.</summary>
public interface IDownloadScreens
{
    /// <summary>Asks whether to download so many bytes on a connection that may cost money.</summary>
    Task<bool> Offer(long bytes);

    /// <summary>Covers the screen with the progress until the result is disposed.</summary>
    IDisposable ShowProgress();
}

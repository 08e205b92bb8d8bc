using Zarn.Core;
using Zarn.Engine;

namespace Zarn.RemoteAssets;

/// <summary>A download of all that the game would otherwise fetch piece by piece.</summary>
public interface IDownloadAllAssets
{
    /// <summary>How far it has come; nothing while none runs.</summary>
    ILive<DownloadStatus?> Progress { get; }

    /// <summary>Bytes still to download; 0 when it isn't worth a question.</summary>
    long DownloadSize { get; }

    /// <summary>Downloads everything. A second call waits for the first.</summary>
    Task DownloadAll();
}

/// <summary>Downloads it from the content server. It goes on whatever screen is open, and whoever plays.</summary>
/// <param name="catalogs">What there is.</param>
/// <param name="files">What is here already.</param>
/// <param name="track">Told about each start and end: "started", "completed", "failed" or "aborted", kilobytes, and seconds.</param>
public sealed class DownloadAllAssets(AssetCatalogLoader catalogs, RemoteAssetFiles files, Action<string, int, int> track) : IDownloadAllAssets
{
    private const string Label = "downloadAllCDN";

    /// <summary>Bytes below which a download isn't worth a question.</summary>
    private const long SmallestDownload = 50_000;

    private static readonly TimeSpan _progressInterval = TimeSpan.FromMilliseconds(100);

    /// <summary>The player waits for all files together, so a server that is gone must not be waited for at each of them.</summary>
    private static readonly TimeSpan _longestStandstill = TimeSpan.FromSeconds(25);

    private readonly Live<DownloadStatus?> _progress = new(null);
    private Task? _running;

    /// <summary>Tells how the running download has ended. Only the first end counts.</summary>
    private Action<string>? _end;

    public ILive<DownloadStatus?> Progress => _progress;

    /// <summary>Whether everything is here.</summary>
    public bool IsDownloadCompleted { get; private set; }

    public long DownloadSize
    {
        get
        {
            long bytes = Missing().Sum(asset => asset.Size);
            return bytes < SmallestDownload ? 0 : bytes;
        }
    }

    public Task DownloadAll() => _running is { IsCompleted: false } ? _running : _running = Download();

    /// <summary>The program ends, and what is on its way with it. The next one goes on with the file that was missing.</summary>
    public void Quit() => _end?.Invoke("aborted");

    private async Task Download()
    {
        long total = DownloadSize;
        if (total == 0)
        {
            IsDownloadCompleted = true;
            // The files have come by themselves; whoever still offers them hears of it.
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
        }
        finally
        {
            _end?.Invoke(IsDownloadCompleted ? "completed" : "failed");
            _progress.Value = null;
        }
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
            _progress.Value = new DownloadStatus(total, Interlocked.Read(ref downloaded));
            await Task.WhenAny(fetching, Task.Delay(_progressInterval, Time.Provider));
        }
        _progress.Value = new DownloadStatus(total, Interlocked.Read(ref downloaded));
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
public readonly record struct DownloadStatus(long TotalBytes, long DownloadedBytes)
{
    /// <summary>From 0 to 1.</summary>
    public float Share => TotalBytes == 0 ? 0 : Math.Clamp((float)DownloadedBytes / TotalBytes, 0, 1);
}

/// <summary>What the player sees of the download before the menu.</summary>
public interface IDownloadScreens
{
    /// <summary>Asks whether to download so many bytes on a connection that may cost money.</summary>
    Task<bool> Offer(long bytes);

    /// <summary>Covers the screen with the progress until the result is disposed.</summary>
    IDisposable ShowProgress();
}

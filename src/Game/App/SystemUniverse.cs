using Zarn.Connectivity;
using Zarn.CrashReports;
using Zarn.Online;
using Zarn.Online.Tracking;
using Zarn.RemoteAssets;
using Zarn.Storage;
using Zarn.Versions;
using Zarn.Watchdog;

namespace Zarn.App;

/// <summary>The services that everything else stands on: files, version, watchdog, crash reports and the connection.</summary>
public sealed class SystemUniverse : Singleton<SystemUniverse>
{
    public SystemUniverse()
    {
        Configuration = SystemGameConfiguration.Load();
        PersistentStorageManager = new PersistentStorageManager(Configuration.Storage);
        VersionManager = new VersionManager();
        CrashReporterManager = new CrashReportManager(Configuration.CrashReports);
        WatchdogManager = new WatchdogManager(Configuration.Watchdog, CrashReporterManager.TriggerWatchdogReport, WatchdogManager.EndProgram);
        ConnectivityManager = new ConnectivityManager(HeadStart.PingOf(GameManager.LeagueAddress));
        HttpClient http = new(new SocketsHttpHandler { Proxy = SystemProxy.Instance }) { Timeout = Timeout.InfiniteTimeSpan };
        AssetCatalogs = new AssetCatalogLoader(Configuration.RemoteAssets, GameManager.LeagueAddress, http);
        Downloads = new FileDownloads(http);
        AssetFiles = new RemoteAssetFiles(AssetCatalogs, Downloads);
        AssetDownload = new DownloadAllAssets(AssetCatalogs, AssetFiles, TrackDownload);
    }

    /// <summary>Whether the services run.</summary>
    public bool IsInitialized { get; private set; }

    public SystemGameConfiguration Configuration { get; }

    public PersistentStorageManager PersistentStorageManager { get; }

    public VersionManager VersionManager { get; }

    public WatchdogManager WatchdogManager { get; }

    public CrashReportManager CrashReporterManager { get; }

    public ConnectivityManager ConnectivityManager { get; }

    /// <summary>Downloads files from any address.</summary>
    public FileDownloads Downloads { get; }

    /// <summary>The lists of files that the content server offers.</summary>
    public AssetCatalogLoader AssetCatalogs { get; }

    /// <summary>Files from the content server.</summary>
    public RemoteAssetFiles AssetFiles { get; }

    /// <summary>Downloads all files of the content server at once.</summary>
    public DownloadAllAssets AssetDownload { get; }

    public void Init()
    {
        CrashReporterManager.Init();
        // Without a player until one has signed in.
        CrashReporterManager.UpdateGameSession(new CrashSession("", "", "", AppId: $"{WireIds.Application}", "", "", Time.UtcNow));
        WatchdogManager.Init();
        ConnectivityManager.Init();
        IsInitialized = true;
    }

    /// <summary>Ends the services in the reverse order of their start. Does nothing when they were never started.</summary>
    public void Shutdown()
    {
        if (!IsInitialized)
            return;
        IsInitialized = false;
        Guard.Call(ConnectivityManager.Shutdown);
        Guard.Call(WatchdogManager.Shutdown);
        Guard.Call(CrashReporterManager.Shutdown);
    }

    private static void TrackDownload(string status, int kilobytes, int seconds) =>
        TrackingEvents.SendDownloadContentEvent(status, "addressables", kilobytes, seconds);
}

/*
 * Runs the catalog loader, the file store and the full download against a fake content server that
 * sits behind the HttpClient. Offer puts a file and a catalog describing it on the server,
 * InitRemoteCatalogsAsync makes the catalog known, and only then can a file be fetched or a
 * download have a size. So Offer comes before the catalogs are loaded, and a test that wants
 * trouble with a file arranges it in between or afterwards. Await drives the client until a task
 * has ended, and _tracked collects what the download reports about itself.
 */
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Zarn.Connectivity;
using Zarn.RemoteAssets;

namespace Zarn.Game.Tests.Startup;

public sealed class RemoteAssetsTests : IDisposable
{
    private const string Shelf = "/cdn/retail/";

    private readonly ClientStage _client = new();
    private readonly ContentServer _server = new();
    private readonly HttpClient _http;
    private readonly AssetConfig _config = new()
    {
        ContentBuildType = AssetContentType.Remote,
        CdnSpace = "retail",
        CdnSpaces = { [AssetCdnSpace.Dev] = "dev", [AssetCdnSpace.Retail] = "retail" },
    };

    private readonly AssetCatalogLoader _catalogs;
    private readonly RemoteAssetFiles _files;
    private readonly DownloadAllAssets _download;
    private readonly List<string> _tracked = [];

    public RemoteAssetsTests()
    {
        _http = new HttpClient(_server);
        _catalogs = new AssetCatalogLoader(_config, new Uri("http://league"), _http);
        _files = new RemoteAssetFiles(_catalogs, new FileDownloads(_http));
        // Reports are kept as status and size in kilobytes. A file of 60,000 bytes is 60,000 /
        // 1024 = 58.6, which appears in the expected texts as 58.
        _download = new DownloadAllAssets(_catalogs, _files, (status, kilobytes, _) => _tracked.Add($"{status} {kilobytes}"));
    }

    public void Dispose()
    {
        _client.Dispose();
        _http.Dispose();
        _server.Dispose();
    }

    [Theory]
    [InlineData(AssetContentType.Local, "retail")]
    [InlineData(AssetContentType.Remote, "retail", "EventCustomization", "RetailContent", "Datas")]
    [InlineData(AssetContentType.Remote, "my-own", "EventCustomization", "RetailContent", "Datas", "RemoteContent")]
    public void Only_remote_content_is_asked_for_and_missing_catalogs_stop_nothing(AssetContentType type, string space, params string[] catalogs)
    {
        AssetConfig config = _config with { ContentBuildType = type, CdnSpace = space };
        AssetCatalogLoader loader = new(config, new Uri("http://league/"), _http);
        List<bool> completed = [];
        loader.OnLoadCompleted += completed.Add;
        // Datas is the one catalog the server has. The others are asked for as well and fail.
        _server.Files[$"/cdn/{space}/Android/Datas.json"] = "{}"u8.ToArray();
        Await(loader.InitRemoteCatalogsAsync());
        Assert.Equal(catalogs.Select(id => $"/cdn/{space}/Android/{id}.json"), _server.Asked);
        // There is one completion per catalog, in the order of asking, and it is true for Datas
        // alone. With local content both lists are empty.
        Assert.Equal(catalogs.Select(static id => id == "Datas"), completed);
        // Whoever asks for a certain one always hears of it.
        completed.Clear();
        Await(loader.LoadRemoteCatalogsAsync(["Datas", "Unknown"]));
        // The second value belongs to "Unknown". Remote content reports false, as the server has
        // no such file, while local content reports success even for a name that exists nowhere.
        Assert.Equal([true, type == AssetContentType.Local], completed);
        Assert.False(loader.IsCDNSpaceChanged);
        // The loader got this same config object, so a change made after its construction is
        // enough to turn the flag.
        config.NamedCdnSpace = AssetCdnSpace.Dev;
        Assert.True(loader.IsCDNSpaceChanged);
    }

    [Fact]
    public void No_asset_counts_as_approved_before_the_catalogs_are_loaded()
    {
        DevTools.Toolbox.ApprovedAssetsChecker approved = new(_catalogs);
        // Both files are in the catalog but only the first has the label, so the final (true,
        // false) shows that the label decides and not the mere presence of an entry.
        _server.Files[Shelf + "Android/Datas.json"] = """{"Entries":[{"Key":"banks.png","Labels":["KTZApproved"]},{"Key":"stadium.png"}]}"""u8.ToArray();
        Assert.False(approved.IsAssetApproved("banks.png"));
        Await(_catalogs.InitRemoteCatalogsAsync());
        Assert.Equal((true, false), (approved.IsAssetApproved("banks.png"), approved.IsAssetApproved("stadium.png")));
    }

    [Fact]
    public void Who_asks_before_the_catalogs_are_there_hears_as_soon_as_they_are()
    {
        Offer("stadium.png", new byte[60_000]);
        // Both requests start while no catalog is loaded and have to stay open, even though the
        // server already has one of the files. Afterwards the known key gives the path of an
        // existing file, and the unknown one gives null instead of waiting forever.
        Task<string?> early = _files.Get("stadium.png", CancellationToken.None), unknown = _files.Get("nobody.png", CancellationToken.None);
        _client.Run(0.1);
        Assert.False(early.IsCompleted || unknown.IsCompleted);
        Await(_catalogs.InitRemoteCatalogsAsync());
        Assert.True(File.Exists(Await(early)));
        Assert.Null(Await(unknown));
    }

    [Fact]
    public void Everything_is_downloaded_once_and_then_found_on_the_device()
    {
        Offer("stadium.png", new byte[60_000]);
        Await(_catalogs.InitRemoteCatalogsAsync());
        long lastProgress = 0;
        // Value can be null, and then the last known number of bytes is kept, so that the final
        // assertion sees how far the download came.
        _download.Progress.Changed += () => lastProgress = _download.Progress.Value?.DownloadedBytes ?? lastProgress;
        Assert.Equal(60_000, _download.DownloadSize);

        // Two calls overlap here, yet _tracked must show a single start and a single completion.
        Await(Task.WhenAll(_download.DownloadAll(), _download.DownloadAll()));

        Assert.True(_download.IsDownloadCompleted);
        Assert.Equal(60_000, lastProgress);
        Assert.Equal(["started 58", "completed 58"], _tracked);
        Assert.Equal(0, _download.DownloadSize);
        // With nothing left on the server, the 60,000 bytes read next can only come from the
        // device.
        _server.Files.Clear();
        Assert.Equal(60_000, new FileInfo(Await(_files.Get("stadium.png", CancellationToken.None))!).Length);
    }

    [Fact]
    public void A_download_that_the_player_has_left_with_the_program_counts_as_given_up()
    {
        Offer("stadium.png", new byte[60_000]);
        Await(_catalogs.InitRemoteCatalogsAsync());
        TaskCompletionSource opening = new();
        // The server holds its answer until this task ends, so the second Quit falls into a
        // running download.
        _server.Opening = opening.Task;
        // Quitting while nothing is being downloaded must report nothing: the expected list begins
        // with the start of the later run.
        _download.Quit();
        Task running = _download.DownloadAll();
        _download.Quit();
        opening.SetResult();
        Await(running);
        Assert.Equal(["started 58", "aborted 58"], _tracked);
    }

    [Fact]
    public void A_download_that_breaks_off_ends_like_any_other()
    {
        Offer("stadium.png", new byte[60_000]);
        Await(_catalogs.InitRemoteCatalogsAsync());
        // Set after the catalogs are loaded, so that the failure hits the file and not the
        // catalog. The exception must not come out of DownloadAll; it ends up in the tracked
        // status instead, which differs from the plain "failed" of a rejected file.
        _server.Opening = Task.FromException(new InvalidOperationException("The disk is gone"));
        Await(_download.DownloadAll());
        Assert.Equal((null, false), (_download.Progress.Value, _download.IsDownloadCompleted));
        Assert.Equal(["started 58", "failed exception 58"], _tracked);
    }

    [Theory]
    [InlineData("stadium.png", "damaged on the way")]
    [InlineData("../../secret", null)]
    [InlineData("http://elsewhere/stadium.png", null)]
    public void A_file_that_is_not_what_the_catalog_promised_is_never_used(string path, string? arrives)
    {
        Offer("stadium.png", new byte[60_000], path);
        // The catalog describes 60,000 bytes and their hash, and this replaces the content by
        // something else. In the other two rows the path in the catalog already disqualifies the
        // entry, since it climbs out of the shelf or names another server.
        _server.Files[Shelf + "stadium.png"] = Encoding.UTF8.GetBytes(arrives ?? "");
        Await(_catalogs.InitRemoteCatalogsAsync());

        Await(_download.DownloadAll());

        Assert.Null(_download.Progress.Value);
        Assert.False(_download.IsDownloadCompleted);
        Assert.Equal("failed 58", _tracked[^1]);
        Assert.Null(Await(_files.Get("stadium.png", CancellationToken.None)));
    }

    [Theory]
    [InlineData("""{"uniqueID":-5752067903418581034,"content":"Fine"}""", "Fine")]
    [InlineData("""{"uniqueID":-5752067903418581034,"content":"Fine"},{"uniqueID":"?"}""", "OK")]
    public void Texts_of_the_server_are_shown_unless_one_of_them_is_broken(string texts, string shown)
    {
        // The built-in texts have to be in place before the remote ones are loaded over them. In
        // the second row the broken ID makes the whole delivery worthless, so even the good text
        // is dropped and "OK" stays.
        LocalizationDB.Init(LanguageID.English);
        // With three dollar signs only triple braces insert a value, so the double closing braces
        // of the JSON stay as they are.
        Offer("LocalizationDB_Remote.asset", Encoding.UTF8.GetBytes(
            $$$"""{"LanguageSets":[{"LanguageSet":{"Language":"English","Strings":[{{{texts}}}]}}],"VersionLastUpdate":"2026-10-18","VersionSource":1}"""));
        Await(_catalogs.InitRemoteCatalogsAsync());

        Await(RemoteTextLoader.Load(_files, CancellationToken.None));

        Assert.Equal(shown, Texts.Popup_Ok.ToString());
    }

    /// <summary>
    /// Switched off, nothing is shown or loaded. On a mobile network 40,000 bytes are passed over
    /// in silence, while 60,000 bytes lead to a question. With SimulatedNetwork.None the download
    /// runs at once and only its progress is shown.
    /// </summary>
    [Theory]
    [InlineData(false, SimulatedNetwork.Mobile, 60_000, "", false)]
    [InlineData(true, SimulatedNetwork.Mobile, 40_000, "", false)]
    [InlineData(true, SimulatedNetwork.None, 60_000, "progress", true)]
    [InlineData(true, SimulatedNetwork.Mobile, 60_000, "offer 60000", false)]
    public void The_player_is_asked_only_where_a_download_may_cost_money(
        bool switchedOn, SimulatedNetwork network, int size, string shown, bool downloaded)
    {
        Offer("stadium.png", new byte[size]);
        Await(_catalogs.InitRemoteCatalogsAsync());
        ConnectivityManager connectivity = new(new GoodPing()) { Simulation = network };
        connectivity.StartToCheckConnectivity();
        // Gives the connectivity check time to run before the state under test asks about the
        // network.
        _client.Run(0.1);
        Screens screens = new();

        Await(new DownloadAllState(_download, connectivity, screens).CheckForDownload(switchedOn, CancellationToken.None));

        connectivity.Shutdown();
        _client.Run(0.1);
        Assert.Equal(shown, screens.Shown);
        Assert.Equal(downloaded, _download.IsDownloadCompleted);
    }

    /// <summary>
    /// Runs the client until the task has ended, because simply blocking would stop the client that
    /// the task may be waiting for. GetResult then throws the task's own exception, not an
    /// AggregateException around it.
    /// </summary>
    private void Await(Task task)
    {
        _client.RunUntil(() => task.IsCompleted);
        task.GetAwaiter().GetResult();
    }

    private T Await<T>(Task<T> task)
    {
        // The cast selects the overload without a result. Without it the call would bind to this
        // same method and recurse without end.
        Await((Task)task);
        return task.Result;
    }

    private sealed class Screens : IDownloadScreens, IDisposable
    {
        public string Shown { get; private set; } = "";

        /// <summary>
        /// The player always declines, so a row that ends in an offer must leave the download
        /// undone.
        /// </summary>
        public Task<bool> Offer(long bytes)
        {
            Shown += $"offer {bytes}";
            return Task.FromResult(false);
        }

        public IDisposable ShowProgress()
        {
            Shown += "progress";
            return this;
        }

        public void Dispose()
        {
        }
    }

    private sealed class GoodPing : IPing
    {
        public Task<bool> Answers(TimeSpan limit, CancellationToken stop) => Task.FromResult(true);
    }

    /// <summary>
    /// Replaces the Datas catalog by one with a single entry, so a second call would hide the first
    /// file from the catalog. The label makes the file part of the full download. Size and hash are
    /// computed from the content, whereas path may differ from the key to make the catalog point
    /// elsewhere.
    /// </summary>
    private void Offer(string key, byte[] content, string? path = null)
    {
        object entry = new { Key = key, Labels = new[] { "downloadAllCDN" }, Path = path ?? key, Size = content.Length, Sha256 = Convert.ToHexStringLower(SHA256.HashData(content)) };
        _server.Files[Shelf + "Android/Datas.json"] = JsonSerializer.SerializeToUtf8Bytes(new { Id = "Datas", Entries = new[] { entry } });
        _server.Files[Shelf + key] = content;
    }
}

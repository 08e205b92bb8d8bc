using System.Net.Sockets;
using System.Text.Json;
using Zarn.Core;
using Zarn.Core.Json;
using Zarn.Engine;

namespace Zarn.RemoteAssets;

/// <summary>Loads the catalogs of the content server. With local content it loads nothing.</summary>
public sealed class AssetCatalogLoader(AssetConfig config, Uri league, HttpClient http)
{
    private const string Localization = "Localization";
    private const string BeforeRelease = "RemoteContent";

    /// <summary>After this time the game starts without a catalog.</summary>
    private static readonly TimeSpan _patience = TimeSpan.FromSeconds(10);

    private static readonly string[] _released = ["EventCustomization", "RetailContent", "Datas"];

    private readonly Dictionary<string, RemoteAsset> _assets = [];
    private readonly TaskCompletionSource _loaded = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private string _currentCdnSpace = "";

    /// <summary>Raised after each catalog, with whether it was loaded. For screens that wait for a certain one.</summary>
    public event Action<bool>? OnLoadCompleted;

    /// <summary>Completes when <see cref="InitRemoteCatalogsAsync"/> has ended for the first time, whether the catalogs came or not.</summary>
    public Task Loaded => _loaded.Task;

    /// <summary>Whether another folder was chosen since the catalogs were loaded, so that <see cref="UpdateRemoteCatalogsAsync"/> is due.</summary>
    public bool IsCDNSpaceChanged => _currentCdnSpace != config.CdnSpace;

    /// <summary>The address of the folder that is used on the content server.</summary>
    internal Uri Shelf => new($"{league.AbsoluteUri.TrimEnd('/')}/cdn/{Uri.EscapeDataString(config.CdnSpace)}/");

    private bool IsRemote => config.ContentBuildType == AssetContentType.Remote;

    /// <summary>Loads the catalog with texts first, because the first screen needs some.</summary>
    public Task InitLocalizationRemoteCatalogsAsync() => IsRemote ? LoadRemoteCatalogsAsync([Localization]) : Task.CompletedTask;

    public async Task InitRemoteCatalogsAsync()
    {
        string space = config.CdnSpace;
        try
        {
            if (IsRemote)
                await LoadRemoteCatalogsAsync(config.NamedCdnSpace == AssetCdnSpace.Retail ? _released : [.. _released, BeforeRelease]);
            _currentCdnSpace = space;
        }
        finally
        {
            _loaded.TrySetResult();
        }
    }

    /// <summary>Loads all catalogs again, from the folder that is used now.</summary>
    public Task UpdateRemoteCatalogsAsync()
    {
        _assets.Clear();
        Logger.InfoLocal(LogCategory.Core, "RELOAD CATALOG");
        return InitRemoteCatalogsAsync();
    }

    /// <summary>
    /// Loads catalogs by their ids, one after another, so that assets in later ones replace those with the same name. When one is missing,
    /// the others are still loaded. Local content counts as loaded.
    /// </summary>
    public async Task LoadRemoteCatalogsAsync(IReadOnlyList<string> catalogs)
    {
        foreach (string id in catalogs)
            Guard.Raise(OnLoadCompleted, !IsRemote || await Load(id));
    }

    /// <summary>The asset with this name; null when no catalog has it.</summary>
    public RemoteAsset? Find(string key) => _assets.GetValueOrDefault(key);

    public IEnumerable<RemoteAsset> WithLabel(string label) => _assets.Values.Where(asset => asset.Labels.Contains(label));

    private async Task<bool> Load(string id)
    {
        Uri address = new(Shelf, $"Android/{id}.json");
        Logger.InfoLocal(LogCategory.Core, "Start Load Remote Catalog : {0} BuildType : {1}", id, config.ContentBuildType);
        bool isLoaded = false;
        try
        {
            using CancellationTokenSource late = new(_patience);
            AssetCatalog? catalog = JsonHelper.ParseJson<AssetCatalog>(await http.GetStringAsync(address, late.Token));
            foreach (RemoteAsset asset in catalog?.Entries ?? [])
                _assets[asset.Key] = asset;
            isLoaded = true;
        }
        catch (Exception error) when (error is HttpRequestException or SocketException or TaskCanceledException or JsonException)
        {
            Logger.WarningAll(LogCategory.Core, "Remote Catalog failed to load. Path: {0} Result: {1}", address, error.Message);
        }
        Logger.InfoLocal(LogCategory.Core, "Load Remote Catalog SUCCESS : {0} PATH : {1}", isLoaded, address);
        return isLoaded;
    }
}

/// <summary>One of the content server's catalogs.</summary>
public sealed record AssetCatalog
{
    public string Id { get; init; } = "";

    public List<RemoteAsset> Entries { get; init; } = [];
}

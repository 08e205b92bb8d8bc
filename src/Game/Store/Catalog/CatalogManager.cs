using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Zarn.Online.Parameters;
using Zarn.Online.Utils;

namespace Zarn.Store.Catalog;

/// <summary>All items that players can own. They are read once at the start, and can be looked up on any thread.</summary>
public sealed class CatalogManager : IOnlineManager
{
    private static readonly OnlineCall _fetch = new(FeatureCode.Catalog, FeatureStoreCode.FetchCompressedItems, LogCategory.Store)
    {
        Retry = RetryConfig.CatalogCompressed,
        Key = "catalogCompressed",
        FailureLevel = LogLevel.Critical,
    };

    /// <summary>The catalog of a start that failed later on. The next try uses it, as loading it again may take long.</summary>
    private static (string Address, IReadOnlyCollection<ExtractedCatalogItem> Items)? _kept;

    private readonly OnlineSDK _online;
    private volatile Dictionary<Guid, ExtractedCatalogItem> _items = [];

    static CatalogManager() => Statics.OnReset(static () => _kept = null);

    internal CatalogManager(OnlineSDK online) => _online = online;

    /// <summary>Raised on a background thread with all items, before they can be looked up here.</summary>
    public event Action<IReadOnlyCollection<ExtractedCatalogItem>>? OnProcessCatalogItems;

    /// <summary>Raised on the main thread when a new catalog can be used.</summary>
    public event Action? OnCatalogInitialized;

    public bool IsInitialized { get; private set; }

    public void Init() => _online.OnOnlineChange += static _ => _kept = null;

    /// <summary>Loads the catalog. If that fails, the start fails and can be tried again: without a catalog nobody has cards or money.</summary>
    public async Task StartGameplay()
    {
        string address = $"{_online.Urls.Resource("spacesItems", 1)}/all";
        IReadOnlyCollection<ExtractedCatalogItem> items = _kept is { } kept && kept.Address == address ? kept.Items : await Fetch(address);
        await Task.Run(() => Read(items));
        _kept = (address, items);
        IsInitialized = true;
        Guard.Raise(OnCatalogInitialized);
    }

    public void Shutdown()
    {
        (OnProcessCatalogItems, OnCatalogInitialized) = (null, null);
        IsInitialized = false;
    }

    /// <summary>Null for an item that isn't in the catalog, and needn't be.</summary>
    public ExtractedCatalogItem? FindItem(Guid id) => _items.GetValueOrDefault(id);

    /// <summary>Null, with a warning, for an item that isn't in the catalog.</summary>
    public ExtractedCatalogItem? GetItemForId(Guid id)
    {
        if (FindItem(id) is { } item)
            return item;
        Logger.WarningAll(LogCategory.Store, "Could not find item in catalog for id : {0}", id);
        return null;
    }

    /// <summary>All items that have all these tags.</summary>
    public IEnumerable<ExtractedCatalogItem> SearchItems(params IReadOnlyCollection<EZarnItemTag> tags) => _items.Values.Where(item => tags.All(item.HasTag));

    private async Task<IReadOnlyCollection<ExtractedCatalogItem>> Fetch(string address)
    {
        OnlineAsyncResult<CompressedItems> packed = await _online.Send<CompressedItems>(ZarnHttpRequest.Get(address), _fetch);
        if (packed.Failed)
            throw new OnlineException(packed.Error, "There is no catalog, so there are no cards.");
        ItemList? list = await CompressionHelper.DecompressCatalog<ItemList>(packed.Result.Items);
        return list?.Items ?? [];
    }

    /// <summary>Makes these items the catalog.</summary>
    internal void Read(IReadOnlyCollection<ExtractedCatalogItem> items)
    {
        using WatchDogMarker.AutoScope mark = WatchDogMarker.Auto();
        Dictionary<Guid, ExtractedCatalogItem> read = new(items.Count);
        foreach (ExtractedCatalogItem item in items)
            read.TryAdd(item.Id, item);
        Guard.Raise(OnProcessCatalogItems, read.Values);
        _items = read;
    }
}

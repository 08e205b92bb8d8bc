using System.Text.Json;
using Zarn.Core.Json;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Zarn.Online.Parameters;
using Zarn.Online.Retries;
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

    /// <summary>Ahead the catalog is requested only once, and not for long: the usual request follows, which is repeated and reported.</summary>
    private static readonly RetryPolicy _onceAhead = RetryPolicy.Once with { Timeout = new TimeoutPolicy { Timeout = 5000 } };

    /// <summary>The catalog of whoever has signed in. When a start fails later on, the next try uses it, as loading it again may take long.</summary>
    private static volatile LoadedAhead? _ahead;

    private readonly OnlineSDK _online;
    private volatile Dictionary<Guid, ExtractedCatalogItem> _items = [];

    static CatalogManager() => Statics.OnReset(static () => _ahead = null);

    internal CatalogManager(OnlineSDK online) => _online = online;

    /// <summary>Raised on a background thread with all items, before they can be looked up here.</summary>
    public event Action<IReadOnlyCollection<ExtractedCatalogItem>>? OnProcessCatalogItems;

    /// <summary>Raised on the main thread when a new catalog can be used.</summary>
    public event Action? OnCatalogInitialized;

    public bool IsInitialized { get; private set; }

    public void Init()
    {
        _online.OnOnlineChange += static _ => _ahead = null;
        _online.Services.Opened += LoadAhead;
    }

    /// <summary>Loads the catalog. If that fails, the start fails and can be tried again: without a catalog nobody has cards or money.</summary>
    public async Task StartGameplay()
    {
        // From here on sessions are only renewed.
        _online.Services.Opened -= LoadAhead;
        LoadedAhead ahead = _ahead!;
        IReadOnlyCollection<ExtractedCatalogItem> items = await ahead.Items ?? await Fetch();
        await Task.Run(() => Read(items));
        _ahead = ahead with { Items = Task.FromResult<IReadOnlyCollection<ExtractedCatalogItem>?>(items) };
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

    private string Address => $"{_online.Urls.Resource("spacesItems", 1)}/all";

    /// <summary>Begins to load the catalog as soon as the league gives it to the player, who is still on the way to the menu.</summary>
    private void LoadAhead()
    {
        (string Address, Guid Player) whose = (Address, _online.ProfileId);
        // What an earlier start has requested counts only when it is there: the answer may never come.
        if (_ahead is not { Items: { IsCompletedSuccessfully: true, Result: not null } } known || known.Whose != whose)
            _ahead = new LoadedAhead(whose, Task.Run(TryFetch));
    }

    /// <summary>Null, without a word, when the catalog doesn't come or can't be read.</summary>
    private async Task<IReadOnlyCollection<ExtractedCatalogItem>?> TryFetch()
    {
        OnlineAsyncResult<ZarnHttpResponse> answer = await _online.RegisterCustomAsyncRequest(ZarnHttpRequest.Get(Address), retryPolicy: _onceAhead);
        try
        {
            return answer.IsSuccess && JsonHelper.ParseJson<CompressedItems>(answer.Result.Json) is { } packed ? await Unpack(packed) : null;
        }
        catch (Exception unreadable) when (unreadable is FormatException or InvalidDataException or JsonException)
        {
            return null;
        }
    }

    private async Task<IReadOnlyCollection<ExtractedCatalogItem>> Fetch()
    {
        OnlineAsyncResult<CompressedItems> packed = await _online.Send<CompressedItems>(ZarnHttpRequest.Get(Address), _fetch);
        if (packed.Failed)
            throw new OnlineException(packed.Error, "There is no catalog, so there are no cards.");
        return await Unpack(packed.Result);
    }

    private static async Task<IReadOnlyCollection<ExtractedCatalogItem>> Unpack(CompressedItems packed) =>
        (await CompressionHelper.DecompressCatalog<ItemList>(packed.Items))?.Items ?? [];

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

    /// <param name="Whose">The league that has sent it, and the player who may see it.</param>
    /// <param name="Items">The items; null when they couldn't be loaded.</param>
    private sealed record LoadedAhead((string Address, Guid Player) Whose, Task<IReadOnlyCollection<ExtractedCatalogItem>?> Items);
}

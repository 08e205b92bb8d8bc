/*
 * Requests the compressed catalog and unpacks it, and only then sets the flag and raises the
 * event; a failed request throws before either happens.
 */
using Zarn.Core;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Zarn.Online.Parameters;
using Zarn.Online.Utils;
using Zarn.Store.Catalog;

namespace Zarn.Store;

/// <summary>Everything that can be owned. So far it fetches the list and doesn't look into it.</summary>
internal sealed class CatalogManager(OnlineSDK online) : ICatalogManager
{
    private static readonly OnlineCall _fetch = new(FeatureCode.Catalog, FeatureStoreCode.FetchCompressedItems, LogCategory.Store)
    {
        Retry = RetryConfig.CatalogCompressed,
        Key = "catalogCompressed",
    };

    public event Action? OnCatalogReady;

    public bool IsInitialized { get; private set; }

    public async Task StartGameplay()
    {
        OnlineAsyncResult<CompressedItems> packed = await online.Send<CompressedItems>(ZarnHttpRequest.Get($"{online.Urls.Resource("spacesItems", 1)}/all"), _fetch);
        if (packed.Failed)
            throw new OnlineException(packed.Error, "There is no catalog, so there are no cards.");
        // Awaited here so that an exception while unpacking ends the start with the flag
        // unchanged.
        await CompressionHelper.DecompressCatalog<ItemList>(packed.Result.Items);
        IsInitialized = true;
        // Handlers already see IsInitialized as true, and an exception from one of them fails
        // StartGameplay.
        OnCatalogReady?.Invoke();
    }

    /// <summary>
    /// Drops the subscribers, who must subscribe again to hear of another start.
    /// </summary>
    public void Shutdown() => OnCatalogReady = null;
}

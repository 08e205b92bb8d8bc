using System.Text.Json;
using Zarn.Core;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Zarn.Online.Parameters;
using Zarn.Online.Utils;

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
        OnlineAsyncResult<PackedItems> packed = await online.Send<PackedItems>(ZarnHttpRequest.Get($"{online.Urls.Resource("spacesItems", 1)}/all"), _fetch);
        if (packed.Failed)
            throw new InvalidOperationException($"There is no catalog, so there are no cards: {packed.Error}");
        await CompressionHelper.DecompressCatalog<JsonElement>(packed.Result.CompressedItems);
        IsInitialized = true;
        OnCatalogReady?.Invoke();
    }

    public void Shutdown() => OnCatalogReady = null;

    private sealed record PackedItems
    {
        public string CompressedItems { get; init; } = "";
    }
}

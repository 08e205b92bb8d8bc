using Zarn.Core;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Zarn.Online.Parameters;
using Zarn.Store.Catalog;

namespace Zarn.Store;

/// <summary>The player's inventory and the offers for it. So far it fetches both and keeps neither.</summary>
internal sealed class SecondaryStoreManager(OnlineSDK online) : ISecondaryStoreManager
{
    private static readonly OnlineCall _offers = new(FeatureCode.Store, FeatureStoreCode.FetchOffers, LogCategory.Store) { Retry = RetryConfig.SecondaryStore };
    private static readonly OnlineCall _inventory = new(FeatureCode.Store, FeatureStoreCode.Generic, LogCategory.Inventory);

    public event Action<PlayerCurrencies>? OnChangeCurrency
    {
        add { }
        remove { }
    }

    public event Action? OnInventoryReady
    {
        add { }
        remove { }
    }

    public event Action? OnNewLockedCards
    {
        add { }
        remove { }
    }

    public int CardCount => 0;

    public PlayerCurrencies PlayerCurrencies { get; } = new();

    public async Task StartGameplay()
    {
        string url = $"{online.Urls.Resource("spacesOffers", 1)}?tags=fetch_mandatory&offset=0&limit=100";
        await Task.WhenAll(
            online.Send<OfferList>(ZarnHttpRequest.Get(url), _offers),
            online.Send(online.Services.PlayerInventory.RequestInventoryAll(), _inventory));
        online.SetConfigFlag(OnlineRequiredConfig.Store);
    }
}

/*
 * Fetches, when gameplay starts, the products and the mappings that tell what they grant, provided
 * the feature switch is on.
 */
using Zarn.Core;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Zarn.Online.Parameters;
using Zarn.Store.Products;

namespace Zarn.Store;

/// <summary>Buying with real money. So far it fetches the products and sells none.</summary>
internal sealed class PrimaryStoreManager(OnlineSDK online) : IPrimaryStoreManager
{
    private static readonly OnlineCall _products = new(FeatureCode.PrimaryStore, FeaturePrimaryStoreCode.Generic, LogCategory.PrimaryStore);

    public event Action<Code?, Guid>? OnPurchaseCompleted
    {
        // Handlers are dropped, as nothing here raises the event.
        add { }
        remove { }
    }

    public async Task StartGameplay()
    {
        if (online.Get<IFeatureSwitchesManager>().GetFeatureSwitch(FeatureSwitch.PrimaryStore))
        {
            // Both requests run at once, and the method goes on when both have ended.
            await Task.WhenAll(
                online.Send<SecondaryStoreMappings>(ZarnHttpRequest.Get($"{online.Urls.Resource("secondaryPrimaryMapping", 1)}"), _products),
                online.Send(online.Services.PrimaryStore.RequestProducts(), _products));
        }
        // Set with the switch off too; an exception from the requests above would skip it.
        online.SetConfigFlag(OnlineRequiredConfig.PrimaryStore);
    }
}

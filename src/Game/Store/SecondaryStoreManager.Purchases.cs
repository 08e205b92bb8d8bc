using Zarn.Core;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Sdk;

namespace Zarn.Store;

// Applying offers.
internal sealed partial class SecondaryStoreManager
{
    private static readonly OnlineCall _apply = new(FeatureCode.Store, FeatureStoreCode.ApplyOffer, LogCategory.Store) { FailureLevel = LogLevel.Warning };

    public async Task<OnlineAsyncResult<InventoryChange>> ApplyOffers(IReadOnlyList<StoreOfferBuyRequest> offers, CancellationToken cancellationToken = default)
    {
        InventoryChange change = new();
        foreach (StoreOfferBuyRequest offer in offers)
        {
            OnlineAsyncResult<OfferTransaction> done = await online.Send(online.Services.PlayerInventory.ApplyOffer(offer.OfferId, offer.Revision), _apply, cancellationToken);
            if (done.Failed)
                return done.Error;
            change = UpdateInventory(done.Result.Items, [offer]);
        }
        return change;
    }
}

using Zarn.Ads;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Parameters;
using Zarn.Online.Sdk;
using Zarn.Platform.Advertising;
using Zarn.Store.Offers;

namespace Zarn.Platform.Ads;

// What advertisements bring: offers of the store, which the game applies, or the league itself when networks tell it who has watched.
internal sealed partial class AdsManager
{
    private static readonly OnlineCall _readInventory = new(FeatureCode.Ads, FeatureAdsCode.Reward, LogCategory.Ads);

    private bool UseSSV => basics.Switches.GetFeatureSwitch(FeatureSwitch.AdsSSV);

    public ILive<AdAvailability> GetAdAvailability(AdPlacement placement) => _rewards.GetAvailability(placement);

    /// <summary>The offer that is applied for a placement.</summary>
    public StoreOffer? GetLinkedOffer(AdPlacement placement) => _rewards.GetLinkedOffer(placement);

    public void ClaimAdReward(AdPlacement placement) => Background.Observe(Claim(placement, isWatched: false));

    /// <summary>What a network tells the league with the player's reward; empty where the league has nothing to give.</summary>
    private string GetCustomData(AdPlacement placement) =>
        UseSSV && DebugSettings.ActuallyClaimAdRewards.Value && placement != AdPlacement.ExhibitionEventRegistration && GetLinkedOffer(placement) is { } offer
            ? new OnlineAdContext(online.Urls.SpaceId, offer.Id, placement).ToCustomData()
            : "";

    private async Task Claim(AdPlacement placement, bool isWatched)
    {
        // Whoever registers has just that.
        if (placement == AdPlacement.ExhibitionEventRegistration)
            return;
        if (!DebugSettings.ActuallyClaimAdRewards.Value)
        {
            Logger.DebugLocal(LogCategory.Ads, "[AdsManager] Local Debug Setting set to disable Ad reward claim");
            return;
        }
        if (GetLinkedOffer(placement) is not { } offer)
        {
            Logger.ErrorAll(LogCategory.Ads, "[AdsManager] Couldn't find AdsOffer for AdPlacement {0}", placement);
            return;
        }
        if (UseSSV)
        {
            // It may have heard of it although its answer was lost.
            Logger.DebugLocal(LogCategory.Ads, "[AdsManager] SSV enabled. Ad reward will be handled by server.");
            await TakeOver(offer);
            if (isWatched)
                return;
        }
        if (!GetAdAvailability(placement).Value.Available)
        {
            Logger.ErrorAll(LogCategory.Ads, "[AdsManager] Tried to claim reward for {0} but it's unavailable", placement);
            return;
        }
        if ((await store.Purchases.ApplyOffers(store.Inventory, new StoreOfferBuyRequest(offer))).Failed)
            Logger.ErrorAll(LogCategory.Ads, "[AdsManager] Failed to claim Ad offer {0} from AdPlacement {1}", offer.Name, placement);
    }

    /// <summary>The league has given the reward by itself. Reading what the player has now shows it as any other.</summary>
    private async Task TakeOver(StoreOffer offer)
    {
        OnlineAsyncResult<List<InventoryItem>> all = await online.Send(online.Services.PlayerInventory.RequestInventoryAll(), _readInventory);
        if (all.IsSuccess)
            store.Inventory.AddClaimRewards(all.Result, offer.Id);
    }
}

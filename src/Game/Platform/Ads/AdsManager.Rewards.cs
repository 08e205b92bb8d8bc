using Zarn.Ads;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Parameters;
using Zarn.Online.Retries;
using Zarn.Online.Sdk;
using Zarn.Platform.Advertising;
using Zarn.Store.Offers;

namespace Zarn.Platform.Ads;

// What advertisements bring: offers of the store, which the game applies, or the league itself when networks tell it who has watched.
internal sealed partial class AdsManager
{
    private static readonly OnlineCall _readInventory = new(FeatureCode.Ads, FeatureAdsCode.Reward, LogCategory.Ads);

    /// <summary>So long the networks may take to tell the league.</summary>
    private static readonly TimeSpan _longestWait = TimeSpan.FromSeconds(30);

    private static readonly GrowingPause _pauses = new(TimeSpan.FromSeconds(1), TimeSpan.FromSeconds(8));

    private readonly CancellationTokenSource _leaving = new();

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

    private Task Claim(AdPlacement placement, bool isWatched)
    {
        // Whoever registers has just that.
        if (placement == AdPlacement.ExhibitionEventRegistration)
            return Task.CompletedTask;
        if (!DebugSettings.ActuallyClaimAdRewards.Value)
        {
            Logger.DebugLocal(LogCategory.Ads, "[AdsManager] Local Debug Setting set to disable Ad reward claim");
            return Task.CompletedTask;
        }
        if (GetLinkedOffer(placement) is { } offer)
            return _rewards.Claim(placement, () => Claim(placement, offer, isWatched));
        Logger.ErrorAll(LogCategory.Ads, "[AdsManager] Couldn't find AdsOffer for AdPlacement {0}", placement);
        return Task.CompletedTask;
    }

    private async Task Claim(AdPlacement placement, StoreOffer offer, bool isWatched)
    {
        if (UseSSV)
        {
            // It may have heard of one that failed, too, although its answer was lost.
            Logger.DebugLocal(LogCategory.Ads, "[AdsManager] SSV enabled. Ad reward will be handled by server.");
            await TakeOver(offer, isWatched ? _longestWait : TimeSpan.Zero);
            if (isWatched)
                return;
        }
        if (_rewards.IsGiven(offer))
            Logger.InfoAll(LogCategory.Ads, "[AdsManager] The player has the reward for {0}", placement);
        else if ((await store.Purchases.ApplyOffers(store.Inventory, new StoreOfferBuyRequest(offer))).Failed)
            Logger.ErrorAll(LogCategory.Ads, "[AdsManager] Failed to claim Ad offer {0} from AdPlacement {1}", offer.Name, placement);
    }

    /// <summary>The league gives the reward by itself, once the network has told it. Reading what the player has by then shows it as any other.</summary>
    private Task TakeOver(StoreOffer offer, TimeSpan patience)
    {
        TimeSpan end = Time.Real + patience;
        return _pauses.Repeat(async () =>
        {
            OnlineAsyncResult<List<InventoryItem>> all = await online.Send(online.Services.PlayerInventory.RequestInventoryAll(), _readInventory, _leaving.Token);
            _leaving.Token.ThrowIfCancellationRequested();
            if (all.IsSuccess)
                store.Inventory.AddClaimRewards(all.Result, offer.Id);
            return _rewards.IsGiven(offer) || Time.Real >= end;
        }, _leaving.Token);
    }
}

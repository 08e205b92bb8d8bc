using Zarn.Ads;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Parameters;
using Zarn.Online.Retries;
using Zarn.Online.Sdk;
using Zarn.Platform.Advertising;
using Zarn.Store.Offers;

namespace Zarn.Platform.Ads;

// Gives the rewards for watched advertisements. Either the game applies an offer of the store, or the league gives them itself when a network
// confirms the viewing (SSV).
internal sealed partial class AdsManager
{
    private static readonly OnlineCall _readInventory = new(FeatureCode.Ads, FeatureAdsCode.Reward, LogCategory.Ads);

    /// <summary>How long to wait for the league to hear from the network.</summary>
    private static readonly TimeSpan _longestWait = TimeSpan.FromSeconds(30);

    private static readonly GrowingPause _pauses = new(TimeSpan.FromSeconds(1), TimeSpan.FromSeconds(8));

    private readonly CancellationTokenSource _leaving = new();

    private bool UseSSV => basics.Switches.GetFeatureSwitch(FeatureSwitch.AdsSSV);

    public ILive<AdAvailability> GetAdAvailability(AdPlacement placement) => _rewards.GetAvailability(placement);

    /// <summary>The offer that holds the reward of a placement.</summary>
    public StoreOffer? GetLinkedOffer(AdPlacement placement) => _rewards.GetLinkedOffer(placement);

    public void ClaimAdReward(AdPlacement placement) => Background.Observe(Claim(placement, isWatched: false));

    /// <summary>What the network passes on to the league, so that it knows the reward; empty when the league has nothing to give.</summary>
    private string GetCustomData(AdPlacement placement) =>
        UseSSV && DebugSettings.ActuallyClaimAdRewards.Value && placement != AdPlacement.ExhibitionEventRegistration && GetLinkedOffer(placement) is { } offer
            ? new OnlineAdContext(online.Urls.SpaceId, offer.Id, placement).ToCustomData()
            : "";

    private Task Claim(AdPlacement placement, bool isWatched)
    {
        // The reward is the registration itself, so there is nothing to give.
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
            // Also for an advertisement that failed: the network may have confirmed it to the league all the same.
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

    /// <summary>
    /// Reads the inventory until it holds the reward that the league gives after the network's confirmation. The reward is then shown like
    /// any other.
    /// </summary>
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

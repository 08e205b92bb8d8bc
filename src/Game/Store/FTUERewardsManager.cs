using Zarn.Online;
using Zarn.Online.Parameters;
using Zarn.SportsData;
using Zarn.Store.Catalog;
using Zarn.Store.Offers;

namespace Zarn.Store;

/// <summary>Whether a player can still have a reward that there is once.</summary>
public enum FirstReward
{
    /// <summary>The league hasn't told yet what there is, or what the player has.</summary>
    NotKnown,
    Open,

    /// <summary>The player has had it, or there is none.</summary>
    Taken,
}

/// <summary>Rewards that a player gets once: for coming in, for connecting an account, for each drill.</summary>
/// <remarks>Taking one leaves a token in the inventory. As long as that isn't known nobody is welcomed, or a player of old would be once more.</remarks>
public sealed class FTUERewardsManager(ISecondaryStoreManager store, IFeatureSwitchesManager switches) : IOnlineManager
{
    /// <summary>Absent until the league has told them.</summary>
    private StoreOffer[]? _offers;

    /// <summary>Whether the player is still to choose a team and to open the welcome pack. Those who have one have them all.</summary>
    public FirstReward WelcomePack
    {
        get
        {
            if (!switches.GetFeatureSwitch(FeatureSwitch.Ftue))
                return FirstReward.Taken;
            FirstReward[] packs = [.. Of(EFTUEOfferType.WelcomePack).Select(GetState).Distinct()];
            return _offers is null ? FirstReward.NotKnown : packs is [var all] ? all : FirstReward.Taken;
        }
    }

    /// <summary>Whether the league has said what there is, and what the player has had of it.</summary>
    public bool IsKnown => _offers is not null && store.InventoryReceived;

    /// <summary>Whether the starter pack is still to be had.</summary>
    public bool IsIntroductionPackFTUEOfferApplicable => IsApplicable(GetIntroductionPackFTUEOffer());

    /// <summary>Whether connecting an account is still rewarded.</summary>
    public bool IsConnectionIncentiveFTUEOfferApplicable => IsApplicable(GetConnectionIncentiveFTUEOffer());

    /// <summary>All rewards that there are once, also those that the player has had.</summary>
    public IReadOnlyList<StoreOffer> FTUEOffers => _offers ?? [];

    public void Init() => store.Offers.Changed += OnNewOffers;

    public void Shutdown() => store.Offers.Changed -= OnNewOffers;

    public StoreOffer? GetIntroductionPackFTUEOffer() => Of(EFTUEOfferType.Introduction).FirstOrDefault();

    public StoreOffer? GetConnectionIncentiveFTUEOffer() => Of(EFTUEOfferType.ConnectionIncentive).FirstOrDefault();

    /// <summary>The welcome pack of a team, or one for everybody.</summary>
    public StoreOffer? GetWelcomePackFTUEOffer(TeamId team) =>
        Of(EFTUEOfferType.WelcomePack).FirstOrDefault(offer => offer.Teams.Contains(team)) ?? Of(EFTUEOfferType.WelcomePack).FirstOrDefault();

    /// <param name="trainingCampId">The drill, from 1; 6 for a first line-up, 7 for a first finished event.</param>
    public StoreOffer? GetTrainingCampFTUEOffer(int trainingCampId) =>
        Of(EFTUEOfferType.TrainingCamp).FirstOrDefault(offer => offer.BundleData.TrainingCampEventId == trainingCampId);

    public bool IsTrainingCampFTUEOfferApplicable(int trainingCampId) => IsApplicable(GetTrainingCampFTUEOffer(trainingCampId));

    /// <summary>Whether a drill still pays; not known while the league hasn't said so, or what the player has.</summary>
    public FirstReward GetTrainingCampReward(int trainingCampId) =>
        _offers is null ? FirstReward.NotKnown : GetTrainingCampFTUEOffer(trainingCampId) is { } offer ? GetState(offer) : FirstReward.Taken;

    /// <summary>Asks the league for what isn't known yet: what there is, and what the player has had.</summary>
    public async Task<OnlineAsyncResult> Fetch(CancellationToken cancellationToken)
    {
        OnlineAsyncResult had = store.InventoryReceived ? OnlineAsyncResult.Done : await store.RequestInventoryAsync(cancellationToken);
        return had.Failed || _offers is not null ? had : await store.RequestOffersAsync();
    }

    /// <summary>Gives the player a reward, unless they have had it.</summary>
    public async Task<OnlineAsyncResult<InventoryChange>> ClaimFTUEReward(StoreOffer offer) =>
        IsApplicable(offer) ? await store.ApplyOffers([new StoreOfferBuyRequest(offer)]) : PurchaseFailure.Of(PurchaseFailure.OnceOnly);

    /// <summary>Whether the player can still have a reward.</summary>
    public bool IsApplicable(StoreOffer? offer) => offer is not null && GetState(offer) == FirstReward.Open;

    private IEnumerable<StoreOffer> Of(EFTUEOfferType type) => FTUEOffers.Where(offer => offer.BundleData.FTUEOfferType == type);

    private FirstReward GetState(StoreOffer offer) =>
        !switches.GetFeatureSwitch(FeatureSwitch.Ftue) ? FirstReward.Taken
        : !store.InventoryReceived ? FirstReward.NotKnown
        : offer.Items.Any(item => item is { Type: EZarnItemType.FTUERewardsToken, Quantity: > 0 } && store.GetTokenDetails(item.Id) is not null) ? FirstReward.Taken
        : FirstReward.Open;

    private void OnNewOffers() => _offers = [.. store.Offers.Value.Values.Where(offer => offer.IsFTUEOffer)];
}

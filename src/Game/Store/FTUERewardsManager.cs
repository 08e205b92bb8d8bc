using Zarn.Online;
using Zarn.Online.Parameters;
using Zarn.SportsData;
using Zarn.Store.Catalog;
using Zarn.Store.Offers;

namespace Zarn.Store;

/// <summary>Whether a player can still take a first-time reward.</summary>
public enum FirstReward
{
    /// <summary>The league hasn't sent the rewards or the player's inventory yet.</summary>
    NotKnown,
    Open,

    /// <summary>The player has had the reward, or there is none.</summary>
    Taken,
}

/// <summary>First-time rewards, which a player gets once: for joining, for connecting an account, for each drill.</summary>
/// <remarks>
/// A reward that was taken leaves a token in the inventory. Nobody is welcomed before the inventory is known, or old players would be again.
/// </remarks>
public sealed class FTUERewardsManager(ISecondaryStoreManager store, IFeatureSwitchesManager switches) : IOnlineManager
{
    /// <summary>Null until the league has sent them.</summary>
    private StoreOffer[]? _offers;

    /// <summary>Whether the player still has to choose a team and open the welcome pack. The pack of any one team counts.</summary>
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

    /// <summary>Whether the league has sent both the rewards and the player's inventory.</summary>
    public bool IsKnown => _offers is not null && store.InventoryReceived;

    /// <summary>Whether the player can still take the starter pack.</summary>
    public bool IsIntroductionPackFTUEOfferApplicable => IsApplicable(GetIntroductionPackFTUEOffer());

    /// <summary>Whether connecting an account is still rewarded.</summary>
    public bool IsConnectionIncentiveFTUEOfferApplicable => IsApplicable(GetConnectionIncentiveFTUEOffer());

    /// <summary>All first-time rewards, also those that the player has taken.</summary>
    public IReadOnlyList<StoreOffer> FTUEOffers => _offers ?? [];

    public void Init() => store.Offers.Changed += OnNewOffers;

    public void Shutdown() => store.Offers.Changed -= OnNewOffers;

    public StoreOffer? GetIntroductionPackFTUEOffer() => Of(EFTUEOfferType.Introduction).FirstOrDefault();

    public StoreOffer? GetConnectionIncentiveFTUEOffer() => Of(EFTUEOfferType.ConnectionIncentive).FirstOrDefault();

    /// <summary>The welcome pack of a team, or the general one if the team has none.</summary>
    public StoreOffer? GetWelcomePackFTUEOffer(TeamId team) =>
        Of(EFTUEOfferType.WelcomePack).FirstOrDefault(offer => offer.Teams.Contains(team)) ?? Of(EFTUEOfferType.WelcomePack).FirstOrDefault();

    /// <param name="trainingCampId">The drill, from 1; 6 for a first line-up, 7 for a first finished event.</param>
    public StoreOffer? GetTrainingCampFTUEOffer(int trainingCampId) =>
        Of(EFTUEOfferType.TrainingCamp).FirstOrDefault(offer => offer.BundleData.TrainingCampEventId == trainingCampId);

    public bool IsTrainingCampFTUEOfferApplicable(int trainingCampId) => IsApplicable(GetTrainingCampFTUEOffer(trainingCampId));

    /// <summary>Whether the player can still take the reward of a drill.</summary>
    public FirstReward GetTrainingCampReward(int trainingCampId) =>
        _offers is null ? FirstReward.NotKnown : GetTrainingCampFTUEOffer(trainingCampId) is { } offer ? GetState(offer) : FirstReward.Taken;

    /// <summary>Asks the league for the rewards and the player's inventory, unless they are known.</summary>
    public async Task<OnlineAsyncResult> Fetch(CancellationToken cancellationToken)
    {
        OnlineAsyncResult had = store.InventoryReceived ? OnlineAsyncResult.Done : await store.RequestInventoryAsync(cancellationToken);
        return had.Failed || _offers is not null ? had : await store.RequestOffersAsync();
    }

    /// <summary>Gives the player a reward that they haven't taken yet.</summary>
    public async Task<OnlineAsyncResult<InventoryChange>> ClaimFTUEReward(StoreOffer offer)
    {
        TellIfOff();
        return IsApplicable(offer) ? await store.ApplyOffers([new StoreOfferBuyRequest(offer)]) : PurchaseFailure.Of(PurchaseFailure.OnceOnly);
    }

    /// <summary>Whether the player can still take a reward.</summary>
    public bool IsApplicable(StoreOffer? offer) => offer is not null && GetState(offer) == FirstReward.Open;

    private IEnumerable<StoreOffer> Of(EFTUEOfferType type) => FTUEOffers.Where(offer => offer.BundleData.FTUEOfferType == type);

    private FirstReward GetState(StoreOffer offer) =>
        !switches.GetFeatureSwitch(FeatureSwitch.Ftue) ? FirstReward.Taken
        : !store.InventoryReceived ? FirstReward.NotKnown
        : offer.Items.Any(item => item is { Type: EZarnItemType.FTUERewardsToken, Quantity: > 0 } && store.GetTokenDetails(item.Id) is not null) ? FirstReward.Taken
        : FirstReward.Open;

    private void OnNewOffers()
    {
        TellIfOff();
        _offers = [.. store.Offers.Value.Values.Where(offer => offer.IsFTUEOffer)];
    }

    private void TellIfOff()
    {
        if (!switches.GetFeatureSwitch(FeatureSwitch.Ftue))
            Logger.InfoAll(LogCategory.Ftue, "FTUE disabled by feature switch");
    }
}

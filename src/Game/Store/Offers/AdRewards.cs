using System.Collections.Frozen;
using System.Collections.Immutable;
using Zarn.Ads;
using Zarn.Store.Catalog;

namespace Zarn.Store.Offers;

/// <summary>
/// The rewards for watching advertisements. Each placement has an offer for its reward, which also gives a token. When the token runs out,
/// the player can take the reward again.
/// </summary>
public sealed class AdRewards(ISecondaryStoreManager store)
{
    /// <summary>The offer tags that name a placement, the first ones first.</summary>
    private static readonly FrozenDictionary<OfferTag, AdPlacement> _placements =
        Enum.GetValues<AdPlacement>().Where(static placement => placement != AdPlacement.None).ToFrozenDictionary(static placement => Enum.Parse<OfferTag>($"{placement}"));

    private readonly Live<ImmutableHashSet<AdPlacement>> _claimed = new([]);

    /// <summary>The offers that the log has named because they are for no placement.</summary>
    private readonly HashSet<Guid> _unplaced = [];

    /// <summary>The offer that gives a placement's reward; null if there is none.</summary>
    public StoreOffer? GetLinkedOffer(AdPlacement placement) => store.Offers.Value.Values.FirstOrDefault(offer => FindPlacement(offer) == placement);

    /// <summary>Whether the player can take a placement's reward, followed through all changes of the store.</summary>
    public ILive<AdAvailability> GetAvailability(AdPlacement placement) => new Availability(this, store, placement);

    /// <summary>Whether the player has taken the reward and can't take it again yet.</summary>
    public bool IsGiven(StoreOffer offer) => store.FindTaken(offer) is { } token && !(token.ExpirationDate is { } end && TimeUtils.GetRemainingTime(end) <= TimeSpan.Zero);

    /// <summary>Makes a placement unavailable while its reward is claimed. A second claim at the same time does nothing.</summary>
    public async Task Claim(AdPlacement placement, Func<Task> claim)
    {
        if (_claimed.Value.Contains(placement))
            return;
        _claimed.Value = _claimed.Value.Add(placement);
        try
        {
            await claim();
        }
        finally
        {
            _claimed.Value = _claimed.Value.Remove(placement);
        }
    }

    /// <summary>The placement that an offer is for; null for an offer that rewards no advertisement.</summary>
    private AdPlacement? FindPlacement(StoreOffer offer)
    {
        if (!offer.HasTag(OfferTag.Ads) || !offer.HasTag(OfferTag.Reward))
            return null;
        AdPlacement? found = _placements.Where(placement => offer.HasTag(placement.Key)).Select(static placement => (AdPlacement?)placement.Value).FirstOrDefault();
        if (found is null && _unplaced.Add(offer.Id))
            Logger.WarningAll(LogCategory.Ads, "Ads Offer {0} does not contain a valid AdPlacement tag and will be skipped.", offer.Name);
        return found;
    }

    private AdAvailability Find(AdPlacement placement)
    {
        StoreOffer? offer = GetLinkedOffer(placement);
        return new AdAvailability(store.InventoryReceived ? FindNext(placement, offer) : null, offer?.GetQuantityCurrency() ?? 0);
    }

    /// <summary>When the player can take a placement's reward; null when there is none, and while it is claimed.</summary>
    private DateTime? FindNext(AdPlacement placement, StoreOffer? offer)
    {
        // This advertisement is rewarded with the registration itself, as often as the player registers.
        if (placement == AdPlacement.ExhibitionEventRegistration)
            return DateTime.MinValue;
        if (offer is null || _claimed.Value.Contains(placement))
            return null;
        return store.FindTaken(offer) is { } had ? had.ExpirationDate : DateTime.MinValue;
    }

    private sealed class Availability(AdRewards rewards, ISecondaryStoreManager store, AdPlacement placement) : ILive<AdAvailability>
    {
        public event Action? Changed
        {
            add
            {
                store.Tokens.Changed += value;
                store.Offers.Changed += value;
                rewards._claimed.Changed += value;
            }
            remove
            {
                store.Tokens.Changed -= value;
                store.Offers.Changed -= value;
                rewards._claimed.Changed -= value;
            }
        }

        public AdAvailability Value => rewards.Find(placement);
    }
}

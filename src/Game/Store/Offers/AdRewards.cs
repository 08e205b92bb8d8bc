using System.Collections.Frozen;
using System.Collections.Immutable;
using Zarn.Ads;
using Zarn.Store.Catalog;

namespace Zarn.Store.Offers;

/// <summary>
/// What the player gets for watching advertisements: each placement has an offer for that. Who has had it holds a token, and when that runs
/// out there is something to have again.
/// </summary>
public sealed class AdRewards(ISecondaryStoreManager store)
{
    /// <summary>The offer tags that name a placement, the first ones first.</summary>
    private static readonly FrozenDictionary<OfferTag, AdPlacement> _placements =
        Enum.GetValues<AdPlacement>().Where(static placement => placement != AdPlacement.None).ToFrozenDictionary(static placement => Enum.Parse<OfferTag>($"{placement}"));

    private readonly Live<ImmutableHashSet<AdPlacement>> _claimed = new([]);

    /// <summary>The offer that is applied for a placement; none where there is nothing to have.</summary>
    public StoreOffer? GetLinkedOffer(AdPlacement placement) => store.Offers.Value.Values.FirstOrDefault(offer => FindPlacement(offer) == placement);

    /// <summary>Whether the player can have it, as the store knows it at any moment.</summary>
    public ILive<AdAvailability> GetAvailability(AdPlacement placement) => new Availability(this, store, placement);

    /// <summary>Whether the player has what it gives, and nothing new is to be had.</summary>
    public bool IsGiven(StoreOffer offer) => FindToken(offer) is { } token && !(token.ExpirationDate is { } end && TimeUtils.GetRemainingTime(end) <= TimeSpan.Zero);

    /// <summary>Closes a placement while its reward is claimed. Who does that a second time meanwhile does nothing.</summary>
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

    /// <summary>One offer is for one placement.</summary>
    private static AdPlacement? FindPlacement(StoreOffer offer) => offer.HasTag(OfferTag.Ads) && offer.HasTag(OfferTag.Reward)
        ? _placements.Where(placement => offer.HasTag(placement.Key)).Select(static placement => (AdPlacement?)placement.Value).FirstOrDefault()
        : null;

    private AdAvailability Find(AdPlacement placement)
    {
        if (!store.InventoryReceived)
            return new AdAvailability();
        // Whoever registers gets just that, as often as he does.
        if (placement == AdPlacement.ExhibitionEventRegistration)
            return new AdAvailability(DateTime.MinValue);
        if (GetLinkedOffer(placement) is not { } offer)
            return new AdAvailability();
        DateTime? next = _claimed.Value.Contains(placement) ? null : FindToken(offer) is { } had ? had.ExpirationDate : DateTime.MinValue;
        return new AdAvailability(next, offer.GetQuantityCurrency());
    }

    private StoreToken? FindToken(StoreOffer offer) =>
        offer.Items.Where(static item => item.Type == EZarnItemType.Token).Select(item => store.GetTokenDetails(item.Id)).FirstOrDefault();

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

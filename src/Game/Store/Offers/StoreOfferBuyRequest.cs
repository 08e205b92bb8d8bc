using Zarn.SportsData;

namespace Zarn.Store.Offers;

/// <summary>An offer to apply, in the revision that the player saw.</summary>
public sealed record StoreOfferBuyRequest(Guid OfferId, uint Revision)
{
    public StoreOfferBuyRequest(StoreOffer offer) : this(offer.Id, offer.Revision)
    {
    }

    /// <summary>Whether the packs and boxes that it gives are opened at once.</summary>
    public bool AutoredeemToken { get; init; } = true;

    /// <summary>
    /// The two teams of the game that its boxes and packs are for. Without them, or once that game has begun, the next game is taken.
    /// </summary>
    public IReadOnlyList<TeamId> Game { get; init; } = [];
}

using Zarn.Online.Requests;

namespace Zarn.Online.Sdk;

/// <summary>The items that the player holds, and the offers that change them.</summary>
public sealed class PlayerInventoryClient : PlatformClient
{
    internal PlayerInventoryClient(ServicesClient services) : base("playerInventory", RequestType.PlayerInventory, services)
    {
    }

    /// <summary>All items that the player holds, except cards in line-ups.</summary>
    public ServicesRequest<List<InventoryItem>> RequestInventoryAll() =>
        ReadMember<List<InventoryItem>>("Items", "requestInventoryAll", new { Services.ProfileId });

    /// <summary>The items of one type that the player holds.</summary>
    public ServicesRequest<List<InventoryItem>> SearchInventoryAll(string itemType) =>
        ReadMember<List<InventoryItem>>("Items", "searchInventoryAll", new { Filter = new { Type = itemType }, Services.ProfileId, Services.SpaceId });

    /// <summary>Carries an offer out: takes its price and gives its items.</summary>
    /// <param name="offerId">The offer.</param>
    /// <param name="offerRevision">The revision that the player has seen. The league refuses an older one than its own.</param>
    public ServicesRequest<OfferTransaction> ApplyOffer(Guid offerId, uint offerRevision) =>
        Write<OfferTransaction>("applyOffer", new { OfferId = offerId, OfferRevision = offerRevision, Services.SpaceId, Multiplier = 1 });

    /// <summary>Resets the inventory to that of a new player.</summary>
    public ServicesRequest<EmptyResult> DeleteInventory() => Write<EmptyResult>("deleteInventory", new { Services.ProfileId });
}

/// <summary>The changes that an offer has made.</summary>
public sealed record OfferTransaction
{
    public Guid TransactionId { get; init; }

    public List<InventoryItem> Items { get; init; } = [];
}

/// <summary>How many copies of an item the player holds.</summary>
public sealed record InventoryItem
{
    public Guid ItemId { get; init; }

    /// <summary>The number now, after any change.</summary>
    public int Quantity { get; init; }

    /// <summary>The number before the change; null when there was none.</summary>
    public int? QuantityBefore { get; init; }

    public DateTime? ExpirationDate { get; init; }
}

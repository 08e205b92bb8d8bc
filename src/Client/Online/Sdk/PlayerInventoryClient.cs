using Zarn.Online.Requests;

namespace Zarn.Online.Sdk;

/// <summary>What the player holds, and the offers that change it.</summary>
public sealed class PlayerInventoryClient : PlatformClient
{
    internal PlayerInventoryClient(ServicesClient services) : base("playerInventory", RequestType.PlayerInventory, services)
    {
    }

    /// <summary>Everything held, but for what stands in a line-up.</summary>
    public ServicesRequest<List<InventoryItem>> RequestInventoryAll() =>
        ReadMember<List<InventoryItem>>("Items", "requestInventoryAll", new { Services.ProfileId });

    /// <summary>What is held of one catalog type.</summary>
    public ServicesRequest<List<InventoryItem>> SearchInventoryAll(string itemType) =>
        ReadMember<List<InventoryItem>>("Items", "searchInventoryAll", new { Filter = new { Type = itemType }, Services.ProfileId, Services.SpaceId });

    /// <summary>Takes what the offer costs and gives what it promises.</summary>
    /// <param name="offerId">The offer.</param>
    /// <param name="offerRevision">The revision the player saw; an older one is refused.</param>
    public ServicesRequest<OfferTransaction> ApplyOffer(Guid offerId, uint offerRevision) =>
        Write<OfferTransaction>("applyOffer", new { OfferId = offerId, OfferRevision = offerRevision, Services.SpaceId, Multiplier = 1 });

    /// <summary>Puts the inventory back to that of a new player.</summary>
    public ServicesRequest<EmptyResult> DeleteInventory() => Write<EmptyResult>("deleteInventory", new { Services.ProfileId });
}

/// <summary>What applying an offer took and gave.</summary>
public sealed record OfferTransaction
{
    public Guid TransactionId { get; init; }

    public List<InventoryItem> Items { get; init; } = [];
}

/// <summary>How much a player holds of one catalog item.</summary>
public sealed record InventoryItem
{
    public Guid ItemId { get; init; }

    /// <summary>Held now, after whatever has just happened.</summary>
    public int Quantity { get; init; }

    /// <summary>Held before it; absent when nothing has happened.</summary>
    public int? QuantityBefore { get; init; }

    public DateTime? ExpirationDate { get; init; }
}

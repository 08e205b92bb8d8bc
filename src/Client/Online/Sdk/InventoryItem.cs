namespace Zarn.Online.Sdk;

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

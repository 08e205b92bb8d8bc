namespace Zarn.Online.Sdk;

/// <summary>What applying an offer took and gave.</summary>
public sealed record OfferTransaction
{
    public Guid TransactionId { get; init; }

    public List<InventoryItem> Items { get; init; } = [];
}

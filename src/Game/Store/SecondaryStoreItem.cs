namespace Zarn.Store;

/// <summary>A quantity of one catalog item: a reward, a price or a part of an offer.</summary>
public sealed record SecondaryStoreItem
{
    public Guid ItemId { get; init; }

    public int Quantity { get; init; }
}

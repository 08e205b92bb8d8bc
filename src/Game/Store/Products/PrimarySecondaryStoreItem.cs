namespace Zarn.Store.Products;

/// <summary>A catalog item that a purchase grants.</summary>
public sealed record PrimarySecondaryStoreItem
{
    public Guid ItemId { get; init; }

    /// <summary>How many of it.</summary>
    public int Multiplier { get; init; }
}

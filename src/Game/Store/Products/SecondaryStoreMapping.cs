namespace Zarn.Store.Products;

/// <summary>What a product of a platform's store grants.</summary>
public sealed record SecondaryStoreMapping
{
    /// <summary>The product, whatever its letter case.</summary>
    public string PrimaryStoreItemId { get; init; } = "";

    public string Name { get; init; } = "";

    public ESecondaryStoreMappingPlatform PlatformType { get; init; }

    public string PrimaryStoreItemType { get; init; } = "";

    public List<PrimarySecondaryStoreItem> Items { get; init; } = [];
}

namespace Zarn.League.World;

/// <summary>What there is to hold, to trade and to reach.</summary>
public sealed record StoreContent(
    IReadOnlyList<CatalogItem> Items, IReadOnlyList<Offer> Offers, IReadOnlyList<Product> Products, IReadOnlyList<Level> Levels);

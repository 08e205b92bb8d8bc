using Zarn.League.World.Goods;

namespace Zarn.League.World;

/// <summary>What there is to hold, to trade and to reach.</summary>
public sealed record StoreContent(
    IReadOnlyList<CatalogItem> Items, IReadOnlyList<Offer> Offers, IReadOnlyList<Product> Products, IReadOnlyList<Level> Levels)
{
    /// <summary>Makes the packs of each game; absent in a store that has none.</summary>
    internal PackShop? Packs { get; init; }
}

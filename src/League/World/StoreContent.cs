using Zarn.League.World.Goods;

namespace Zarn.League.World;

/// <summary>All items, offers, products and levels of the store.</summary>
public sealed record StoreContent(
    IReadOnlyList<CatalogItem> Items, IReadOnlyList<Offer> Offers, IReadOnlyList<Product> Products, IReadOnlyList<Level> Levels)
{
    /// <summary>Makes the offers for the packs of each game; null in a store that has none.</summary>
    internal PackShop? Packs { get; init; }
}

/// <summary>A manager level: the experience that it takes, and the reward for reaching it.</summary>
public sealed record Level(int Experience, ItemAmount[] Rewards);

/// <summary>Something that is sold for play money. It gives one copy of <paramref name="ItemId"/>.</summary>
public sealed record Product(string Id, bool Durable, string Title, string Description, string Tier, decimal Price, Guid ItemId)
{
    /// <summary>The price before a discount, shown beside the price; null when there is none.</summary>
    public decimal? FormerPrice { get; init; }
}

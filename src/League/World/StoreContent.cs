using Zarn.League.World.Goods;

namespace Zarn.League.World;

/// <summary>What there is to hold, to trade and to reach.</summary>
public sealed record StoreContent(
    IReadOnlyList<CatalogItem> Items, IReadOnlyList<Offer> Offers, IReadOnlyList<Product> Products, IReadOnlyList<Level> Levels)
{
    /// <summary>Makes the packs of each game; absent in a store that has none.</summary>
    internal PackShop? Packs { get; init; }
}

/// <summary>A manager level: the experience it spans and what reaching it gives, in currencies.</summary>
public sealed record Level(int Experience, ItemAmount[] Rewards);

/// <summary>Something with a price in play money. It gives one copy of <paramref name="ItemId"/>.</summary>
public sealed record Product(string Id, bool Durable, string Title, string Description, string Tier, decimal Price, Guid ItemId)
{
    /// <summary>What it cost before, for those who like to know.</summary>
    public decimal? FormerPrice { get; init; }
}

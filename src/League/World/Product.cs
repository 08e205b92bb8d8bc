namespace Zarn.League.World;

/// <summary>Something with a price in money. Nobody is ever charged; it gives one copy of <paramref name="ItemId"/>.</summary>
public sealed record Product(string Id, bool Durable, string Title, string Description, string Tier, decimal Price, Guid ItemId)
{
    /// <summary>What it cost before, for those who like to know.</summary>
    public decimal? FormerPrice { get; init; }
}

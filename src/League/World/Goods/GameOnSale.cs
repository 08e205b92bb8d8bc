namespace Zarn.League.World.Goods;

/// <summary>A game whose packs are on sale until it kicks off.</summary>
/// <param name="Banner">The name of its banner in the shop, such as "Thursday Night"; null for most games.</param>
internal sealed record GameOnSale(string GameKey, string Away, string Home, DateTime Kickoff, string? Banner)
{
    /// <summary>When the banner appears; null when it is there from the beginning.</summary>
    public DateTime? BannerFrom { get; init; }
}

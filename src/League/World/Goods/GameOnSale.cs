namespace Zarn.League.World.Goods;

/// <summary>A game that there are packs for until it kicks off.</summary>
/// <param name="Banner">Such as "Thursday Night", for the few that the shop puts up front.</param>
internal sealed record GameOnSale(string GameKey, string Away, string Home, DateTime Kickoff, string? Banner)
{
    /// <summary>When it is put up front; absent for one that stands there from the beginning.</summary>
    public DateTime? BannerFrom { get; init; }
}

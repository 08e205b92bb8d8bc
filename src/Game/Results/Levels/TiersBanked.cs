namespace Zarn.Results.Levels;

/// <summary>The league's notice that the rewards of some levels were given.</summary>
public sealed record TiersBanked
{
    public Guid SeasonId { get; init; }

    public List<BankedTier> Tiers { get; init; } = [];
}

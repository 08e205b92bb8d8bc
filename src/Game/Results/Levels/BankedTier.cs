namespace Zarn.Results.Levels;

/// <summary>A level whose rewards were given.</summary>
public sealed record BankedTier
{
    public int SeasonRepetition { get; init; }

    /// <summary>The level.</summary>
    public int TierNumber { get; init; }

    public int TierRepetition { get; init; }

    public List<BankedReward> Rewards { get; init; } = [];
}

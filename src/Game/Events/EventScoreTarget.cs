using Zarn.Store;

namespace Zarn.Events;

/// <summary>The points that a line-up needs for a medal, and the medal's rewards.</summary>
public sealed record EventScoreTarget
{
    public int Threshold { get; init; }

    public ScoreTargetRank Rank { get; init; } = ScoreTargetRank.Unsupported;

    public List<SecondaryStoreItem> Rewards { get; init; } = [];
}

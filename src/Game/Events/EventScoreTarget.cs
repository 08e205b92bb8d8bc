using Zarn.Store;

namespace Zarn.Events;

/// <summary>Points that a line-up needs for a medal, and what the medal brings.</summary>
public sealed record EventScoreTarget
{
    public int Threshold { get; init; }

    public ScoreTargetRank Rank { get; init; } = ScoreTargetRank.Unsupported;

    public List<SecondaryStoreItem> Rewards { get; init; } = [];
}

using Zarn.SportsData.Leaderboards;
using Zarn.SportsData.Schedules;

namespace Zarn.Events.Claims;

/// <summary>The event that a reward was won in, and how.</summary>
public sealed record ClaimEventMetadata : IClaimMetadata
{
    public Guid EventId { get; init; }

    public ZarnEventType Type { get; init; }

    public Rarity Rarity { get; init; }

    public List<EventScoreTarget> TargetThresholds { get; init; } = [];

    /// <summary>Where the line-up ended in the ranking.</summary>
    public LeaderBoardScore? ScoreData { get; init; }

    public int Week { get; init; }

    public Season SeasonType { get; init; }
}

using Zarn.Events;
using Zarn.EventScreens;
using Zarn.SportsData.Scores;

namespace Zarn.GameCenter;

/// <summary>The event that the game centre shows, for all its parts.</summary>
public sealed class WatchedEvent(ZarnEvent zarnEvent, GameCenterServices services)
{
    /// <summary>The event as it was when the player came in. Its line-up changes: <see cref="Now"/>.</summary>
    public ZarnEvent Event => zarnEvent;

    /// <summary>The event with its line-up as they are now.</summary>
    public ZarnEvent Now => services.Events.Events.GetEventFromId(zarnEvent.Id) ?? zarnEvent;

    public GameCenterServices Services => services;

    /// <summary>What the player's line-up has earned, with every play that earned it; absent until that is known.</summary>
    public ILive<DeckScore?> Score { get; } = services.Events.Standings.GetDeckScore(zarnEvent);

    /// <summary>What the line-up can reach, from the lowest on.</summary>
    public IReadOnlyList<EventScoreTarget> Medals =>
        [.. services.Events.GetScoreTargets(zarnEvent).Where(static target => target.Rank.GetMetal() is not null).OrderBy(static target => target.Threshold)];

    /// <summary>What it lacks for the next of them; absent when there is none.</summary>
    public float? PointsToMedal => Score.Value?.TotalScore is { } points ? ScoreTargetHelper.GetNextScoreTarget(Medals, points)?.Threshold - points : null;
}

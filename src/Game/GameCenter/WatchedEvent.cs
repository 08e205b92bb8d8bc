using Zarn.Events;
using Zarn.EventScreens;
using Zarn.SportsData.Leaderboards;
using Zarn.SportsData.Scores;

namespace Zarn.GameCenter;

/// <summary>The event that the game centre shows, shared by all parts of the page.</summary>
public sealed class WatchedEvent(ZarnEvent zarnEvent, GameCenterServices services)
{
    /// <summary>The event as it was when the page opened. For the present line-up use <see cref="Now"/>.</summary>
    public ZarnEvent Event => zarnEvent;

    /// <summary>The event in its present state, with its line-up.</summary>
    public ZarnEvent Now => services.Events.Events.GetEventFromId(zarnEvent.Id) ?? zarnEvent;

    public GameCenterServices Services => services;

    /// <summary>The score of the player's line-up, with every play that earned points; null until it is known.</summary>
    public ILive<DeckScore?> Score { get; } = services.Events.Standings.GetDeckScore(zarnEvent);

    /// <summary>The player's place among all managers; null until it is known.</summary>
    public ILive<ProfileLeaderBoardScore?> Place { get; } = services.Events.Standings.FollowPosition(zarnEvent);

    /// <summary>The medals that the line-up can reach, the lowest first.</summary>
    public IReadOnlyList<EventScoreTarget> Medals =>
        [.. services.Events.GetScoreTargets(zarnEvent).Where(static target => target.Rank.GetMetal() is not null).OrderBy(static target => target.Threshold)];

    /// <summary>The points missing to the next medal; null when there is none.</summary>
    public float? PointsToMedal => Score.Value?.TotalScore is { } points ? ScoreTargetHelper.GetNextScoreTarget(Medals, points)?.Threshold - points : null;
}

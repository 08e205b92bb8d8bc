using Zarn.Online;
using Zarn.SportsData.Schedules;

namespace Zarn.Events;

/// <summary>
/// How soon games begin. Once none is on, the league's clock jumps to shortly before the next kick-off, and a countdown would have told of
/// days where it is minutes.
/// </summary>
/// <param name="Events">All events, of which one may be on.</param>
/// <param name="LongestWait">How far the next kick-off is at most once no game is on; absent where that can be days.</param>
public sealed record Kickoffs(ILive<IReadOnlyList<ZarnEvent>> Events, TimeSpan? LongestWait)
{
    public bool IsGameOn => Events.Value.Any(static one => one.EventStatus == EventStatus.Live);

    /// <summary>The next game that has an event of its own. Of several that begin together, that is the one which promises most.</summary>
    public static GameplaySchedule? FindNextGame(IEnumerable<ZarnEvent> events) => events
        .Where(static one => one.EventStatus == EventStatus.Upcoming && !one.IsMultiGameEvent())
        .Select(static one => one.GetNextGameSchedule())
        .OfType<GameplaySchedule>()
        .MinBy(static game => game.GameTimeUTC);

    /// <summary>Whether the time until then passes as one knows it.</summary>
    public bool CanCountDown(DateTime moment) => LongestWait is not { } wait || TimeUtils.GetRemainingTime(moment) <= wait;

    /// <summary>Whether it comes next, as soon as the games that are on have ended.</summary>
    public bool IsAfterGame(DateTime kickoff) =>
        !CanCountDown(kickoff) && IsGameOn && !Events.Value.Any(one => one.EventStatus == EventStatus.Upcoming && one.GetKickoff() < kickoff);
}

using Zarn.Online;
using Zarn.SportsData.Schedules;

namespace Zarn.Events;

/// <summary>
/// Decides how to show the time until a game. When no game is on, the league's clock jumps to shortly before the next kick-off, so a countdown
/// across such a jump would show days where it takes minutes.
/// </summary>
/// <param name="Events">All events, to know whether a game is on.</param>
/// <param name="LongestWait">The longest possible wait for the next kick-off while no game is on; null in a league whose clock doesn't jump.</param>
public sealed record Kickoffs(ILive<IReadOnlyList<ZarnEvent>> Events, TimeSpan? LongestWait)
{
    /// <summary>The least time in which a newcomer can open the gift and register.</summary>
    private static readonly TimeSpan _timeForGift = TimeSpan.FromMinutes(1);

    public bool IsGameOn => Events.Value.Any(static one => one.EventStatus == EventStatus.Live);

    /// <summary>The game whose cards are in the gift for newcomers: the next one for which there is still time to register.</summary>
    public static GameplaySchedule? FindGameOfGift(IEnumerable<ZarnEvent> events) =>
        FindNextGame(events.Where(static one => one.GetNextGameSchedule() is { } game && TimeUtils.GetRemainingTime(game.GameTimeUTC) >= _timeForGift));

    /// <summary>The next game with an event of its own.</summary>
    public static GameplaySchedule? FindNextGame(IEnumerable<ZarnEvent> events) => events
        .Where(static one => one.EventStatus == EventStatus.Upcoming && !one.IsMultiGameEvent())
        .Select(static one => one.GetNextGameSchedule())
        .OfType<GameplaySchedule>()
        .MinBy(static game => game.GameTimeUTC);

    /// <summary>Whether no jump of the clock lies before this moment, so that a countdown is right.</summary>
    public bool CanCountDown(DateTime moment) => LongestWait is not { } wait || TimeUtils.GetRemainingTime(moment) <= wait;

    /// <summary>How often games begin before this moment, those that are on now not counted. Games that begin together count once.</summary>
    public int CountBefore(DateTime moment) =>
        Events.Value.Where(static one => one.EventStatus == EventStatus.Upcoming).Select(static one => one.GetKickoff()).Where(other => other < moment).Distinct().Count();
}

using Zarn.Events;
using Zarn.SportsData.Schedules;

namespace Zarn.DevTools.Toolbox.Football;

/// <summary>The games of an event, for lists that sort events by time or team.</summary>
public static class EventGames
{
    /// <summary>When the last game begins that hasn't begun yet. An event without games comes last, with a warning.</summary>
    public static DateTime GetNextGameStartTime(this ZarnEvent zarnEvent) => GetStartTime(zarnEvent, zarnEvent.GetNextGameSchedule(), "Next");

    /// <summary>When the game began that is live or was the last to be so. An event that never was live comes last, with a warning.</summary>
    public static DateTime GetLiveGameStartTime(this ZarnEvent zarnEvent) => GetStartTime(zarnEvent, zarnEvent.LiveSchedule, "Live");

    /// <summary>When the latest game begins. An event without games comes last, with a warning.</summary>
    public static DateTime GetLastGameStartTime(this ZarnEvent zarnEvent) => GetStartTime(zarnEvent, zarnEvent.GetLastSchedule(), "Last");

    /// <summary>The short names of the teams that play, such as "GB".</summary>
    public static HashSet<string> GetCurrentTeamsInEvent(this ZarnEvent zarnEvent) => [.. zarnEvent.GetCurrentTeamsIdInEvent().Select(static team => $"{team}".ToUpperInvariant())];

    private static DateTime GetStartTime(ZarnEvent zarnEvent, GameplaySchedule? game, string which)
    {
        if (game is not null)
            return game.GameTimeUTC;
        Logger.WarningAll(LogCategory.Events, "Could not get {0} Game Start time for event :{1}", which, zarnEvent.GetEventName());
        return DateTime.MaxValue;
    }
}

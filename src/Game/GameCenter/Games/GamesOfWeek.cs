using Zarn.Events;
using Zarn.SportsData.Schedules;

namespace Zarn.GameCenter.Games;

/// <summary>The games of a week that don't run, sorted as lists show them: in the order of their kick-offs.</summary>
/// <param name="Upcoming">Grouped by the day on which the player will see them.</param>
/// <param name="Completed">Those that are over.</param>
public sealed record GamesOfWeek(IReadOnlyList<IGrouping<DateTime, GameplaySchedule>> Upcoming, IReadOnlyList<GameplaySchedule> Completed)
{
    /// <summary>Those of a week, as far as the season is known.</summary>
    public static GamesOfWeek Of(WeekInfosBase week, GameplayScheduleManager season)
    {
        ILookup<ScheduleStatus, GameplaySchedule> games = season.GameplayScheduleDictionary.Values
            .Where(game => !game.Schedule.Canceled && (game.Season, game.SeasonType, game.Week) == (week.SeasonYear, week.Season, week.Week))
            .OrderBy(game => game.GameTimeUTC)
            .ToLookup(game => game.Status);
        return new GamesOfWeek(
            [.. games[ScheduleStatus.Upcoming].GroupBy(game => TimeUtils.ToLocalTime(game.GameTimeUTC).Date)],
            [.. games[ScheduleStatus.Ended]]);
    }

    /// <summary>How many of the player's athletes play in a game; those on the bench don't count.</summary>
    public static int OwnAthletesIn(GameplaySchedule game, IEnumerable<ZarnEvent> events) => events
        .FirstOrDefault(one => one.Lineup is not null && one.HasGame(game.GameKey))?.Lineup?.ActiveSlots.Count(slot => game.IsTeamPlaying(slot.GetPlayerTeam())) ?? 0;
}

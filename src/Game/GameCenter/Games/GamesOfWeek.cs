using Zarn.Events;
using Zarn.SportsData.Schedules;

namespace Zarn.GameCenter.Games;

/// <summary>The games of a week that aren't live, in the order of their kick-offs.</summary>
/// <param name="Upcoming">Upcoming games, grouped by their day in the player's time zone.</param>
/// <param name="Completed">Finished games.</param>
public sealed record GamesOfWeek(IReadOnlyList<IGrouping<DateTime, GameplaySchedule>> Upcoming, IReadOnlyList<GameplaySchedule> Completed)
{
    /// <summary>The games of a week that the season knows.</summary>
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

    /// <summary>How many of the player's athletes on the field play in a game.</summary>
    public static int OwnAthletesIn(GameplaySchedule game, IEnumerable<ZarnEvent> events) => events
        .FirstOrDefault(one => one.Lineup is not null && one.HasGame(game.GameKey))?.Lineup?.ActiveSlots.Count(slot => game.IsTeamPlaying(slot.GetPlayerTeam())) ?? 0;
}

using System.Globalization;
using Zarn.League.World;

namespace Zarn.League.Football.Seasons;

/// <summary>Makes the schedule of a year: preseason and regular season at once, the playoffs week by week.</summary>
internal static class ScheduleMaker
{
    /// <param name="table">All teams, the best of the last season first.</param>
    public static List<ScheduleGame> Make(int year, IReadOnlyList<Team> table, Dice dice)
    {
        List<ScheduleGame> schedule = [];
        foreach ((int week, IReadOnlyList<Pairing> games) in Preseason(table, dice).Index())
            schedule.AddRange(Week(year, SeasonType.PRE, week + 1, games));
        IReadOnlyList<Pairing> before = [];
        foreach ((int week, IReadOnlyList<Pairing> games) in WeekPlan.Make(Opponents.Of(year, table), table.Count, dice).Index())
        {
            IReadOnlyList<Pairing> order = ThursdayRested([.. games.OrderBy(_ => dice.Roll())], before);
            schedule.AddRange(Week(year, SeasonType.REG, week + 1, order));
            before = order;
        }
        return schedule;
    }

    /// <param name="games">In the order of the calendar's kick-offs for the week.</param>
    public static IEnumerable<ScheduleGame> Week(int year, SeasonType type, int week, IReadOnlyList<Pairing> games)
    {
        DateTime start = Calendar.WeekStart(year, type, week);
        return games.Zip(Calendar.Kickoffs(type, week, games.Count))
            .OrderBy(game => game.Second)
            .Select((game, number) => new ScheduleGame
            {
                GameKey = string.Create(CultureInfo.InvariantCulture, $"{year}{(int)type}{week:00}{number + 1:00}"),
                Season = year,
                SeasonType = type,
                Week = week,
                AwayTeam = game.First.Away.Code,
                HomeTeam = game.First.Home.Code,
                AwayTeamID = game.First.Away.Number,
                HomeTeamID = game.First.Home.Number,
                DateTimeUTC = start + game.Second,
                WeekStartDate = start,
            });
    }

    /// <summary>Each team plays every week. The second half of the list moves on by one each time, so that no two teams meet twice.</summary>
    private static IEnumerable<IReadOnlyList<Pairing>> Preseason(IReadOnlyList<Team> teams, Dice dice)
    {
        Team[] order = [.. teams.OrderBy(_ => dice.Roll())];
        int half = order.Length / 2;
        for (int week = 0; week < Calendar.PreseasonWeeks; week++)
        {
            yield return
            [
                .. Enumerable.Range(0, half).Select(place => (One: order[place], Other: order[half + ((place + week) % half)]))
                    .Select(game => week % 2 == 0 ? new Pairing(game.One, game.Other) : new Pairing(game.Other, game.One)),
            ];
        }
    }

    /// <summary>
    /// Moves a game to the front, which is played on Thursday, whose teams didn't play on the Monday before. Monday's is the third
    /// kick-off of a week.
    /// </summary>
    private static List<Pairing> ThursdayRested(List<Pairing> games, IReadOnlyList<Pairing> before)
    {
        const int monday = 2;
        if (before.Count > monday)
        {
            Pairing last = before[monday];
            int rested = games.FindIndex(game => !game.Has(last.Away) && !game.Has(last.Home));
            (games[0], games[rested]) = (games[rested], games[0]);
        }
        return games;
    }
}

/// <summary>Two teams that meet, and which of them is at home.</summary>
internal readonly record struct Pairing(Team Away, Team Home)
{
    public bool Has(Team team) => Away == team || Home == team;
}

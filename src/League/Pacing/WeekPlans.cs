using Zarn.League.Events;
using Zarn.League.Football;
using Zarn.League.Football.Seasons;
using Zarn.League.Games;
using Zarn.League.Storage;

namespace Zarn.League.Pacing;

/// <summary>
/// Announces the events of this week and the next. While the last game of a week is on, the next kick-off is in the week after,
/// and somebody may want to register for it.
/// </summary>
internal sealed class WeekPlans(Database database, LeagueSeason season, Forecasts forecasts, ContestPlanner planner, ContestBook contests, LeagueClock clock)
{
    public async Task Make()
    {
        SeasonWeek week = season.Week;
        await Make(week, early: false);
        if (season.Read(all => all.Schedule.Select(SeasonWeek.Of).Distinct().SkipWhile(one => one != week).ElementAtOrDefault(1)) is { Number: > 0 } next)
            await Make(next, early: true);
    }

    private async Task Make(SeasonWeek week, bool early)
    {
        DateTime now = clock.Now;
        ScheduleGame[] games = season.Read(all => all.Schedule.Where(game => SeasonWeek.Of(game) == week && game.DateTimeUTC > now).ToArray());
        WeekForecast? known = database.Read(db => forecasts.Of(db, week));
        // Nobody can take part any more in what has begun, after the league was away for a while.
        if (games.Length == 0 || (known is not null && (early || !known.Early)))
            return;
        // In the preseason the best rest: their form tells nothing of the first week in which they play.
        bool isOpening = week is { Type: SeasonType.REG, Number: 1 };
        WeekForecast forecast = early && !isOpening ? database.Read(db => forecasts.LookAhead(db, week)) : forecasts.Make(week) with { Early = early };
        IReadOnlyList<Contest> made = contests.Has(week) ? [] : planner.Plan(week, games, forecast, clock.Now);
        await database.Write(db =>
        {
            forecasts.Keep(db, week, forecast);
            contests.Add(db, made);
        });
    }
}

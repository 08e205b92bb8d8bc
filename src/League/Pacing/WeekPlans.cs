using Zarn.League.Events;
using Zarn.League.Football;
using Zarn.League.Football.Seasons;
using Zarn.League.Games;
using Zarn.League.Storage;

namespace Zarn.League.Pacing;

/// <summary>
/// Announces the events of this week and the next. The next week's are needed early: during a week's last game, players already
/// register for the week after.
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
        // Nothing to plan when all games of the week have begun, as after a long time closed, or when the forecast is already there.
        if (games.Length == 0 || (known is not null && (early || !known.Early)))
            return;
        // The last forecast is no help for the first regular week: it is from the preseason, in which the best athletes rest.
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

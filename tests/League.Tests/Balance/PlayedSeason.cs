using Zarn.League.Events;
using Zarn.League.Football;
using Zarn.League.Football.Seasons;
using Zarn.League.Games;
using Zarn.League.Lineups;
using Zarn.League.Rivals;
using Zarn.League.Scores;
using Zarn.League.World;

namespace Zarn.League.Tests.Balance;

/// <summary>
/// Plays a season with events from the league's own planner. Each event comes with the forecast for its athletes and with their scores.
/// </summary>
internal static class PlayedSeason
{
    private const int Year = 2025;

    /// <param name="weeks">By default as many as the regular season has.</param>
    public static IEnumerable<PlayedEvent> Of(LeagueServer league, int weeks = Calendar.RegularWeeks, ulong seed = 1, bool preseason = false)
    {
        ContestPlanner planner = league.Service<ContestPlanner>();
        CoachBooster coach = league.Service<BoosterShelf>().Coach;
        var season = new Season(league.Service<LeagueWorld>(), Year, seed, preseason: preseason);
        Dictionary<Guid, double> form = [];
        for (int played = 0; played < weeks && !season.Over; played++)
        {
            SeasonWeek week = SeasonWeek.Of(season.Schedule.First(game => !game.IsClosed));
            ScheduleGame[] games = [.. season.Schedule.Where(game => SeasonWeek.Of(game) == week)];
            var forecast = new WeekForecast([.. season.Projections(week.Type, week.Number)], Early: false);
            // Salaries are fixed a week ahead, by the forecast of the week before. Opening weeks have none before them, and go by their own.
            bool isOpening = played == 0 || week is { Type: SeasonType.REG, Number: 1 };
            var early = new WeekForecast([.. season.Projections(week.Type, week.Number, isOpening ? forecast.Points : form)], Early: true);
            foreach ((Guid athlete, double points) in forecast.Points)
                form[athlete] = points;
            IReadOnlyList<Contest> contests = planner.Plan(week, games, early, DateTime.UnixEpoch);
            Dictionary<string, GameRun> runs = games.ToDictionary(game => game.GameKey, game => GameRun.Of(game, season.Begin(game.GameKey), Pace.Test));
            foreach (GameRun run in runs.Values)
                season.Finish(run.Played, run.Ends!.Value);
            foreach (Contest contest in contests)
                yield return new PlayedEvent(contest, forecast, new RivalScores([.. contest.Games.Select(game => runs[game.Id])], DateTime.MaxValue, coach));
        }
    }
}

/// <param name="Forecast">The forecast at the time when players choose their line-ups.</param>
internal sealed record PlayedEvent(Contest Contest, WeekForecast Forecast, RivalScores Scores)
{
    /// <summary>The calls of a player who waits for the last five minutes of each quarter.</summary>
    public static readonly CoachCall[] WellCoached = [.. Enumerable.Range(1, 4).Select(quarter => new CoachCall(quarter, 300))];

    /// <summary>What a line-up has earned.</summary>
    public double Earned(IEnumerable<Card> cards, params CoachCall[] calls) =>
        (double)Scores.Of(new RivalTeam(default, Rival.All[0], [.. cards.Select(card => new RivalCard(default, card, 0))], calls));
}

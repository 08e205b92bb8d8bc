using System.Globalization;
using Zarn.League.Football;
using Zarn.League.Football.Seasons;
using Zarn.League.Hosting;
using Zarn.League.Pacing;
using Zarn.League.Storage;

namespace Zarn.League.Games;

/// <summary>How the season's games stand: status, scores, tables.</summary>
internal sealed class GamesArea(LeagueSeason season, LeagueClock clock, SeasonRunner runner) : IArea
{
    public string Tables => LeagueSeason.Tables + Forecasts.Tables;

    public void Map(Routes routes)
    {
        routes.Backend("gamestatus").Once(runner.UpToDate).Get("games", Statuses);
        RouteGroup info = routes.Backend("leagueinfo").Once(runner.UpToDate);
        info.Get("standings/{season}", (call, _) =>
            SeasonOf(call) is { } type ? season.Read(all => all.Standings(type)) : []);
        info.Get("scores/final/{year}", (call, _) => season.Read(all => all.Schedule
            .Where(game => game.IsClosed && $"{game.Season}" == call.Path("year")).Select(game => Told(all.Score(game))).ToArray()));
        info.Get("scores/{season}/{week}", (call, _) => Week(call));
    }

    private object Statuses(Call call, Db db)
    {
        string[] ids = call.QueryList("ids") ?? [];
        return new
        {
            GameStatus = season.Read(all => all.Schedule.Where(game => ids.Contains(game.GameKey)).Select(game => new
            {
                Id = game.GameKey,
                Status = game.IsClosed ? GameStatus.Ended : game.Status == ScheduleGame.Scheduled ? GameStatus.NotStarted : GameStatus.Started,
            }).ToArray()),
        };
    }

    private object[] Week(Call call)
    {
        if (SeasonOf(call) is not { } type)
            return [];
        (ScheduleGame Game, GameScore Score)[] games = season.Read(all => all.Schedule
            .Where(game => game.SeasonType == type && $"{game.Week}" == call.Path("week") && game.Status != ScheduleGame.Scheduled)
            .Select(game => (game, all.Score(game))).ToArray());
        return
        [
            .. games.Select(one => Told(one.Game.IsClosed ? one.Score : Now(one.Game))),
        ];
    }

    /// <summary>The score of a game that is on.</summary>
    private GameScore Now(ScheduleGame game)
    {
        Play? newest = season.Run(game.GameKey)?.Newest(clock.Now);
        return GameScore.Of(game, newest?.AwayScore, newest?.HomeScore);
    }

    /// <summary>The part of the season that the path names, such as "2024REG"; null for another year.</summary>
    private SeasonType? SeasonOf(Call call) =>
        Enum.GetValues<SeasonType>().Cast<SeasonType?>().FirstOrDefault(type => $"{season.Week.Year}{type}" == call.Path("season"));

    /// <summary>Numbers are texts here, unlike in the schedule.</summary>
    private static object Told(GameScore score) => new
    {
        GlobalGameID = score.GlobalGameID.ToString(CultureInfo.InvariantCulture),
        score.GameKey,
        score.AwayTeam,
        AwayTeamID = score.AwayTeamID.ToString(CultureInfo.InvariantCulture),
        score.AwayScore,
        score.HomeTeam,
        HomeTeamID = score.HomeTeamID.ToString(CultureInfo.InvariantCulture),
        score.HomeScore,
    };

    private enum GameStatus
    {
        NotStarted,
        Started,
        Ended,
    }
}

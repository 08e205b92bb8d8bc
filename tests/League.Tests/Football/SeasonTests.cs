using System.Diagnostics;
using Xunit.Abstractions;
using Zarn.League.Football;
using Zarn.League.Football.Seasons;
using Zarn.League.World;

namespace Zarn.League.Tests.Football;

public sealed class SeasonTests(ITestOutputHelper output)
{
    private const ulong Seed = 11;

    private static readonly LeagueWorld _world = LeagueWorld.Read(Path.Combine(AppContext.BaseDirectory, "content"));

    [Theory]
    [InlineData(2024)]
    [InlineData(2025)]
    [InlineData(2026)]
    [InlineData(2031)]
    public void Every_team_gets_a_fair_schedule(int year)
    {
        IReadOnlyList<ScheduleGame> schedule = new Season(_world, year, Seed).Schedule;

        Assert.Distinct(schedule.Select(game => game.GameKey));
        Assert.Equal(schedule.Select(game => game.DateTimeUTC).Order(), schedule.Select(game => game.DateTimeUTC));
        Assert.All(schedule, game =>
        {
            Assert.Equal(DayOfWeek.Tuesday, game.WeekStartDate.DayOfWeek);
            Assert.InRange(game.DateTimeUTC, game.WeekStartDate, game.WeekEndDate.AddHours(23).AddSeconds(-1));
        });
        foreach (Team team in _world.Teams)
        {
            ScheduleGame[] games = [.. schedule.Where(game => game.HomeTeam == team.Code || game.AwayTeam == team.Code)];
            ScheduleGame[] regular = [.. games.Where(game => game.SeasonType == SeasonType.REG)];
            Assert.Equal(3, games.Length - regular.Length);
            Assert.Equal(17, regular.Length);
            Assert.Distinct(games.Select(game => game.WeekStartDate));
            Assert.InRange(regular.Count(game => game.HomeTeam == team.Code), 8, 9);
            Assert.InRange(Enumerable.Range(1, 18).Except(regular.Select(game => game.Week)).Single(), 5, 14);
            Assert.All(games.Zip(games.Skip(1)), pair => Assert.True(pair.Second.DateTimeUTC - pair.First.DateTimeUTC > TimeSpan.FromDays(3.5)));
        }
    }

    [Fact]
    public void A_season_is_played_to_its_last_game()
    {
        Stopwatch watch = Stopwatch.StartNew();
        Season season = new(_world, 2024, Seed);
        int firstRevision = season.Revision;
        Assert.NotEmpty(season.News);
        Assert.All(season.News, news => Assert.True(news.Updated < season.Schedule[0].DateTimeUTC));
        season.FinishUntil(DateTime.MaxValue);
        output.WriteLine($"{watch.Elapsed.TotalSeconds:0.0} s");

        Assert.True(season.Over);
        Assert.Equal([6, 4, 2, 1], season.Schedule.Where(game => game.SeasonType == SeasonType.POST).CountBy(game => game.Week).Select(week => week.Value));
        IReadOnlyList<StandingsRow> table = season.Standings(SeasonType.REG);
        Assert.All(table, row => Assert.Equal(17, row.Wins + row.Losses + row.Ties));
        Assert.Equal(table.Sum(row => row.Wins), table.Sum(row => row.Losses));
        Assert.Equal(table.Sum(row => row.HomeWins), table.Sum(row => row.AwayLosses));
        Assert.Distinct(season.News.Select(news => news.NewsId));
        Assert.Contains(season.News, news => news.Title.Contains("game in a row for", StringComparison.Ordinal));
        Assert.Distinct(season.Statuses.Select(status => status.ZarnId));

        Season next = new(_world, 2025, Seed, season.Table);
        Assert.True(next.Revision > season.Revision && season.Revision > firstRevision);
        Assert.True(next.Schedule[0].DateTimeUTC > season.Schedule[^1].DateTimeUTC);
        foreach (NewsItem news in season.News.Take(60))
            output.WriteLine($"{news.Team} {news.Title} | {news.Content}");
        foreach (StandingsRow row in table)
            output.WriteLine($"{row.Team} {row.Wins}-{row.Losses}-{row.Ties}");
    }

    [Theory]
    [InlineData(SeasonType.REG, 11, 10, "placed on injured reserve")]
    [InlineData(SeasonType.REG, 17, 10, "out for the season")]
    [InlineData(SeasonType.POST, 2, 2, "out for the season")]
    [InlineData(SeasonType.POST, 3, 1, "to miss the next game")]
    public void News_of_an_injury_name_no_more_games_than_there_are(SeasonType type, int week, int games, string told)
    {
        ScheduleGame game = new Season(_world, 2025, Seed).Schedule[0] with { SeasonType = type, Week = week };
        Athlete hurt = _world.Squad(game.HomeTeam).First();
        Assert.Equal($"{hurt.LastName} {told}", new AthleteStories(_world, new Records()).Absence(new Injury(hurt, games), game).Title);
    }

    [Fact]
    public void A_league_that_restarts_goes_on_with_the_same_game()
    {
        Season season = new(_world, 2024, Seed), restarted = new(_world, 2024, Seed);
        DateTime week = season.Schedule.First(game => game is { SeasonType: SeasonType.REG, Week: 2 }).DateTimeUTC;
        season.FinishUntil(week);
        restarted.FinishUntil(week);

        string next = season.Schedule.First(game => !game.IsClosed).GameKey;
        foreach (string key in new[] { next, season.Schedule[0].GameKey })
            Assert.Equal(season.Begin(key).Plays.Select(play => play.Description), restarted.Begin(key).Plays.Select(play => play.Description));
        Assert.Equal(ScheduleGame.InProgress, season.Game(next).Status);
        Assert.True(season.Schedule[0].IsClosed);
        Assert.Equal(season.News, restarted.News);
        Assert.Equal(season.Statuses, restarted.Statuses);
    }

    [Fact]
    public void Projections_rank_everybody_who_plays()
    {
        Season season = new(_world, 2024, Seed);
        IReadOnlyList<Projection> projections = season.Projections(SeasonType.REG, 1);

        Assert.Equal(32 * 14, projections.Count);
        foreach (IGrouping<string, Projection> position in projections.GroupBy(one => one.Position))
        {
            Assert.Equal(1, position.First().FantasyPointRanking);
            Assert.Equal(position.OrderByDescending(one => one.FantasyPointsPPR).Select(one => one.FantasyPointsPPR), position.Select(one => one.FantasyPointsPPR));
            output.WriteLine($"{position.Key} {string.Join(' ', position.Select(one => one.FantasyPointsPPR))}");
        }
    }
}

using Zarn.Events;
using Zarn.Game.Tests.SportsData;
using Zarn.GameCenter.Games;
using Zarn.SportsData;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Schedules;

namespace Zarn.Game.Tests.GameCenter;

public sealed class GamesTests
{
    [Fact]
    public async Task Whoever_looks_at_the_running_games_sees_them_all_go_on()
    {
        await using LivePlay play = await LivePlay.Start();
        DateTime kickoff = play.Now.AddHours(-1);
        GameplayScheduleManager.Take([Game("1", kickoff), Game("2", kickoff), Game("3", kickoff)]);
        foreach (string key in new[] { "1", "2" })
            GameplayScheduleManager.UpdateClientGameplayScheduleStatus(new GameStatus { Id = key, Status = Status.Started });
        ZarnEvent one = About("1"), all = About("1", "2", "3"), other = About("2");
        RunningGames games = new(new Contests(one, all, other), play.Live);
        int told = 0;
        void Look() => told++;

        games.Changed += Look;
        Assert.Equal([play.PlaysOf(all.Id)], WatchedIn(play));
        Assert.Equal([0, 0], games.Value.Select(game => game.LastPlay.Play.HomeScore));

        for (uint id = 1; id <= 3; id++)
            play.Publish(play.PlaysOf(all.Id), new EventPlayData { GameId = new("2"), Play = new() { PlayId = id, PlaySeq = id, HomeScore = (int)id } });
        play.Until(() => told > 0 && games.Value[1].LastPlay.Play.HomeScore == 3);

        games.Changed -= Look;
        Assert.Empty(WatchedIn(play));
    }

    [Fact]
    public void A_week_has_its_games_by_day_and_none_of_another_part_of_the_season()
    {
        DateTime sunday = new(2026, 10, 18, 17, 0, 0, DateTimeKind.Utc);
        GamesOfWeek week = GamesOfWeek.Of(
            new WeekInfosBase { SeasonYear = 2026, Season = Season.REG, Week = 6 },
            [
                In("late", sunday.AddHours(3)), In("monday", sunday.AddDays(1)), In("early", sunday),
                In("over", sunday.AddDays(-3), ScheduleStatus.Ended), In("running", sunday, ScheduleStatus.Live),
                In("preseason", sunday, season: Season.PRE), In("next week", sunday, week: 7),
            ]);

        Assert.Equal([["early", "late"], ["monday"]], week.Upcoming.Select(day => day.Select(game => game.GameKey.Value)));
        Assert.Equal(["over"], week.Completed.Select(game => game.GameKey.Value));
    }

    private static ZarnEvent About(params string[] games) => new() { Id = Guid.NewGuid(), Games = [.. games.Select(key => new ZarnGame(new GameId(key)))] };

    private static Schedule Game(string key, DateTime kickoff, Season season = Season.REG, int week = 6) =>
        new() { GameKey = new GameId(key), DateTimeUTC = kickoff, Season = 2026, SeasonType = season, Week = week };

    private static GameplaySchedule In(string key, DateTime kickoff, ScheduleStatus status = ScheduleStatus.Upcoming, Season season = Season.REG, int week = 6) =>
        new(Game(key, kickoff, season, week), status);

    private static IEnumerable<string> WatchedIn(LivePlay play) => play.Live.Subjects.Where(subject => subject.Contains("events.plays", StringComparison.Ordinal));
}

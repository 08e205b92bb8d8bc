/*
 * Checks how a schedule is turned into the running games, which follow published plays while
 * someone listens, and into the games of one week. The helpers build events and schedule entries
 * with just the fields that the selection depends on.
 */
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
    public void All_running_games_are_updated_while_they_are_shown()
    {
        using LivePlay play = new();
        DateTime kickoff = play.Now.AddHours(-1);
        GameplayScheduleManager season = new();
        // Game 3 isn't live, so only two games are expected below although one event lists all
        // three.
        foreach ((string key, ScheduleStatus status) in new[] { ("1", ScheduleStatus.Live), ("2", ScheduleStatus.Live), ("3", ScheduleStatus.Unknown) })
            season.Add(Game(key, kickoff), status);
        ZarnEvent one = About("1"), all = About("1", "2", "3"), other = About("2");
        RunningGames games = new(new Contests(one, all, other), play.Live, season);
        int told = 0;
        void Look() => told++;

        games.Changed += Look;
        // Adding the handler starts the watching. The three events overlap, and the one that lists
        // every game is enough, so a single subject is expected instead of three.
        Assert.Equal([play.PlaysOf(all.Id)], WatchedIn(play));
        Assert.Equal([0, 0], games.Value.Select(game => game.LastPlay.Play.HomeScore));

        for (uint id = 1; id <= 3; id++)
            play.Publish(play.PlaysOf(all.Id), new EventPlayData { GameId = new("2"), Play = new() { PlayId = id, PlaySeq = id, HomeScore = (int)id } });
        // The last of the three plays brings the score to 3. Game 2 is at index 1, and at least
        // one call of the handler is required, not one per play.
        play.Until(() => told > 0 && games.Value[1].LastPlay.Play.HomeScore == 3);

        // Look converts to an equal delegate both times, so this removes the only handler, and the
        // watching has to end with it.
        games.Changed -= Look;
        Assert.Empty(WatchedIn(play));
    }

    [Fact]
    public void A_week_has_its_games_by_day_and_none_of_another_part_of_the_season()
    {
        DateTime sunday = new(2026, 10, 18, 17, 0, 0, DateTimeKind.Utc);
        GameplayScheduleManager all = new();
        // The games are added out of order, so the expected early, late, monday comes from sorting
        // and not from insertion.
        foreach ((string key, DateTime kickoff) in new[] { ("late", sunday.AddHours(3)), ("monday", sunday.AddDays(1)), ("early", sunday) })
            all.Add(Game(key, kickoff), ScheduleStatus.Upcoming);
        all.Add(Game("over", sunday.AddDays(-3)), ScheduleStatus.Ended);
        // A live game is neither upcoming nor completed and must be missing from both lists.
        all.Add(Game("running", sunday), ScheduleStatus.Live);
        all.Add(Game("preseason", sunday, season: Season.PRE), ScheduleStatus.Upcoming);
        all.Add(Game("next week", sunday, week: 7), ScheduleStatus.Upcoming);
        GamesOfWeek week = GamesOfWeek.Of(new WeekInfosBase { SeasonYear = 2026, Season = Season.REG, Week = 6 }, all);

        Assert.Equal([["early", "late"], ["monday"]], week.Upcoming.Select(day => day.Select(game => game.GameKey.Value)));
        Assert.Equal(["over"], week.Completed.Select(game => game.GameKey.Value));
    }

    private static ZarnEvent About(params string[] games) => new() { Id = Guid.NewGuid(), Games = [.. games.Select(key => new ZarnGame(new GameId(key)))] };

    private static Schedule Game(string key, DateTime kickoff, Season season = Season.REG, int week = 6) =>
        new() { GameKey = new GameId(key), DateTimeUTC = kickoff, Season = 2026, SeasonType = season, Week = week };

    private static IEnumerable<string> WatchedIn(LivePlay play) => play.Live.Subjects.Where(subject => subject.Contains("events.plays", StringComparison.Ordinal));
}

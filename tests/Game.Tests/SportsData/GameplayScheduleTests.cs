/*
 * Checks how the client settles the status of scheduled games from three sources: the schedule
 * itself, status requests to the league, and live plays. Both tests put schedules in by hand with
 * Take, then move the LivePlay clock until an answer or a play has come through. The league's
 * replies are set by address, and an address without a reply counts as a failed request. StatusOf
 * reads the result back for one game key.
 */
using Zarn.SportsData;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Schedules;

namespace Zarn.Game.Tests.SportsData;

public sealed class GameplayScheduleTests
{
    [Fact]
    public void The_statuses_of_games_are_requested_until_the_league_knows_them()
    {
        using LivePlay play = new();
        SportManager season = play.Online.Get<SportManager>();
        // "next" starts in an hour and is Upcoming, and "final" is Ended by its text. The other
        // two have kicked off without an end in the schedule, and even "InProgress" is not enough
        // for Live, so both stay Unknown until the league answers.
        season.Games.Take([Game("next", 1), Game("final", -5, "Final"), Game("late", -5, "Scheduled"), Game("now", -1, "InProgress")]);
        season.AskForStatuses();
        Assert.Equal(
            [ScheduleStatus.Upcoming, ScheduleStatus.Ended, ScheduleStatus.Unknown, ScheduleStatus.Unknown],
            season.Games.GameplayScheduleDictionary.Values.Select(game => game.Status));

        // The first requests fail.
        DateTime began = play.Now;
        play.Until(() => play.Now - began > TimeSpan.FromSeconds(3));
        Assert.False(season.Games.AreGameplaySchedulesStatusReady);
        // The address names only the two unknown games, with their comma escaped. A status may
        // come as a number or a name: here 2 is read as Ended and "Started" as Live. The id "?"
        // belongs to no game and must do no harm.
        play.League.Answers["gamestatus/player/games?ids=late%2Cnow"] = () => """{"GameStatus":[{"Id":"late","Status":2},{"Id":"now","Status":"Started"},{"Id":"?","Status":1}]}""";
        play.Until(() => season.Games.AreGameplaySchedulesStatusReady);

        Assert.Equal((ScheduleStatus.Ended, ScheduleStatus.Live), (StatusOf(season.Games, "late"), StatusOf(season.Games, "now")));

        // Without a subscription to the game's plays, only this request tells its end.
        play.League.Answers["gamestatus/player/games?ids=now"] = () => """{"GameStatus":[{"Id":"now","Status":"Ended"}]}""";
        // With "late" settled, the next request asks for "now" alone, so the earlier answer no
        // longer fits its address.
        play.Pass(TimeSpan.FromMinutes(1));
        play.Until(() => StatusOf(season.Games, "now") == ScheduleStatus.Ended);

        play.ChangePlayer();
        Assert.Empty(play.Online.Get<SportManager>().Games.GameplayScheduleDictionary);

        Schedule Game(string key, int hoursFromNow, string status = "Scheduled") =>
            new() { GameKey = new GameId(key), DateTimeUTC = play.Now.AddHours(hoursFromNow), Status = status, HomeTeam = TeamId.GB, AwayTeam = TeamId.CHI };
    }

    [Fact]
    public void The_last_play_ends_the_game()
    {
        using LivePlay play = new();
        Guid contest = Guid.NewGuid();
        GameplayScheduleManager season = play.Online.Get<SportManager>().Games;
        season.Take([new Schedule { GameKey = new GameId("1"), DateTimeUTC = play.Now.AddHours(-1) }]);
        season.UpdateClientGameplayScheduleStatus(new GameStatus { Id = "1", Status = Status.Started });
        season.RefreshGameplayScheduleStatus();
        Assert.Equal(ScheduleStatus.Live, StatusOf(season, "1"));

        play.Live.SubscribeEvent(contest);
        play.Publish(play.PlaysOf(contest), new EventPlayData { GameId = new GameId("1"), Play = new() { PlayId = 9, PlayType = KtzPlayType.EndGame } });
        // The play travels over a real socket, so a refresh before it is stored would still find
        // the game Live.
        play.Until(() => play.Live.GetLastPlayForGame(new GameId("1")) is not null);
        season.RefreshGameplayScheduleStatus();

        Assert.Equal(ScheduleStatus.Ended, StatusOf(season, "1"));
    }

    private static ScheduleStatus StatusOf(GameplayScheduleManager season, string key) => season.GetGameplayScheduleForGameId(new GameId(key))!.Status;
}

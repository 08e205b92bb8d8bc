using Zarn.Events;
using Zarn.Events.Configuration;
using Zarn.GameCenter;
using Zarn.GameCenter.Result;
using Zarn.SportsData;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Schedules;
using Zarn.SportsData.Scores;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>A game with prepared plays, as in a lesson, while the league's season goes on.</summary>
public sealed class ScriptedGameTests
{
    [Fact]
    public void A_scripted_game_is_watched_to_its_end_without_changing_the_season()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        GameplayScheduleManager season = Playthrough.Universe.Sports.Season.Games;
        GameplaySchedule real = play.NextEvent(ahead: TimeSpan.FromMinutes(2)).ScheduleList[0];
        GameExample example = GameExample.SecondQuarter();
        // The game has the id of the season's next game, but is a final.
        Schedule told = example.Game.Schedule;
        (told.GameKey, told.SeasonType) = (real.GameKey, Season.POST);
        example.Event.Games[0] = new ZarnGame(real.GameKey);
        GameplaySchedule scripted = example.Services.Games.Add(told, ScheduleStatus.Live);
        example.Event.Lineup = example.Event.Lineup! with { CoachBoosters = [new CoachBoosterActivation { GameId = real.GameKey, StartDate = DateTime.UnixEpoch, Duration = 600 }] };
        example.CoachBoosters.Add(new CoachBoosterScores { GameId = real.GameKey, StopQuarter = "OT", StopRemainingSeconds = 800 });
        GameCenterServices services = example.Services;
        EventConfig rules = new() { CoachBooster = new CoachBoosterConfig { Value = 0.25f, Duration = 600, NumberOfActivation = 3 } };

        Pages.Open(new GameCenterPage(example.Event, services with { Events = services.Events with { Config = new Live<EventConfig>(rules) } }));
        play.Reaches<GameCenterPage>();
        example.Happen(new PlayData { PlayType = KtzPlayType.Timeout, Quarter = 4, Team = TeamId.GB, Opponent = TeamId.NYJ });
        // The boost lasts for 7:05 of the last quarter and 1:40 of the overtime, which is a whole quarter long after the regular season.
        play.Sees("8:45");

        example.Happen(new PlayData { PlayType = KtzPlayType.EndGame, Quarter = 5, Team = TeamId.GB, Opponent = TeamId.NYJ });
        play.Reaches<ResultPage>();
        play.Sees("86.40");

        Assert.Equal(ScheduleStatus.Ended, scripted.Status);
        Assert.Equal((real, ScheduleStatus.Upcoming), (season.GetGameplayScheduleForGameId(real.GameKey), real.Status));
        Assert.Null(Playthrough.Universe.Sports.Live.GetLastPlayForGame(real.GameKey));
    }
}

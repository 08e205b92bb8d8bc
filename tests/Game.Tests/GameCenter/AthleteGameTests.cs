using Zarn.GameCenter.Field;
using Zarn.GameCenter.Lineup;
using Zarn.SportsData;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Schedules;
using Zarn.UI.Football;

namespace Zarn.Game.Tests.GameCenter;

public sealed class AthleteGameTests
{
    /// <summary>The league tells the end of the game a little later, and an overtime only with its kick-off.</summary>
    [Theory]
    [InlineData(20, 17, false)]
    [InlineData(17, 17, true)]
    public void After_the_last_quarter_only_a_tie_goes_on(int home, int away, bool goesOn)
    {
        GameplaySchedule schedule = new(new Schedule { GameKey = new("1"), HomeTeam = TeamId.GB, AwayTeam = TeamId.NYJ }, ScheduleStatus.Live);
        EventPlayData end = new()
        {
            GameId = schedule.GameKey,
            Play = new() { PlayType = KtzPlayType.EndQuarter, Quarter = 4, Team = TeamId.GB, Opponent = TeamId.NYJ, YardLine = 35, YardsToEndZone = 65, HomeScore = home, AwayScore = away, HomeTimeouts = 1, AwayTimeouts = 2 },
        };
        AthleteGame game = new(schedule, TeamId.NYJ, [end]);
        GameStanding standing = GameStandings.Of(end, TeamId.GB);

        Assert.Equal((goesOn, goesOn), (game.IsHisTurn, game.IsRunning));
        Assert.Equal((1, 2), (standing.Home.TimeOuts, standing.Road.TimeOuts));
    }
}

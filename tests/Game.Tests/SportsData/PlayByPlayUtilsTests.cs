/*
 * Checks the arithmetic that derives the next situation from a play: down, yards to go, team with
 * the ball, yard line and half of the field. The plays are built in memory, mostly with GB
 * attacking and CHI defending. A yard line runs from 0 to 50 within the half of its territory, so
 * a ball that crosses midfield is counted back from 100.
 */
using Zarn.SportsData;
using Zarn.SportsData.Plays;

namespace Zarn.Game.Tests.SportsData;

public sealed class PlayByPlayUtilsTests
{
    /// <summary>
    /// A loss adds to the distance: 10 to go and -7 gained leave 17. Gaining the full distance
    /// gives a first down with 10 to go, even on fourth down, while a fourth down that falls short
    /// hands the ball to CHI. A play without a down also leads to first and 10.
    /// </summary>
    [Theory]
    [InlineData(1, 10, 0, 2, 10, TeamId.GB)]
    [InlineData(2, 10, -7, 3, 17, TeamId.GB)]
    [InlineData(3, 4, 3, 4, 1, TeamId.GB)]
    [InlineData(3, 4, 4, 1, 10, TeamId.GB)]
    [InlineData(4, 4, 3, 1, 10, TeamId.CHI)]
    [InlineData(4, 4, -5, 1, 10, TeamId.CHI)]
    [InlineData(4, 1, 1, 1, 10, TeamId.GB)]
    [InlineData(0, 0, 0, 1, 10, TeamId.GB)]
    public void The_next_down_follows_from_the_yards(int down, int distance, int gained, int nextDown, int toGo, TeamId ball)
    {
        EventPlayData play = new() { Play = new() { Team = TeamId.GB, Opponent = TeamId.CHI, Down = down, Distance = distance, YardsGained = gained } };

        Assert.Equal(
            (nextDown, toGo, ball),
            (PlayByPlayUtils.GetNextDown(play), PlayByPlayUtils.NextYardToDo(play), PlayByPlayUtils.GetNextTeamBall(play)));
    }

    /// <summary>
    /// GB gains towards CHI's end zone: from its own 30, 25 yards reach 55, which is CHI's 45. From
    /// CHI's 20, a loss of 35 also ends at 55, but in GB's half. Midfield itself belongs to no
    /// zone, hence the empty name.
    /// </summary>
    [Theory]
    [InlineData(30, TeamId.GB, 15, 45, "GB")]
    [InlineData(30, TeamId.GB, 25, 45, "CHI")]
    [InlineData(30, TeamId.GB, 20, 50, "")]
    [InlineData(20, TeamId.CHI, -35, 45, "GB")]
    [InlineData(20, TeamId.CHI, 20, 0, "CHI")]
    [InlineData(50, TeamId.None, 4, 46, "CHI")]
    [InlineData(50, TeamId.None, -4, 46, "GB")]
    public void The_ball_moves_over_midfield_into_the_other_half(int yardLine, TeamId territory, int gained, int nextLine, string zone)
    {
        EventPlayData play = new()
        {
            Play = new() { Team = TeamId.GB, Opponent = TeamId.CHI, YardLine = yardLine, YardLineTerritory = territory, YardsGained = gained },
        };

        int line = PlayByPlayUtils.GetNextStartLine(play);

        Assert.Equal((nextLine, zone), (line, PlayByPlayUtils.GetNextZone(line, play)));
    }

    [Fact]
    public void A_play_knows_its_yard_line_and_whether_it_is_in_the_red_zone()
    {
        EventPlayData play = new() { Play = new() { Team = TeamId.GB, Opponent = TeamId.CHI, YardLine = 30, YardLineTerritory = TeamId.CHI, Quarter = 4 } };
        Assert.Equal("CHI30", play.GetMatchPosition());
        Assert.Equal((true, false), (play.IsRedZonePlay(TeamId.GB), play.IsRedZonePlay(TeamId.CHI)));
        play.Play.YardLine = 31;
        Assert.False(play.IsRedZonePlay(TeamId.GB));
        Assert.Equal((45, 40), (PlayByPlayUtils.ComputeNextStartLine(45, 10), PlayByPlayUtils.ComputeNextStartLine(30, 10)));
        Assert.Equal((69, 31), (PlayByPlayUtils.GetReturnTouchdownYardsForCurve(play, TeamId.CHI, 31), PlayByPlayUtils.GetReturnTouchdownYardsForCurve(play, TeamId.GB, 31)));
    }

    [Fact]
    public void Only_the_first_line_makes_a_two_point_conversion()
    {
        // A failed attempt still counts as a conversion.
        Assert.True(PlayByPlayUtils.IsTwoPointConversion(Play(StatType.TwoExtraPointsReceptionFailed)));
        Assert.False(PlayByPlayUtils.IsTwoPointConversion(Play(StatType.RushingYards, StatType.TwoExtraPointsRush)));
        Assert.False(PlayByPlayUtils.IsTwoPointConversion(new EventPlayData()));

        static EventPlayData Play(params StatType[] lines) =>
            new() { Play = PlayDataTests.Play(KtzPlayType.Try, KtzPlaySubType.TryRush, lines) };
    }
}

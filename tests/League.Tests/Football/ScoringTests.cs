using Zarn.League.Football;

namespace Zarn.League.Tests.Football;

public sealed class ScoringTests
{
    private static readonly Guid _athlete = Guid.NewGuid();

    public static TheoryData<StatType, int, string, double> Table => new()
    {
        { StatType.PassingYards, 25, "Passing Yards", 1 },
        { StatType.PassingYardsTD, 25, "Passing Yards|Passing Touchdown", 5 },
        { StatType.PassingInterception, 0, "Interception", -1 },
        { StatType.RushingYards, -3, "Rushing Yards", -0.3 },
        { StatType.RushingYardsTD, 1, "Rushing Yards|Rushing Touchdown", 6.1 },
        { StatType.ReceivingYards, 0, "Receptions", 1 },
        { StatType.ReceivingYardsTD, 30, "Receiving Yards|Receptions|Receiving Touchdowns", 10 },
        { StatType.TwoExtraPointsReception, 0, "Two points conversion", 2 },
        { StatType.FumbleLostPossession, 0, "Fumble Lost", -2 },
        { StatType.OwnRecoveringBallTD, 9, "Fumble Return Touchdown", 6 },
        { StatType.OpponentRecoveringBallTD, 9, "", 0 },
        { StatType.KickoffReturnYardsTD, 95, "Field Goal Return Touchdowns", 6 },
        { StatType.FieldGoalYards, 19, "Field Goal Made 0-19", 3 },
        { StatType.FieldGoalYards, 20, "Field Goal Made 19-29", 3 },
        { StatType.FieldGoalYards, 39, "Field Goal Made 29-39", 3 },
        { StatType.FieldGoalYards, 40, "Field Goal Made 39-49", 4 },
        { StatType.FieldGoalYards, 50, "Field Goal Made >49", 5 },
        { StatType.FieldGoalBlockedYards, 33, "Field Goal Missed", -2 },
        { StatType.ExtraPoint, 0, "Extra Point Made", 1 },
        { StatType.ExtraPointBlocked, 0, "Extra Point Missed", -2 },
        { StatType.ReceivingTarget, 0, "", 0 },
    };

    [Theory]
    [MemberData(nameof(Table))]
    public void Points_follow_from_the_lines_of_a_play(StatType type, int yards, string actions, double points)
    {
        Play play = new() { PlayStats = [new(type, "DAL", _athlete, "7", "A.Body", yards)] };
        IReadOnlyList<ScoredAction> scored = Scoring.Score(play);

        Assert.Equal(actions, string.Join('|', scored.Select(one => one.Rule.Action)));
        Assert.Equal(points, scored.Sum(one => one.FantasyPoints), 9);
    }

    [Fact]
    public void Yards_of_one_kind_come_in_one_entry()
    {
        PlayStat line = new(StatType.RushingYards, "DAL", _athlete, "7", "A.Body", 4);
        ScoredAction scored = Assert.Single(Scoring.Score(new Play { PlayStats = [line, line with { Type = StatType.RushingYardsNoRush }] }));
        Assert.Equal(8, scored.Quantity);
    }
}

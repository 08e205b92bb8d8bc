using Zarn.League.Football;

namespace Zarn.League.Tests.Football;

public class ScoringTests
{
    private static readonly Guid _athlete = Guid.NewGuid();

    public static TheoryData<StatType, int, string, double> Table => new()
    {
        { StatType.Pass, 25, "Passing Yards", 1 },
        { StatType.PassTouchdown, 25, "Passing Yards|Passing Touchdown", 5 },
        { StatType.InterceptionThrown, 0, "Interception", -1 },
        { StatType.Rush, -3, "Rushing Yards", -0.3 },
        { StatType.RushTouchdown, 1, "Rushing Yards|Rushing Touchdown", 6.1 },
        { StatType.Catch, 0, "Receptions", 1 },
        { StatType.CatchTouchdown, 30, "Receiving Yards|Receptions|Receiving Touchdowns", 10 },
        { StatType.TwoPointCatchGood, 0, "Two points conversion", 2 },
        { StatType.FumbleLost, 0, "Fumble Lost", -2 },
        { StatType.OwnRecoveryTouchdown, 9, "Fumble Return Touchdown", 6 },
        { StatType.OpponentRecoveryTouchdown, 9, "", 0 },
        { StatType.KickoffReturnTouchdown, 95, "Field Goal Return Touchdowns", 6 },
        { StatType.FieldGoalGood, 19, "Field Goal Made 0-19", 3 },
        { StatType.FieldGoalGood, 20, "Field Goal Made 19-29", 3 },
        { StatType.FieldGoalGood, 39, "Field Goal Made 29-39", 3 },
        { StatType.FieldGoalGood, 40, "Field Goal Made 39-49", 4 },
        { StatType.FieldGoalGood, 50, "Field Goal Made >49", 5 },
        { StatType.FieldGoalBlocked, 33, "Field Goal Missed", -2 },
        { StatType.ExtraPointGood, 0, "Extra Point Made", 1 },
        { StatType.ExtraPointBlocked, 0, "Extra Point Missed", -2 },
        { StatType.Target, 0, "", 0 },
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
        PlayStat line = new(StatType.Rush, "DAL", _athlete, "7", "A.Body", 4);
        ScoredAction scored = Assert.Single(Scoring.Score(new Play { PlayStats = [line, line with { Type = StatType.RushWithoutAttempt }] }));
        Assert.Equal(8, scored.Quantity);
    }
}

using Zarn.Core.Json;
using Zarn.SportsData.Scores;

namespace Zarn.Game.Tests.SportsData;

public sealed class DeckScoresTests
{
    [Fact]
    public void Live_scores_add_up_to_a_history()
    {
        EventDeckScoreData first = Score((1, 5, [(1, "Rushing Yards", 2), (1, "Rushing Touchdown", 3)]), (2, 1, [(1, "Reception", 1)]));
        DeckScores scores = new(first);
        scores.Merge(Score((1, 15, [(1, "Rushing Yards", 4), (2, "Rushing Yards", 8)]), (3, 0, [])));

        Assert.Equal([1, 2, 3], scores.History.CardScores.Select(card => card.HashCode));
        Assert.Equal([15f, 1, 0], scores.History.CardScores.Select(card => card.TotalScore));
        Assert.Equal(
            [(1u, "Rushing Yards", 4f), (1u, "Rushing Touchdown", 3f), (2u, "Rushing Yards", 8f)],
            scores.History.CardScores[0].StatsScores.Select(line => (line.PlayId, line.Action, line.TotalScore)));
        // Who compares the new score with the last one must find that unchanged.
        Assert.Equal(5, first.CardScores[0].TotalScore);
        Assert.Equal(2, first.CardScores[0].StatsScores.Count);
    }

    [Fact]
    public void A_corrected_play_takes_its_points_back()
    {
        DeckScores scores = new(Score((1, 10, [(1, "Rushing Yards", 4), (2, "Rushing Touchdown", 6)])));

        scores.Merge(Score((1, 4, [(1, "Rushing Yards", 4)])));

        Assert.Equal("Rushing Yards", Assert.Single(scores.History.CardScores[0].StatsScores).Action);
    }

    [Fact]
    public void Who_has_come_onto_the_field_isnt_on_the_bench_too_when_an_older_score_comes_late()
    {
        DeckScores scores = new(Score((1, 5, []), (2, 0, [])));
        EventDeckScoreData late = Score((1, 5, []));
        late.BenchScore.CardScores = [new CardScore { HashCode = 2 }, new CardScore { HashCode = 3 }];
        scores.Merge(late);

        DeckScoreHistory whole = new(scores.Latest, scores.History);
        Assert.Equal([1, 2], whole.CardScores.Select(static card => card.HashCode));
        Assert.Equal(3, Assert.Single(whole.BenchScore.CardScores).HashCode);
    }

    [Fact]
    public void A_score_of_the_league_is_read_with_all_it_holds()
    {
        DeckScoreHistory score = JsonHelper.ParseJson<DeckScoreHistory>("""
            {"EventId":"867532f7-4028-4931-8cf3-cdf53ab90ace","Position":3,"TotalScore":12.5,
             "CardScores":[{"HashCode":-7,"StatsScores":[{"PlayId":4,"GameId":12,"Action":"Field Goal Made 0-19","ActionQuantity":"-3.2","ActionValue":21}]}],
             "ModifierScores":[{"StopQuarter":"OT2","StopRemainingSeconds":30,"StartTime":60,"ModifierHashCode":9,"Action":"Reception"}]}
            """)!;

        StatsScores line = score.CardScores[0].StatsScores[0];
        Assert.Equal(("12", "-3", ScoreAction.FtueFieldGoalMade), (line.GameId.Value, line.GetBasicScoreInformation(), line.ActionValue));
        Assert.Equal((ScoreAction.Reception, 1), (score.ModifierScores[0].Action, score.ModifierScores[0].StartDate.Minute));
        Assert.Empty(score.BenchScore.CardScores);
    }

    private static EventDeckScoreData Score(params (int Card, float Total, (uint Play, string Action, float Points)[] Lines)[] cards) => new()
    {
        CardScores = [.. cards.Select(card => new CardScore
        {
            HashCode = card.Card,
            TotalScore = card.Total,
            StatsScores = [.. card.Lines.Select(line => new StatsScores { PlayId = line.Play, Action = line.Action, FantasyPoints = line.Points })],
        })],
    };
}

/*
 * Checks how DeckScoreBook merges scores into one history per event, and how scores are read from
 * JSON. Most merging tests build scores with Score and pass them to AddUp, which numbers them in
 * the order given. The test of the arrival order gives the numbers itself, as there they must
 * differ from the order of adding.
 */
using Zarn.Core.Json;
using Zarn.SportsData.Scores;

namespace Zarn.Game.Tests.SportsData;

public sealed class DeckScoresTests
{
    [Fact]
    public void Live_scores_add_up_to_a_history()
    {
        EventDeckScoreData first = Score((1, 5, [(1, "Rushing Yards", 2), (1, "Rushing Touchdown", 3)]), (2, 1, [(1, "Reception", 1)]));
        // Card 1 is told again with a total of 15, but its lines give just 4 + 8 = 12. The
        // touchdown's 3 from the first score fills the gap, so that line is expected to stay.
        DeckScoreHistory whole = AddUp(first, Score((1, 15, [(1, "Rushing Yards", 4), (2, "Rushing Yards", 8)]), (3, 0, [])));

        Assert.Equal([1, 2, 3], whole.CardScores.Select(card => card.HashCode));
        // Totals are replaced, not summed: card 1 has 15, not 5 + 15.
        Assert.Equal([15f, 1, 0], whole.CardScores.Select(card => card.TotalScore));
        Assert.Equal(
            [(1u, "Rushing Yards", 4f), (1u, "Rushing Touchdown", 3f), (2u, "Rushing Yards", 8f)],
            whole.CardScores[0].StatsScores.Select(line => (line.PlayId, line.Action, line.TotalScore)));
        // The earlier score must not change, as screens compare it with the new one.
        Assert.Equal(5, first.CardScores[0].TotalScore);
        Assert.Equal(2, first.CardScores[0].StatsScores.Count);
    }

    [Theory]
    [InlineData("FieldGoalMade_0_19", 14)]
    [InlineData("FieldGoalMade_50_plus", 18)]
    public void A_field_goal_may_be_named_by_its_distance(string action, int number) =>
        Assert.Equal((ScoreAction)number, JsonHelper.ParseJson<StatsScores>($$"""{"ActionValue":"{{action}}"}""")!.ActionValue);

    [Fact]
    public void A_corrected_play_takes_its_points_back()
    {
        // Here the new line's 4 points already make up the new total of 4, so the touchdown's 6
        // must go. Compare the test above, where an old line is kept.
        DeckScoreHistory whole = AddUp(Score((1, 10, [(1, "Rushing Yards", 4), (2, "Rushing Touchdown", 6)])), Score((1, 4, [(1, "Rushing Yards", 4)])));

        Assert.Equal("Rushing Yards", Assert.Single(whole.CardScores[0].StatsScores).Action);
    }

    [Fact]
    public void A_late_older_score_does_not_put_a_card_on_the_field_back_on_the_bench()
    {
        EventDeckScoreData late = Score((1, 5, []));
        // Card 2 is already among the scored cards, so it must not return to the bench; card 3 is
        // known from nowhere else and stays there.
        late.BenchScore.CardScores = [new CardScore { HashCode = 2 }, new CardScore { HashCode = 3 }];

        DeckScoreHistory whole = AddUp(Score((1, 5, []), (2, 0, [])), late);
        Assert.Equal([1, 2], whole.CardScores.Select(static card => card.HashCode));
        Assert.Equal(3, Assert.Single(whole.BenchScore.CardScores).HashCode);
    }

    [Fact]
    public void The_newest_score_stays_in_whatever_order_they_arrive()
    {
        int[] numbers = [1, 2, 3, 4];
        // Of the 4 × 4 × 4 × 4 = 256 combinations, those without a repeated number remain: the 24
        // orders of 1 to 4.
        int[][] orders = [.. numbers.SelectMany(a => numbers.SelectMany(b => numbers.SelectMany(c => numbers.Select(d => (int[])[a, b, c, d])))).Where(static order => order.Distinct().Count() == order.Length)];
        // Each of them comes live once, and once as an answer.
        for (int live = 0; live < 1 << numbers.Length; live++)
        {
            // The bits of live say which scores come live: 5 is binary 0101, so 1 and 3 come live,
            // 2 and 4 as answers. With 16 such values, each order is tried in each mix.
            foreach (int[] order in orders)
            {
                DeckScoreBook book = new();
                foreach (int number in order)
                {
                    if ((live & 1 << (number - 1)) != 0)
                        book.Add(new EventDeckScoreData { TotalScore = number }, number);
                    else
                        book.Add(new DeckScoreHistory { TotalScore = number }, number);
                }
                // Each total equals its number, so 4 is the newest score, and both ways of reading
                // the book must give it.
                Assert.Equal((4, 4), (book.GetLatest(Guid.Empty)!.TotalScore, book.Of(Guid.Empty).Value!.TotalScore));
            }
        }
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
        // The game's number 12 is read as text, the quantity "-3.2" becomes the whole number -3,
        // and an action may be given as a number.
        Assert.Equal(("12", -3L, ScoreAction.FtueFieldGoalMade), (line.GameId.Value, line.GetBasicScoreInformation(), line.ActionValue));
        // A start time of 60 is counted in seconds, which makes minute 1.
        Assert.Equal((ScoreAction.Reception, 1), (score.ModifierScores[0].Action, score.ModifierScores[0].StartDate.Minute));
        // The JSON has no bench, yet the bench is there and empty instead of null.
        Assert.Empty(score.BenchScore.CardScores);
    }

    /// <summary>
    /// Adds the scores in the order given, each with the next number of the book, so a later
    /// argument counts as newer. The result is read under the first score's event, so they must
    /// share one.
    /// </summary>
    private static DeckScoreHistory AddUp(params EventDeckScoreData[] scores)
    {
        DeckScoreBook book = new();
        foreach (EventDeckScoreData score in scores)
            book.Add(score, book.TakeNumber());
        return book.Of(scores[0].EventId).Value!;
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

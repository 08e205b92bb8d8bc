/*
 * Checks which points EarnedPoints announces when a line-up's score is told again. NewIn compares
 * with the score before, so the order of the calls matters.
 */
using Zarn.GameCenter.Lineup;
using Zarn.SportsData;
using Zarn.SportsData.Scores;

namespace Zarn.Game.Tests.GameCenter;

public sealed class EarnedPointsTests
{
    private static readonly GameId _game = new("1"), _other = new("2");

    [Fact]
    public void Only_new_or_corrected_points_are_announced_in_every_game()
    {
        EarnedPoints earned = new(Score((7, _game, 1, 4)));

        // Lines of the same card, game and play are added up: 0.5 + 6 = 6.5. Play 1 of the other
        // game is a different play.
        Assert.Equal(
            [new(7, _other, 1, 6.5f), new(8, _game, 2, 1)],
            earned.NewIn(Score((7, _game, 1, 4), (7, _other, 1, 0.5f), (7, _other, 1, 6), (8, _game, 2, 1))));
        // A correction is told with its new value, -1, not with the difference of -2. Lines that
        // vanish are not announced.
        Assert.Equal([new(8, _game, 2, -1)], earned.NewIn(Score((7, _game, 1, 4), (8, _game, 2, -1))));
        Assert.Empty(earned.NewIn(Score((8, _game, 2, -1))));
    }

    private static EventDeckScoreData Score(params (int Card, GameId Game, uint Play, float Points)[] lines) => new()
    {
        CardScores =
        [
            .. lines.GroupBy(line => line.Card).Select(card => new CardScore
            {
                HashCode = card.Key,
                StatsScores = [.. card.Select(line => new StatsScores { GameId = line.Game, PlayId = line.Play, FantasyPoints = line.Points })],
            }),
        ],
    };
}

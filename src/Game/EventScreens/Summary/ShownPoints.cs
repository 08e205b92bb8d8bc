using Zarn.SportsData.Scores;

namespace Zarn.EventScreens.Summary;

/// <summary>Rounds points to the two digits that players see, so that the rounded parts add up to the rounded sum.</summary>
internal static class ShownPoints
{
    private const int Hundred = 100;

    /// <summary>The rounded points of each card, by its hash code. Cards on the bench are included, but earn nothing.</summary>
    public static IReadOnlyDictionary<int, float> OfCards(DeckScore score)
    {
        float[] points = Split(score.TotalScore, [.. score.CardScores.Select(static card => card.TotalScore)]);
        return score.CardScores.Zip(points, static (card, earned) => (card.HashCode, Points: earned))
            .Concat(score.BenchScore.CardScores.Select(static card => (card.HashCode, Points: (float)(Round(InHundredths(card.TotalScore)) / Hundred))))
            .ToDictionary(static one => one.HashCode, static one => one.Points);
    }

    /// <summary>The rounded parts of a line-up's points: fantasy, card boosters, coach boosters, modifiers.</summary>
    public static float[] PartsOf(DeckScore score) =>
        Split(score.TotalScore, [score.FantasyPoints, score.PlayerAbilityPoints, score.BoosterPoints, score.ModifierPoints]);

    /// <summary>
    /// Rounds the parts of a sum. If they miss the rounded sum, the parts closest to their next hundredth are rounded the other way.
    /// </summary>
    public static float[] Split(float sum, IReadOnlyList<float> parts)
    {
        decimal[] exact = [.. parts.Select(InHundredths)], rounded = [.. exact.Select(Round)];
        decimal missing = Round(InHundredths(sum)) - rounded.Sum();
        // A larger difference isn't due to rounding: a part is missing in the score, so all are left as they are.
        if (Math.Abs(missing) <= parts.Count)
        {
            for (int step = Math.Sign(missing); missing != 0; missing -= step)
            {
                int nearest = Enumerable.Range(0, parts.Count).MaxBy(part => step * (exact[part] - rounded[part]));
                rounded[nearest] += step;
            }
        }
        return [.. rounded.Select(static hundredths => (float)(hundredths / Hundred))];
    }

    // Cut after the fourth digit, because single precision leaves errors behind it.
    private static decimal InHundredths(float points) => Hundred * decimal.Round((decimal)points, 4);

    private static decimal Round(decimal hundredths) => decimal.Round(hundredths, MidpointRounding.AwayFromZero);
}

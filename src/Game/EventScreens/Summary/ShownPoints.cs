using Zarn.SportsData.Scores;

namespace Zarn.EventScreens.Summary;

/// <summary>Rounds points to the two digits that players read, so that whoever adds them up gets the sum that stands there.</summary>
internal static class ShownPoints
{
    private const int Hundred = 100;

    /// <summary>What each card of a line-up has earned, by its hash code. Those on the bench are told too, but add nothing to the sum.</summary>
    public static IReadOnlyDictionary<int, float> OfCards(DeckScore score)
    {
        float[] points = Split(score.TotalScore, [.. score.CardScores.Select(static card => card.TotalScore)]);
        return score.CardScores.Zip(points, static (card, earned) => (card.HashCode, Points: earned))
            .Concat(score.BenchScore.CardScores.Select(static card => (card.HashCode, Points: (float)(Round(InHundredths(card.TotalScore)) / Hundred))))
            .ToDictionary(static one => one.HashCode, static one => one.Points);
    }

    /// <summary>What the points of a line-up come from: fantasy, card boosters, coach boosters, modifiers.</summary>
    public static float[] PartsOf(DeckScore score) =>
        Split(score.TotalScore, [score.FantasyPoints, score.PlayerAbilityPoints, score.BoosterPoints, score.ModifierPoints]);

    /// <summary>Rounds the parts of a sum. The one that is nearest to its next hundredth gives way where they would miss it.</summary>
    public static float[] Split(float sum, IReadOnlyList<float> parts)
    {
        decimal[] exact = [.. parts.Select(InHundredths)], rounded = [.. exact.Select(Round)];
        decimal missing = Round(InHundredths(sum)) - rounded.Sum();
        // More than rounding can explain isn't told yet.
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

    // Single precision has left traces behind the fourth digit.
    private static decimal InHundredths(float points) => Hundred * decimal.Round((decimal)points, 4);

    private static decimal Round(decimal hundredths) => decimal.Round(hundredths, MidpointRounding.AwayFromZero);
}

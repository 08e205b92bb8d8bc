using Zarn.SportsData;
using Zarn.SportsData.Scores;

namespace Zarn.GameCenter.Lineup;

/// <summary>What a card has earned with one play.</summary>
/// <param name="HashCode">Which card of the line-up.</param>
public readonly record struct PlayPoints(int HashCode, GameId GameId, uint PlayId, float Points);

/// <summary>
/// Finds what is new in a score. It comes a moment after its play, at times after the next one or with a play of another game, so only the
/// score itself tells which play it is about.
/// </summary>
public sealed class EarnedPoints
{
    private const float SmallestDifference = 0.005f;

    private readonly Dictionary<(int, GameId, uint), float> _points = [];

    /// <param name="known">The score as it was when the player began to look, if there was one; nothing in it is news.</param>
    public EarnedPoints(DeckScore? known)
    {
        if (known is not null)
            NewIn(known);
    }

    /// <summary>The plays that the score tells for the first time, or now counts otherwise.</summary>
    public IReadOnlyList<PlayPoints> NewIn(DeckScore score)
    {
        List<PlayPoints> news = [];
        foreach (PlayPoints play in PlaysIn(score))
        {
            (int, GameId, uint) key = (play.HashCode, play.GameId, play.PlayId);
            if (Math.Abs(_points.GetValueOrDefault(key) - play.Points) < SmallestDifference)
                continue;
            _points[key] = play.Points;
            news.Add(play);
        }
        return news;
    }

    private static IEnumerable<PlayPoints> PlaysIn(DeckScore score) =>
        from card in score.CardScores
        from play in card.StatsScores.GroupBy(line => (line.GameId, line.PlayId))
        select new PlayPoints(card.HashCode, play.Key.GameId, play.Key.PlayId, play.Sum(line => line.TotalScore));
}

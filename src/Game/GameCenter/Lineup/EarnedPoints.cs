using Zarn.SportsData;
using Zarn.SportsData.Scores;

namespace Zarn.GameCenter.Lineup;

/// <summary>The points of a card for one play.</summary>
/// <param name="HashCode">The id of the card in the line-up's scores.</param>
public readonly record struct PlayPoints(int HashCode, GameId GameId, uint PlayId, float Points);

/// <summary>
/// Finds the new plays in a score. The score arrives a moment after its play, sometimes after the next one or together with another game's play,
/// so only the score itself tells which play it is about.
/// </summary>
public sealed class EarnedPoints
{
    private const float SmallestDifference = 0.005f;

    private readonly Dictionary<(int, GameId, uint), float> _points = [];

    /// <param name="known">The score when the page was opened, if there was one. Its plays aren't new.</param>
    public EarnedPoints(DeckScore? known)
    {
        if (known is not null)
            NewIn(known);
    }

    /// <summary>The plays that are new in this score, and those whose points were corrected.</summary>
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

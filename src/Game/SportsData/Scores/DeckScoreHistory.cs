namespace Zarn.SportsData.Scores;

/// <summary>The whole score of a line-up, as asked from the league.</summary>
public sealed class DeckScoreHistory : DeckScore, IPartialDeckScoreHistory
{
    public DeckScoreHistory()
    {
    }

    /// <summary>The newest totals with everything that the line-up earned on the way.</summary>
    public DeckScoreHistory(EventDeckScoreData latest, IPartialDeckScoreHistory history)
        : base(latest)
    {
        CardScores = history.CardScores;
        ModifierScores = history.ModifierScores;
    }
}

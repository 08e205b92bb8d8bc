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
        // A score from before a swap may come after it, with somebody on the bench who plays by now.
        BenchScore = new BenchScore
        {
            TotalScore = latest.BenchScore.TotalScore,
            CardScores = [.. latest.BenchScore.CardScores.Where(card => !history.CardScores.Exists(playing => playing.HashCode == card.HashCode))],
        };
    }
}

/// <summary>Cards and modifiers alone, without the totals.</summary>
public sealed class PartialDeckScoreHistory : IPartialDeckScoreHistory
{
    public List<CardScore> CardScores { get; set; } = [];
    public List<ModifierScores> ModifierScores { get; set; } = [];
}

/// <summary>All that a line-up has earned so far, card by card.</summary>
public interface IPartialDeckScoreHistory
{
    List<CardScore> CardScores { get; }
    List<ModifierScores> ModifierScores { get; }
}

namespace Zarn.SportsData.Scores;

/// <summary>The complete score of a line-up, as the league answers a request.</summary>
public sealed class DeckScoreHistory : DeckScore, IPartialDeckScoreHistory
{
    public DeckScoreHistory()
    {
    }

    /// <summary>Puts together the newest totals and everything that the line-up has earned so far.</summary>
    public DeckScoreHistory(EventDeckScoreData latest, IPartialDeckScoreHistory history)
        : base(latest)
    {
        CardScores = history.CardScores;
        ModifierScores = history.ModifierScores;
        // A score from before a swap may arrive after it, with a card on the bench that is on the field now.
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

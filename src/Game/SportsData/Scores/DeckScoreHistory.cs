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
        // Right after a swap a late score may still have somebody on the bench who is known to play.
        BenchScore = new BenchScore
        {
            TotalScore = latest.BenchScore.TotalScore,
            CardScores = [.. latest.BenchScore.CardScores.Where(card => !history.CardScores.Exists(playing => playing.HashCode == card.HashCode))],
        };
    }
}

/// <summary>What the live scores of one event add up to.</summary>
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

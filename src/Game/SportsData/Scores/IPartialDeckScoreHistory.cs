namespace Zarn.SportsData.Scores;

/// <summary>All that a line-up has earned so far, card by card.</summary>
public interface IPartialDeckScoreHistory
{
    List<CardScore> CardScores { get; }
    List<ModifierScores> ModifierScores { get; }
}

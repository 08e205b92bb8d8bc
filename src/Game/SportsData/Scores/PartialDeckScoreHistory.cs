namespace Zarn.SportsData.Scores;

/// <summary>What the live scores of one event add up to.</summary>
public sealed class PartialDeckScoreHistory : IPartialDeckScoreHistory
{
    public List<CardScore> CardScores { get; set; } = [];
    public List<ModifierScores> ModifierScores { get; set; } = [];
}

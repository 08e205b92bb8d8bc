namespace Zarn.SportsData.Scores;

/// <summary>What the cards earn that never took the field; it doesn't count.</summary>
public sealed class BenchScore
{
    public float TotalScore { get; set; }
    public List<CardScore> CardScores { get; set; } = [];

    public CardScore? GetCardScoreForPlayer(int playerHashCode) => CardScores.Find(card => card.HashCode == playerHashCode);
}

namespace Zarn.SportsData.Scores;

/// <summary>What one card of a line-up has earned, and with what.</summary>
public sealed class CardScore
{
    public float TotalScore { get; set; }
    public float FantasyPoints { get; set; }
    public float PlayerAbilityPoints { get; set; }
    public float ModifierPoints { get; set; }
    public float BoosterPoints { get; set; }

    /// <summary>Which card of the line-up it is.</summary>
    public int HashCode { get; set; }
    public List<StatsScores> StatsScores { get; set; } = [];
}

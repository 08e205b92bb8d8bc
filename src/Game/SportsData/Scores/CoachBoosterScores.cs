namespace Zarn.SportsData.Scores;

/// <summary>A coach booster at work in a game.</summary>
public sealed class CoachBoosterScores : TimedEffect
{
    public GameId GameId { get; set; } = new();
}

namespace Zarn.SportsData.Scores;

/// <summary>A modifier at work on a card.</summary>
public sealed class ModifierScores : TimedEffect
{
    /// <summary>The card itself, where the tutorial keeps score without the league.</summary>
    public Guid FtueCardId { get; set; }

    /// <summary>The modifier itself, in the tutorial alone.</summary>
    public Guid FtueModifierId { get; set; }

    /// <summary>Which card of the line-up it works on.</summary>
    public int CardHashCode { get; set; }
    public int ModifierHashCode { get; set; }
    public ScoreAction Action { get; set; }
}

using System.Globalization;

namespace Zarn.SportsData.Scores;

/// <summary>The points of one card for one action in a play.</summary>
public sealed class StatsScores
{
    /// <summary>The feed's number of the play that scored.</summary>
    public uint PlayId { get; set; }
    public GameId GameId { get; set; } = new();
    public float FantasyPoints { get; set; }
    public float PlayerAbilityPoints { get; set; }
    public float ModifierPoints { get; set; }
    public float BoosterPoints { get; set; }

    /// <summary>The action's name, such as "Passing Yards".</summary>
    public string Action { get; set; } = "";

    /// <summary>How much of it: yards, or how often.</summary>
    public string? ActionQuantity { get; set; }
    public int Quarter { get; set; }
    public int QuarterRemainingSeconds { get; set; }
    public int PlayType { get; set; }
    public int PlaySubType { get; set; }
    public ScoreAction ActionValue { get; set; }

    public float TotalScore => FantasyPoints + PlayerAbilityPoints + ModifierPoints + BoosterPoints;

    /// <summary>The quantity without its fraction.</summary>
    public long GetBasicScoreInformation() => double.TryParse(ActionQuantity, NumberStyles.Float, CultureInfo.InvariantCulture, out double quantity) ? (long)quantity : 0;
}

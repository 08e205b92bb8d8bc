using System.Text.Json.Serialization;
using Zarn.League.Football;

namespace Zarn.League.Scores;

/// <summary>Points by their source. The total is their sum, without any rounding.</summary>
internal record Points
{
    [JsonPropertyOrder(-5)]
    public decimal TotalScore => FantasyPoints + PlayerAbilityPoints + ModifierPoints + BoosterPoints;

    /// <summary>For what the athletes did in the game.</summary>
    [JsonPropertyOrder(-4)]
    public decimal FantasyPoints { get; set; }

    /// <summary>From the abilities of their cards.</summary>
    [JsonPropertyOrder(-3)]
    public decimal PlayerAbilityPoints { get; set; }

    [JsonPropertyOrder(-2)]
    public decimal ModifierPoints { get; set; }

    [JsonPropertyOrder(-1)]
    public decimal BoosterPoints { get; set; }

    public void Add(Points more)
    {
        FantasyPoints += more.FantasyPoints;
        PlayerAbilityPoints += more.PlayerAbilityPoints;
        ModifierPoints += more.ModifierPoints;
        BoosterPoints += more.BoosterPoints;
    }
}

/// <summary>A line-up's points, play by play. The members here are named as the client reads them.</summary>
internal sealed record DeckScore(Guid EventId, int Position) : Points
{
    /// <summary>Every card that is or was on the field.</summary>
    public List<CardScore> CardScores { get; } = [];
    public List<ModifierScore> ModifierScores { get; } = [];
    public List<CoachBoosterScore> CoachBoosterScores { get; } = [];

    /// <summary>Cards that were never on the field. Their points don't count.</summary>
    public BenchScore BenchScore { get; } = new();
}

internal sealed record CardScore(int HashCode) : Points
{
    public List<StatsScore> StatsScores { get; } = [];
}

/// <summary>One thing that an athlete did in a play, and its points.</summary>
/// <param name="ActionQuantity">The yards, or how many times; always a number.</param>
internal sealed record StatsScore(
    uint PlayId, string GameId, string Action, string ActionQuantity, int Quarter, int QuarterRemainingSeconds,
    PlayType PlayType, PlaySubType PlaySubType, ScoreAction ActionValue) : Points;

/// <summary>When a modifier ends.</summary>
/// <param name="StartTime">Unix seconds.</param>
internal sealed record ModifierScore(
    string StopQuarter, int StopRemainingSeconds, long StartTime, int CardHashCode, int ModifierHashCode, ScoreAction Action);

/// <summary>When a coach booster ends.</summary>
/// <param name="StartTime">Unix seconds.</param>
internal sealed record CoachBoosterScore(string GameId, long StartTime, string StopQuarter, int StopRemainingSeconds);

internal sealed record BenchScore
{
    public decimal TotalScore => CardScores.Sum(card => card.TotalScore);
    public List<CardScore> CardScores { get; } = [];
}

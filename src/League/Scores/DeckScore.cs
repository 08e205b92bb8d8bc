using System.Text.Json.Serialization;
using Zarn.League.Football;

namespace Zarn.League.Scores;

/// <summary>Points by where they come from. The total is their sum, without any rounding.</summary>
internal record Points
{
    [JsonPropertyOrder(-5)]
    public decimal TotalScore => FantasyPoints + PlayerAbilityPoints + ModifierPoints + BoosterPoints;

    /// <summary>What the athletes did.</summary>
    [JsonPropertyOrder(-4)]
    public decimal FantasyPoints { get; set; }

    /// <summary>What their cards add.</summary>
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

/// <summary>All that a line-up has earned, play by play. Spelt as the client reads it, like everything here.</summary>
internal sealed record DeckScore(Guid EventId, int Position) : Points
{
    /// <summary>Every card that is or was on the field.</summary>
    public List<CardScore> CardScores { get; } = [];
    public List<ModifierScore> ModifierScores { get; } = [];
    public List<CoachBoosterScore> CoachBoosterScores { get; } = [];

    /// <summary>Those that never were. Their points count for nothing.</summary>
    public BenchScore BenchScore { get; } = new();
}

internal sealed record CardScore(int HashCode) : Points
{
    public List<StatsScore> StatsScores { get; } = [];
}

/// <summary>One thing that an athlete did in a play.</summary>
/// <param name="ActionQuantity">Yards, or how often; a number.</param>
internal sealed record StatsScore(
    uint PlayId, string GameId, string Action, string ActionQuantity, int Quarter, int QuarterRemainingSeconds,
    PlayType PlayType, PlaySubType PlaySubType, ScoreAction ActionValue) : Points;

/// <summary>When a modifier stops.</summary>
/// <param name="StartTime">Unix seconds.</param>
internal sealed record ModifierScore(
    string StopQuarter, int StopRemainingSeconds, long StartTime, int CardHashCode, int ModifierHashCode, ScoreAction Action);

/// <summary>When a coach booster stops.</summary>
/// <param name="StartTime">Unix seconds.</param>
internal sealed record CoachBoosterScore(string GameId, long StartTime, string StopQuarter, int StopRemainingSeconds);

internal sealed record BenchScore
{
    public decimal TotalScore => CardScores.Sum(card => card.TotalScore);
    public List<CardScore> CardScores { get; } = [];
}

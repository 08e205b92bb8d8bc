using System.Text.Json.Serialization;
using Zarn.League.World;

namespace Zarn.League.Football;

/// <summary>One line of a game's play-by-play, with the members that clients read.</summary>
public sealed record Play
{
    public uint PlayId { get; init; }
    public double PlaySeq { get; init; }
    public int Sequence { get; init; }

    /// <summary>Unix seconds of league time.</summary>
    public long PlayTime { get; init; }
    public int Quarter { get; init; }
    public int TimeRemainingMinutes { get; init; }
    public int TimeRemainingSeconds { get; init; }
    public string Team { get; init; } = "";
    public string Opponent { get; init; } = "";
    public int Down { get; init; }
    public int Distance { get; init; }
    public int YardLine { get; init; }
    public string? YardLineTerritory { get; init; }
    public int YardsToEndZone { get; init; }
    public int YardsGained { get; init; }
    public string Description { get; init; } = "";
    public bool IsScoringPlay { get; init; }
    public int AwayScore { get; init; }
    public int HomeScore { get; init; }
    public int AwayTimeouts { get; init; }
    public int HomeTimeouts { get; init; }
    public PlayType PlayType { get; init; }
    public PlaySubType PlaySubType { get; init; }
    public IReadOnlyList<PlayStat> PlayStats { get; init; } = [];
    public IReadOnlyList<Penalty> Penalties { get; init; } = [];

    /// <summary>Seconds left in the quarter after the play.</summary>
    [JsonIgnore]
    public int SecondsLeft => (TimeRemainingMinutes * 60) + TimeRemainingSeconds;

    /// <summary>Leaves out corrected plays. Such a play comes twice with the same sequence number, and only the second one counts.</summary>
    public static IEnumerable<Play> WithoutCorrected(IReadOnlyList<Play> plays) =>
        plays.Where((play, index) => index + 1 == plays.Count || plays[index + 1].PlaySeq != play.PlaySeq);
}

/// <summary>What one athlete, or a team as a whole, did in a play.</summary>
public sealed record PlayStat(StatType Type, string Team, Guid? AthleteId, string UniformNumber, string PlayerName, int Yards);

/// <summary>A foul in the feed's form, where nearly everything is text.</summary>
public sealed record Penalty
{
    /// <summary>The id of a kick-off's foul when the ball came down before the landing zone.</summary>
    public const uint ShortKickoffId = 99;

    public uint? PlayId { get; init; }
    public uint? PenaltyId { get; init; }
    public Guid? AthleteId { get; init; }
    public required string PenaltyClubCode { get; init; }
    public string PlayerName { get; init; } = "";
    public required string PenaltyType { get; init; }
    public required string PenaltyDescription { get; init; }
    public required string Status { get; init; }
    public required string Team { get; init; }
    public required string Yards { get; init; }
    public required string Zone { get; init; }
    public required string YardLine { get; init; }
}

/// <summary>The feed's words for what became of a foul.</summary>
public static class PenaltyStatus
{
    public const string Accepted = "Accepted";
    public const string Declined = "Declined";
    public const string Offsetting = "Offsetting";
}

/// <summary>The actions that earn fantasy points, with the numbers of the wire.</summary>
public enum ScoreAction
{
    None = 0,
    PassingYards = 1,
    PassingTouchdown = 2,
    Interception = 3,
    RushingYards = 4,
    RushingTouchdown = 5,
    ReceivingYards = 6,
    Reception = 7,
    ReceivingTouchdown = 8,
    FumbleLost = 9,
    FumbleReturnTouchdown = 10,
    ExtraPointMade = 11,
    ExtraPointMissed = 12,
    FieldGoalReturnTouchdown = 13,
    FieldGoalMissed = 19,
    TwoPointsConversion = 20,
    FtueFieldGoalMade = 21,
}

/// <summary>An injury in a game.</summary>
/// <param name="WeeksOut">How many games the athlete misses after this one; 0 when he should be back for the next.</param>
public sealed record Injury(Athlete Athlete, int WeeksOut);

/// <summary>A ball that an athlete dropped.</summary>
/// <param name="RecoveredBy">The athlete who picked it up; null when it went out of bounds. Then his side keeps it.</param>
/// <param name="ReturnYards">How many yards the athlete who picked it up ran towards his own target.</param>
public sealed record Fumble(Athlete By, Athlete? ForcedBy, Athlete? RecoveredBy, int ReturnYards = 0);

using System.Text.Json.Serialization;

namespace Zarn.SportsData.Plays;

/// <summary>One play as the feed sends it, with its translation into the game's own terms.</summary>
public sealed class PlayData
{
    /// <summary>The description of a game's last play.</summary>
    private const string EndOfGameDescription = "End of Game";

    internal const string TwoMinuteWarning = "two-minute warning";

    private const string TimeoutDescription = "Timeout";

    private PlayReading? _reading;

    /// <summary>Whether it replaces an earlier version of the same play.</summary>
    [JsonIgnore]
    public bool IsCorrection { get; set; }

    /// <summary>The feed's number for the play, unique in its game.</summary>
    public uint PlayId { get; set; }

    /// <summary>When it was played, in seconds since 1970.</summary>
    public long PlayTime { get; set; }

    /// <summary>1 to 4; overtime is 5 and up.</summary>
    public int Quarter { get; set; } = 1;
    public int TimeRemainingMinutes { get; set; } = 15;
    public int TimeRemainingSeconds { get; set; }

    /// <summary>The team that had the ball at the snap, or kicked off.</summary>
    public TeamId Team { get; set; }
    public TeamId Opponent { get; set; }

    /// <summary>The down; 0 for plays without one, such as a kick-off.</summary>
    public int Down { get; set; }

    /// <summary>Yards to go for a first down.</summary>
    public int Distance { get; set; }

    /// <summary>Yards from the nearer goal line, 0 to 50.</summary>
    public int YardLine { get; set; }

    /// <summary>The team in whose half the ball is. None at midfield.</summary>
    public TeamId YardLineTerritory { get; set; }
    public int YardsToEndZone { get; set; }
    public int YardsGained { get; set; }

    /// <summary>The feed's sentence. For breaks and the end of the game it is always the same one.</summary>
    public string? Description
    {
        get => PlayType switch
        {
            KtzPlayType.EndGame => EndOfGameDescription,
            KtzPlayType.Timeout when IsBreak(field) => TimeoutDescription,
            _ => field,
        };
        set;
    }

    public bool IsScoringPlay { get; set; }
    public int Sequence { get; set; }
    public int AwayScore { get; set; }
    public int HomeScore { get; set; }
    public int AwayTimeouts { get; set; }
    public int HomeTimeouts { get; set; }
    public Penalties[]? Penalties { get; set; }
    public KtzPlayType PlayType { get; set; }
    public KtzPlaySubType PlaySubType { get; set; }
    public PlayStats[]? PlayStats { get; set; }

    /// <summary>
    /// The position of the play in its game. It has a fraction if the feed has added the play later, and is 0 if the feed sends none.
    /// </summary>
    public float PlaySeq { get; set; }

    /// <summary>The game's own kind of play. Calculated once, because a play doesn't change after it was received.</summary>
    [JsonIgnore]
    public PlayType Type => Reading.Type;

    /// <summary>The statistics of each athlete, one entry for each line of <see cref="PlayStats"/>.</summary>
    [JsonIgnore]
    public IReadOnlyList<PlayerPlayStat> Stats => Reading.Stats;

    /// <summary>Whether it is a television break, and not a team's time-out or the two-minute warning.</summary>
    [JsonIgnore]
    public bool IsTvBreak => PlayType == KtzPlayType.Timeout && Description == TimeoutDescription && !this.HasLine(StatType.TeamTimeout);

    /// <summary>Seconds left in the quarter after the play.</summary>
    [JsonIgnore]
    public int ClockSeconds => (TimeRemainingMinutes * 60) + TimeRemainingSeconds;

    private PlayReading Reading => _reading ??= PlayReading.Of(this);

    // All breaks but a team's time-out and the two-minute warning.
    private bool IsBreak(string? description) =>
        !this.HasLine(StatType.TeamTimeout)
        && !string.Equals(description, TwoMinuteWarning, StringComparison.OrdinalIgnoreCase);
}

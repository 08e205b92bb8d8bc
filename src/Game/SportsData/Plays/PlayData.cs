using System.Text.Json.Serialization;

namespace Zarn.SportsData.Plays;

/// <summary>One play in the terms of the league's feed, with the game's own reading of it.</summary>
public sealed class PlayData
{
    /// <summary>The whole description of the play that ends a game.</summary>
    private const string EndOfGameDescription = "End of Game";

    internal const string TwoMinuteWarning = "two-minute warning";

    private const string TimeoutDescription = "Timeout";

    private PlayReading? _reading;

    /// <summary>True when it replaced what the feed first said about the play.</summary>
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

    /// <summary>Who had the ball at the snap, or kicked off.</summary>
    public TeamId Team { get; set; }
    public TeamId Opponent { get; set; }

    /// <summary>0 when the play has none, as a kick-off.</summary>
    public int Down { get; set; }

    /// <summary>Yards to go for a first down.</summary>
    public int Distance { get; set; }

    /// <summary>Yards from the nearer goal line, 0 to 50.</summary>
    public int YardLine { get; set; }

    /// <summary>The team in whose half the ball is. None at midfield.</summary>
    public TeamId YardLineTerritory { get; set; }
    public int YardsToEndZone { get; set; }
    public int YardsGained { get; set; }

    /// <summary>The feed's sentence, but always the same words for a break and for the end of the game.</summary>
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

    /// <summary>The play's place in its game; fractions are plays that the feed put in later. 0 when the feed gives none.</summary>
    public float PlaySeq { get; set; }

    /// <summary>What kind of play it was. Read once: a play doesn't change after it came.</summary>
    [JsonIgnore]
    public PlayType Type => Reading.Type;

    /// <summary>What each athlete did, an entry for each line of <see cref="PlayStats"/>.</summary>
    [JsonIgnore]
    public IReadOnlyList<PlayerPlayStat> Stats => Reading.Stats;

    /// <summary>A break that neither a team nor the clock asked for.</summary>
    [JsonIgnore]
    public bool IsTvBreak => PlayType == KtzPlayType.Timeout && Description == TimeoutDescription && !this.HasLine(StatType.TeamTimeout);

    /// <summary>Seconds left in the quarter after the play.</summary>
    [JsonIgnore]
    public int ClockSeconds => (TimeRemainingMinutes * 60) + TimeRemainingSeconds;

    private PlayReading Reading => _reading ??= PlayReading.Of(this);

    // Neither a team's time-out nor the two-minute warning.
    private bool IsBreak(string? description) =>
        !this.HasLine(StatType.TeamTimeout)
        && !string.Equals(description, TwoMinuteWarning, StringComparison.OrdinalIgnoreCase);
}

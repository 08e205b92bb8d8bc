using System.Text.Json.Serialization;

namespace Zarn.League.Football;

/// <summary>One line of a game's play-by-play, with the members and meanings that go over the wire.</summary>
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

    /// <summary>What the clock of the quarter shows after the play.</summary>
    [JsonIgnore]
    public int SecondsLeft => (TimeRemainingMinutes * 60) + TimeRemainingSeconds;

    /// <summary>
    /// A play that was corrected comes twice with the same sequence, and only the second one counts.
    /// </summary>
    public static IEnumerable<Play> WithoutCorrected(IReadOnlyList<Play> plays) =>
        plays.Where((play, index) => index + 1 == plays.Count || plays[index + 1].PlaySeq != play.PlaySeq);
}

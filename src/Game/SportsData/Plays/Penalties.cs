namespace Zarn.SportsData.Plays;

/// <summary>A foul in a play, as the feed describes it.</summary>
public sealed class Penalties
{
    public uint? PlayId { get; set; }
    public string? PenaltyClubCode { get; set; }
    public uint? PenaltyId { get; set; }
    public string? PlayerName { get; set; }
    public Guid? AthleteId { get; set; }
    public string? PenaltyType { get; set; }
    public string? PenaltyDescription { get; set; }
    public string? Status { get; set; }
    public string? Team { get; set; }
    public string? Yards { get; set; }
    public string? Zone { get; set; }
    public string? YardLine { get; set; }
}

/// <summary>Whose foul it is.</summary>
public enum PenaltyType
{
    Offensive = 0,
    Defensive = 1,
}

/// <summary>What has come of a foul.</summary>
public enum PenaltyStatus
{
    Accepted = 0,

    /// <summary>The other team has done without the yards.</summary>
    Declined = 1,

    /// <summary>A foul of the other team has cancelled it out.</summary>
    Offsetting = 2,
}

/// <summary>Reads the texts of the feed about a foul.</summary>
public static class PenaltyExtensions
{
    public static PenaltyStatus GetStatus(this Penalties penalty) => penalty.Status?.ToUpperInvariant() switch
    {
        "ACCEPTED" => PenaltyStatus.Accepted,
        "OFFSETTING" => PenaltyStatus.Offsetting,
        _ => PenaltyStatus.Declined,
    };

    /// <summary>Whether the attacking or the defending team has committed it. The sentences name the team itself.</summary>
    public static PenaltyType GetPenaltyType(this Penalties penalty) =>
        string.Equals(penalty.PenaltyType, nameof(PenaltyType.Offensive), StringComparison.OrdinalIgnoreCase) ? PenaltyType.Offensive : PenaltyType.Defensive;
}

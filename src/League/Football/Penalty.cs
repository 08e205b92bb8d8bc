namespace Zarn.League.Football;

/// <summary>A foul as the feed words it: nearly everything is text.</summary>
public sealed record Penalty
{
    /// <summary>Marks a kick-off that came down short of the landing zone.</summary>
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

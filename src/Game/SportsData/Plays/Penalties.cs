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

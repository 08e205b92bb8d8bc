namespace Zarn.League.Football;

/// <summary>What became of a foul, in the feed's words.</summary>
public static class PenaltyStatus
{
    public const string Accepted = "Accepted";
    public const string Declined = "Declined";
    public const string Offsetting = "Offsetting";
}

namespace Zarn.Events.Claims;

/// <summary>What has become of a claim.</summary>
public enum ClaimState
{
    Pending = 0,
    Accepted = 1,
    Declined = 2,
    Expired = 3,
}

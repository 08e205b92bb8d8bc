namespace Zarn.League.Clans;

/// <summary>An open invitation to a club, or an open request to join one.</summary>
/// <param name="Inviter">Null for a request.</param>
/// <param name="Ends">In real time, so that a jump of league time doesn't end it.</param>
/// <param name="ExpiresAt">The same moment in league time, as it was worked out when the admission began.</param>
internal sealed record Admission(Guid Clan, Guid Profile, Guid? Inviter, DateTime CreatedAt, DateTime Ends, DateTime ExpiresAt)
{
    public bool IsInvitation => Inviter is not null;
}

/// <summary>How an invitation or a request ends. Notices carry these names.</summary>
internal enum AdmissionEnd
{
    Accepted,
    Declined,
    Cancelled,
    Expired,
}

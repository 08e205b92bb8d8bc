namespace Zarn.League.Clans;

/// <summary>Somebody waits for a place in a club: because they were invited, or because they have asked.</summary>
/// <param name="Inviter">Absent when they have asked themselves.</param>
/// <param name="Ends">In real time, so that no jump ends it.</param>
/// <param name="ExpiresAt">The same in the league's, as it stands now.</param>
internal sealed record Admission(Guid Clan, Guid Profile, Guid? Inviter, DateTime CreatedAt, DateTime Ends, DateTime ExpiresAt)
{
    public bool IsInvitation => Inviter is not null;
}

/// <summary>What becomes of it. Notices carry these names.</summary>
internal enum AdmissionEnd
{
    Accepted,
    Declined,
    Cancelled,
    Expired,
}

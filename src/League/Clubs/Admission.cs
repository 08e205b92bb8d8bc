namespace Zarn.League.Clubs;

/// <summary>Somebody waits for a place in a club: because he was invited, or because he has asked.</summary>
/// <param name="Inviter">Absent when he has asked himself.</param>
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

namespace Zarn.Clans.Notices;

/// <summary>Invitations and requests to join, each record named by the type of its notice.</summary>
public static class GroupInvitationNotifications
{
    /// <summary>The club has changed whom it lets in. The other notice of this type tells what has changed in the club itself.</summary>
    public sealed record GroupUpdated(Guid GroupId, DateTime LastModifiedAt);

    public sealed record InvitationSent(
        Guid GroupId, Guid GroupTypeId, DateTime InvitedAt, Guid InviterProfileId, Guid InviteeProfileId, DateTime ExpiresAt);

    public sealed record InvitationAccepted(Guid GroupId, DateTime AcceptedAt, Guid InviterProfileId, Guid InviteeProfileId);

    public sealed record InvitationDeclined(Guid GroupId, DateTime DeclinedAt, Guid InviterProfileId, Guid InviteeProfileId);

    public sealed record InvitationCancelled(Guid GroupId, DateTime CancelledAt, Guid InviterProfileId, Guid InviteeProfileId);

    public sealed record InvitationExpired(Guid GroupId, DateTime ExpiresAt, DateTime ExpiredAt, Guid InviterProfileId, Guid InviteeProfileId);

    public sealed record JoinRequestSent(Guid GroupId, Guid GroupTypeId, DateTime RequestedAt, Guid RequesterProfileId, DateTime ExpiresAt);

    public sealed record JoinRequestAccepted(Guid GroupId, DateTime AcceptedAt, Guid ValidatorProfileId, Guid RequesterProfileId);

    public sealed record JoinRequestDeclined(Guid GroupId, DateTime DeclinedAt, Guid ValidatorProfileId, Guid RequesterProfileId);

    public sealed record JoinRequestCancelled(Guid GroupId, DateTime CancelledAt, Guid RequesterProfileId);

    public sealed record JoinRequestExpired(Guid GroupId, DateTime ExpiresAt, DateTime ExpiredAt, Guid RequesterProfileId);
}

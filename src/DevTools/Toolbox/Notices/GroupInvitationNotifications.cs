namespace Zarn.DevTools.Toolbox.Notices;

/// <summary>The league's notices about invitations and requests to join. Each record has the name of its notice.</summary>
public static class GroupInvitationNotifications
{
    /// <summary>The club lets in other people than before.</summary>
    public sealed record GroupUpdated(Guid GroupId, DateTime LastModifiedAt);

    /// <summary>The club has opened or closed for new members.</summary>
    public sealed record GroupLockUpdated(Guid GroupId, DateTime LastModifiedAt, string State = "");

    public sealed record InvitationSent(Guid GroupId, Guid GroupTypeId, DateTime InvitedAt, Guid InviterProfileId, Guid InviteeProfileId, DateTime ExpiresAt);

    public sealed record InvitationAccepted(Guid GroupId, DateTime AcceptedAt, Guid InviterProfileId, Guid InviteeProfileId);

    public sealed record InvitationDeclined(Guid GroupId, DateTime DeclinedAt, Guid InviterProfileId, Guid InviteeProfileId);

    public sealed record InvitationCancelled(Guid GroupId, DateTime CancelledAt, Guid InviterProfileId, Guid InviteeProfileId);

    public sealed record InvitationExpired(Guid GroupId, DateTime ExpiresAt, DateTime ExpiredAt, Guid InviterProfileId, Guid InviteeProfileId);

    /// <summary>An invitation has ended without an answer.</summary>
    public sealed record InvitationRemoved(Guid GroupId, DateTime RemovedAt, Guid InviterProfileId, Guid InviteeProfileId);

    public sealed record JoinRequestSent(Guid GroupId, Guid GroupTypeId, DateTime RequestedAt, Guid RequesterProfileId, DateTime ExpiresAt);

    public sealed record JoinRequestAccepted(Guid GroupId, DateTime AcceptedAt, Guid ValidatorProfileId, Guid RequesterProfileId);

    public sealed record JoinRequestDeclined(Guid GroupId, DateTime DeclinedAt, Guid ValidatorProfileId, Guid RequesterProfileId);

    public sealed record JoinRequestCancelled(Guid GroupId, DateTime CancelledAt, Guid RequesterProfileId);

    public sealed record JoinRequestExpired(Guid GroupId, DateTime ExpiresAt, DateTime ExpiredAt, Guid RequesterProfileId);

    /// <summary>A request to join has ended without an answer.</summary>
    public sealed record JoinRequestRemoved(Guid GroupId, DateTime RemovedAt, Guid RequesterProfileId);
}

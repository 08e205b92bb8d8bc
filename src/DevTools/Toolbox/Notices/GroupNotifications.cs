namespace Zarn.DevTools.Toolbox.Notices;

/// <summary>
/// The league's notices about clubs and their members. The game itself doesn't read their content, but only fetches the club again.
/// </summary>
/// <example><c>PlayerNotification.Read&lt;GroupNotifications.GroupMemberUpdated&gt;(content)</c></example>
public static class GroupNotifications
{
    /// <summary>A member's data has changed.</summary>
    public sealed record GroupMemberUpdated
    {
        public Guid GroupId { get; init; }
        public Guid GroupTypeId { get; init; }
        public Guid ProfileId { get; init; }
        public DateTime AddedAt { get; init; }
        public DateTime LastModifiedAt { get; init; }
        public int Revision { get; init; }
    }
}

/// <summary>The league's notices about invitations and requests to join.</summary>
public static class GroupInvitationNotifications
{
    /// <summary>The club has opened or closed for new members.</summary>
    public sealed record GroupLockUpdated
    {
        public Guid GroupId { get; init; }
        public DateTime LastModifiedAt { get; init; }
        public string State { get; init; } = "";
    }

    /// <summary>An invitation has ended without an answer.</summary>
    public sealed record InvitationRemoved
    {
        public Guid GroupId { get; init; }
        public DateTime RemovedAt { get; init; }
        public Guid InviterProfileId { get; init; }
        public Guid InviteeProfileId { get; init; }
    }

    /// <summary>A request to join has ended without an answer.</summary>
    public sealed record JoinRequestRemoved
    {
        public Guid GroupId { get; init; }
        public DateTime RemovedAt { get; init; }
        public Guid RequesterProfileId { get; init; }
    }
}

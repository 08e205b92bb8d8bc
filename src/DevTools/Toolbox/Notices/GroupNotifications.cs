namespace Zarn.DevTools.Toolbox.Notices;

/// <summary>What the league says of a club and its members. The game only hears that it is time to ask again.</summary>
/// <example><c>PlayerNotification.Read&lt;GroupNotifications.GroupMemberUpdated&gt;(content)</c></example>
public static class GroupNotifications
{
    /// <summary>Something about a member has changed.</summary>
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

/// <summary>What the league says of the ways into a club.</summary>
public static class GroupInvitationNotifications
{
    /// <summary>The club lets people in, or no longer.</summary>
    public sealed record GroupLockUpdated
    {
        public Guid GroupId { get; init; }
        public DateTime LastModifiedAt { get; init; }
        public string State { get; init; } = "";
    }

    /// <summary>An invitation is gone without an answer.</summary>
    public sealed record InvitationRemoved
    {
        public Guid GroupId { get; init; }
        public DateTime RemovedAt { get; init; }
        public Guid InviterProfileId { get; init; }
        public Guid InviteeProfileId { get; init; }
    }

    /// <summary>The same for somebody who has asked to join.</summary>
    public sealed record JoinRequestRemoved
    {
        public Guid GroupId { get; init; }
        public DateTime RemovedAt { get; init; }
        public Guid RequesterProfileId { get; init; }
    }
}

namespace Zarn.DevTools.Toolbox.Notices;

/// <summary>
/// The league's notices about clubs and their members. The game itself doesn't read their content, but only fetches the club again.
/// </summary>
/// <example><c>PlayerNotification.Read&lt;GroupNotifications.GroupMemberAdded&gt;(content)</c></example>
public static class GroupNotifications
{
    /// <summary>The captain has changed the club.</summary>
    /// <typeparam name="T">The record for the club's look, which is <c>Obj</c>.</typeparam>
    public sealed record GroupUpdated<T>(Guid GroupId, Guid GroupTypeId, DateTime CreatedAt, DateTime LastModifiedAt, Guid OwnerId, uint Revision, T? Obj);

    /// <summary>The club has another captain.</summary>
    /// <typeparam name="T">The record for the club's look, which is <c>Obj</c>.</typeparam>
    public sealed record GroupOwnerUpdated<T>(
        Guid GroupId, Guid GroupTypeId, DateTime CreatedAt, DateTime LastModifiedAt, Guid OldOwnerId, Guid NewOwnerId, uint Revision, T? Obj);

    public sealed record GroupDeleted(Guid GroupId, Guid GroupTypeId, DateTime CreatedAt, DateTime LastModifiedAt, DateTime DeletedAt);

    public sealed record GroupMemberAdded(Guid GroupId, Guid GroupTypeId, Guid ProfileId, DateTime AddedAt);

    /// <summary>A member's data has changed.</summary>
    public sealed record GroupMemberUpdated(Guid GroupId, Guid GroupTypeId, Guid ProfileId, DateTime AddedAt, DateTime LastModifiedAt, int Revision);

    /// <summary>A member has left, or was removed.</summary>
    public sealed record GroupMemberRemoved(Guid GroupId, Guid GroupTypeId, Guid ProfileId, DateTime AddedAt, DateTime RemovedAt, DateTime LastModifiedAt);
}

namespace Zarn.Clans.Notices;

/// <summary>What happens in the player's club, each record named by the type of its notice.</summary>
public static class GroupNotifications
{
    public sealed record GroupUpdated(
        Guid GroupId, Guid GroupTypeId, DateTime CreatedAt, DateTime LastModifiedAt, Guid OwnerId, uint Revision, GroupLook? Obj);

    public sealed record GroupOwnerUpdated(
        Guid GroupId, Guid GroupTypeId, DateTime CreatedAt, DateTime LastModifiedAt, Guid OldOwnerId, Guid NewOwnerId, uint Revision, GroupLook? Obj);

    public sealed record GroupDeleted(Guid GroupId, Guid GroupTypeId, DateTime CreatedAt, DateTime LastModifiedAt, DateTime DeletedAt);

    public sealed record MemberAdded(Guid GroupId, Guid GroupTypeId, Guid ProfileId, DateTime AddedAt);

    public sealed record MemberRemoved(
        Guid GroupId, Guid GroupTypeId, Guid ProfileId, DateTime AddedAt, DateTime RemovedAt, DateTime LastModifiedAt);

    /// <summary>What a club shows of itself.</summary>
    public sealed record GroupLook(string? Name, string? Description, string? Logo, string? BackgroundColor, bool DisplayNamePlate);
}

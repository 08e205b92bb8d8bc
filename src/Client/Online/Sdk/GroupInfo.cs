using System.Text.Json;

namespace Zarn.Online.Sdk;

/// <summary>A group of players, such as a club.</summary>
public sealed record GroupInfo
{
    public Guid GroupId { get; init; }

    public Guid GroupTypeId { get; init; }

    public Guid OwnerId { get; init; }

    public DateTime CreatedAt { get; init; }

    public DateTime LastModifiedAt { get; init; }

    public uint Revision { get; init; }

    /// <summary>The group's visible data. Its form depends on the kind of group.</summary>
    public JsonElement Object { get; init; }
}

/// <summary>One player's membership in a group.</summary>
public sealed record GroupMember
{
    public Guid ProfileId { get; init; }

    public DateTime AddedAt { get; init; }
}

/// <summary>A member who could not be removed from a group.</summary>
public sealed record MemberRemovalError
{
    public Guid ProfileId { get; init; }

    public int ErrorCode { get; init; }
}

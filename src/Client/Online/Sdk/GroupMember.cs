namespace Zarn.Online.Sdk;

/// <summary>One player's membership in a group.</summary>
public sealed record GroupMember
{
    public Guid ProfileId { get; init; }

    public DateTime AddedAt { get; init; }
}

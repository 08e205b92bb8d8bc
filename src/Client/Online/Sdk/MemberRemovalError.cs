namespace Zarn.Online.Sdk;

/// <summary>A member who could not be removed from a group.</summary>
public sealed record MemberRemovalError
{
    /// <summary>Only the owner may remove others.</summary>
    public const int NotAllowed = 1003;

    public Guid ProfileId { get; init; }

    public int ErrorCode { get; init; }
}

namespace Zarn.Clans.Invitations;

/// <summary>A request to join a club that waits for its captain.</summary>
public sealed record PendingJoinRequest
{
    /// <summary>The club; empty in a club's own list, where it goes without saying.</summary>
    public Guid GroupId { get; init; }

    public Guid RequesterProfileId { get; init; }

    public DateTime CreatedAt { get; init; }

    public DateTime LastModifiedAt { get; init; }

    public DateTime ExpiresAt { get; init; }
}

/// <summary>Requests to join that wait for an answer: those of a player, or those to a club.</summary>
public sealed record PendingJoinRequests
{
    public List<PendingJoinRequest> JoinRequests { get; init; } = [];
}

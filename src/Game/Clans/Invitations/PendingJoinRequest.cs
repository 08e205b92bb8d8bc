namespace Zarn.Clans.Invitations;

/// <summary>A request to join a club that waits for its captain.</summary>
public sealed record PendingJoinRequest
{
    /// <summary>The club. It is empty in the list that a club gets of its own requests.</summary>
    public Guid GroupId { get; init; }

    public Guid RequesterProfileId { get; init; }

    public DateTime CreatedAt { get; init; }

    public DateTime LastModifiedAt { get; init; }

    public DateTime ExpiresAt { get; init; }
}

/// <summary>Unanswered requests to join: either all of one player, or all to one club.</summary>
public sealed record PendingJoinRequests
{
    public List<PendingJoinRequest> JoinRequests { get; init; } = [];
}

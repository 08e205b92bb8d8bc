namespace Zarn.Clans.Invitations;

/// <summary>An invitation to a club that waits for an answer.</summary>
public sealed record ProfilePendingInvitation
{
    public Guid GroupId { get; init; }

    public Guid InviterProfileId { get; init; }

    public Guid InviteeProfileId { get; init; }

    public DateTime CreatedAt { get; init; }

    public DateTime LastModifiedAt { get; init; }

    public DateTime ExpiresAt { get; init; }
}

/// <summary>The player's unanswered invitations to clubs.</summary>
public sealed record ProfilePendingInvitations
{
    public List<ProfilePendingInvitation> Invitations { get; init; } = [];
}

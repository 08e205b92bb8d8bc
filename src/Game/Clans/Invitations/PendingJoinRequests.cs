namespace Zarn.Clans.Invitations;

/// <summary>Requests to join that wait for an answer: those of a player, or those to a club.</summary>
public sealed record PendingJoinRequests
{
    public List<PendingJoinRequest> JoinRequests { get; init; } = [];
}

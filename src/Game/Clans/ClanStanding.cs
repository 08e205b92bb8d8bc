using Zarn.Clans.Invitations;

namespace Zarn.Clans;

/// <summary>The player's club, invitations and requests, as one answer of the league.</summary>
internal sealed record ClanStanding
{
    public OwnClan Clan { get; init; } = OwnClan.Unknown;

    public IReadOnlyList<ProfilePendingInvitation> Invitations { get; init; } = [];

    /// <summary>The player's own requests to join clubs.</summary>
    public IReadOnlyList<PendingJoinRequest> OwnRequests { get; init; } = [];

    /// <summary>The requests of managers who want to join the player's club.</summary>
    public IReadOnlyList<PendingJoinRequest> Requests { get; init; } = [];
}

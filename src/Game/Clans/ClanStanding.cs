using Zarn.Clans.Invitations;

namespace Zarn.Clans;

/// <summary>How the player stands with clubs, by what the league has told last.</summary>
internal sealed record ClanStanding
{
    public OwnClan Clan { get; init; } = OwnClan.Unknown;

    public IReadOnlyList<ProfilePendingInvitation> Invitations { get; init; } = [];

    /// <summary>Where the player has asked to be let in.</summary>
    public IReadOnlyList<PendingJoinRequest> OwnRequests { get; init; } = [];

    /// <summary>Who asks to be let into the player's club.</summary>
    public IReadOnlyList<PendingJoinRequest> Requests { get; init; } = [];
}

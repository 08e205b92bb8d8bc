namespace Zarn.Clans.Invitations;

/// <summary>Clubs that want the player.</summary>
public sealed record ProfilePendingInvitations
{
    public List<ProfilePendingInvitation> Invitations { get; init; } = [];
}

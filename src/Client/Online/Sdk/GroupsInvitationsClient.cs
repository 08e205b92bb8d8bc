/*
 * Builds the requests for both ways into a group: a player is invited and answers, or asks to join
 * and is answered. Each method hands its operation name and arguments to the base class, which
 * forms the address and attaches the parser for the answer. Only the config is a read; the other
 * requests change something.
 */
using Zarn.Online.Requests;

namespace Zarn.Online.Sdk;

/// <summary>Invitations to groups, and requests to join them.</summary>
public sealed class GroupsInvitationsClient : PlatformClient
{
    internal GroupsInvitationsClient(ServicesClient services) : base("groupsInvitations", RequestType.GroupInvitation, services)
    {
    }

    /// <summary>
    /// Parses just the JoinRequests member of the answer, ignoring letter case in its name; the
    /// parser yields null when it is missing.
    /// </summary>
    public ServicesRequest<JoinRequestsConfig> RequestConfigInfo(Guid groupId) =>
        ReadMember<JoinRequestsConfig>("JoinRequests", "requestConfigInfo", new { GroupId = groupId });

    public ServicesRequest<PendingUntil> SendInvitation(Guid groupId, Guid inviteeProfileId) =>
        Write<PendingUntil>("sendInvitation", new { GroupId = groupId, InviteeProfileId = inviteeProfileId });

    /// <summary>
    /// Sends the group's id alone; unlike SendJoinRequest, it names no player.
    /// </summary>
    public ServicesRequest<EmptyResult> AcceptInvitation(Guid groupId) => Write<EmptyResult>("acceptInvitation", new { GroupId = groupId });

    public ServicesRequest<EmptyResult> DeclineInvitation(Guid groupId) => Write<EmptyResult>("declineInvitation", new { GroupId = groupId });

    /// <summary>Asks to join a group. A public one adds the player at once.</summary>
    public ServicesRequest<PendingUntil> SendJoinRequest(Guid groupId) =>
        Write<PendingUntil>("sendJoinRequest", new { GroupId = groupId, RequesterProfileId = Services.ProfileId });

    public ServicesRequest<EmptyResult> CancelJoinRequest(Guid groupId) => Write<EmptyResult>("cancelJoinRequest", new { GroupId = groupId });

    /// <summary>
    /// Names the requester, since the group's id alone doesn't tell whose request is meant.
    /// </summary>
    public ServicesRequest<EmptyResult> AcceptJoinRequest(Guid groupId, Guid requesterProfileId) =>
        Write<EmptyResult>("acceptJoinRequest", new { GroupId = groupId, RequesterProfileId = requesterProfileId });

    public ServicesRequest<EmptyResult> DeclineJoinRequest(Guid groupId, Guid requesterProfileId) =>
        Write<EmptyResult>("declineJoinRequest", new { GroupId = groupId, RequesterProfileId = requesterProfileId });
}

/// <summary>Until when an invitation or a request to join is open.</summary>
public sealed record PendingUntil
{
    public DateTime ExpiresAt { get; init; }
}

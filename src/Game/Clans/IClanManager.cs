using Zarn.Clans.Chests;
using Zarn.Clans.Invitations;
using Zarn.Online;

namespace Zarn.Clans;

/// <summary>
/// The player's club and the ways to join one; use it on the main thread. Every change is an errand: it is carried to its end and applied even
/// when the player has left the screen. Its result says whether it worked, and the player's club after it.
/// </summary>
public interface IClanManager : IOnlineManager
{
    /// <summary>Raised when a captain has invited the player. <see cref="ProfilePendingInvitations"/> holds the invitation.</summary>
    event Action<ProfilePendingInvitation>? OnNewInvitationNotification;

    /// <summary>
    /// Raised when a manager asks to join the club whose captain the player is. <see cref="ClanPendingJoinRequests"/> holds the request.
    /// </summary>
    event Action<PendingJoinRequest>? OnNewJoinRequestNotification;

    /// <summary>The player's own club, with its members.</summary>
    ILive<OwnClan> Clan { get; }

    /// <summary>Invitations that the player hasn't answered. Members of a club have none.</summary>
    ILive<IReadOnlyList<ProfilePendingInvitation>> ProfilePendingInvitations { get; }

    /// <summary>The player's own requests to join a club that no captain has answered yet.</summary>
    ILive<IReadOnlyList<PendingJoinRequest>> ProfilePendingJoinRequests { get; }

    /// <summary>Requests to join the player's club that its captain hasn't answered yet.</summary>
    ILive<IReadOnlyList<PendingJoinRequest>> ClanPendingJoinRequests { get; }

    /// <summary>The chest that clubs fill this week; null when there is none.</summary>
    ILive<ClanChest?> ClanChest { get; }

    /// <summary>How full the own club's chest is; null until the league has answered.</summary>
    ILive<ClanChestProgression?> ClanChestProgression { get; }

    /// <summary>What has become of the player in clubs and no toast has said yet, the oldest first.</summary>
    ILive<IReadOnlyList<ClanNews>> CustomNotifications { get; }

    /// <summary>The clubs and managers about whom an errand is running, see <see cref="Errands.OnTheirWay"/>.</summary>
    ILive<IReadOnlySet<Guid>> OnTheirWay { get; }

    /// <summary>Whether a club is on its way that the player founds or joins by its code. Its id isn't known yet, so the errand is about the player.</summary>
    bool IsNewClubOnItsWay => OnTheirWay.Value.Any(IsSelf);

    /// <summary>How many managers fit into a club.</summary>
    int MaxClanSize { get; }

    /// <summary>Whether the player leads the own club.</summary>
    bool IsCaptain => Clan.Value.Clan is { } clan && IsSelf(clan.OwnerId);

    /// <summary>Whether this is the player's own id.</summary>
    bool IsSelf(Guid profileId);

    /// <summary>The members of the own club, sorted by their points for its chest; in the club's own order while those are unknown.</summary>
    IReadOnlyList<ClanMember> SortMembersByScore() => Chests.ClanChestProgression.SortByScore(Clan.Value.Clan?.Members ?? [], ClanChestProgression.Value);

    /// <summary>Returns the news and removes them, so that each is shown once.</summary>
    IReadOnlyList<ClanNews> FlushCustomNotifications();

    /// <summary>Reads the player's club, invitations and requests anew.</summary>
    Task<OnlineAsyncResult<OwnClan>> GetClan(CancellationToken cancellationToken);

    /// <summary>Reads how full the chest is.</summary>
    Task<OnlineAsyncResult<ClanChestProgression>> GetClanChestProgression(CancellationToken cancellationToken);

    /// <summary>Finds any club by its id.</summary>
    Task<OnlineAsyncResult<ClanBase>> GetClanById(Guid clanId, CancellationToken cancellationToken);

    /// <summary>Searches for clubs whose names contain a text, a page at a time.</summary>
    /// <param name="page">From 1.</param>
    /// <param name="pageSize">How many at most.</param>
    /// <param name="namePattern">The text; empty for all clubs.</param>
    /// <param name="privacy">Only clubs with this access; null for all.</param>
    /// <param name="cancellationToken">Cancels the search.</param>
    Task<OnlineAsyncResult<List<ClanBase>>> SearchClans(int page, int pageSize, string namePattern, ClanPrivacyType? privacy, CancellationToken cancellationToken);

    /// <summary>Founds a club, whose captain the player is.</summary>
    Task<OnlineAsyncResult<OwnClan>> CreateClan(ClanForm form);

    /// <summary>Changes the own club's name, look, description and access.</summary>
    Task<OnlineAsyncResult<OwnClan>> UpdateClan(ClanForm form);

    /// <summary>Deletes the own club.</summary>
    Task<OnlineAsyncResult<OwnClan>> DeleteClan();

    Task<OnlineAsyncResult<OwnClan>> LeaveClan();

    /// <summary>Removes a member. Fails with <see cref="Online.Sdk.ErrorDetails.NotGroupMember"/> when the member has already left.</summary>
    Task<OnlineAsyncResult<OwnClan>> KickMember(Guid profileId);

    /// <summary>Makes another member the captain.</summary>
    Task<OnlineAsyncResult<OwnClan>> ChangeOwner(Guid newOwner);

    /// <summary>The code to join the own club; fails when it has none.</summary>
    Task<OnlineAsyncResult<ClanCode>> RetrieveClanCode(CancellationToken cancellationToken);

    /// <summary>Makes a new code, which replaces the old one.</summary>
    Task<OnlineAsyncResult<ClanCode>> GenerateClanCode();

    /// <summary>Joins the club that a code belongs to.</summary>
    Task<OnlineAsyncResult<OwnClan>> ValidateClanCode(string clanCode);

    Task<OnlineAsyncResult<OwnClan>> SendInvitation(Guid profileId);

    /// <summary>Joins the club that has invited the player.</summary>
    Task<OnlineAsyncResult<OwnClan>> AcceptInvitation(Guid clanId);

    Task<OnlineAsyncResult<OwnClan>> DeclineInvitation(Guid clanId);

    /// <summary>Joins a public club at once. For others it sends the captain a request, and the result says that the player is in no club.</summary>
    Task<OnlineAsyncResult<OwnClan>> SendJoinRequest(Guid clanId);

    Task<OnlineAsyncResult<OwnClan>> CancelJoinRequest(Guid clanId);

    Task<OnlineAsyncResult<OwnClan>> AcceptJoinRequest(Guid profileId);

    Task<OnlineAsyncResult<OwnClan>> DeclineJoinRequest(Guid profileId);
}

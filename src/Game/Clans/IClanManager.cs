using Zarn.Clans.Chests;
using Zarn.Clans.Invitations;
using Zarn.Online;

namespace Zarn.Clans;

/// <summary>
/// The player's club and the way into others, on the main thread. What a player changes is an errand: it is carried to its end and taken
/// over even when they have left the screen meanwhile, and each tells its caller how it went and how the player stands with clubs then.
/// </summary>
public interface IClanManager : IOnlineManager
{
    /// <summary>Raised when a captain has invited the player. The invitation stands among those that wait.</summary>
    event Action<ProfilePendingInvitation>? OnNewInvitationNotification;

    /// <summary>Raised when somebody has asked the player, who is a captain, to be let in. The request stands among those that wait.</summary>
    event Action<PendingJoinRequest>? OnNewJoinRequestNotification;

    /// <summary>The player's own club, with its members.</summary>
    ILive<OwnClan> Clan { get; }

    /// <summary>Invitations that wait for the player, who is in no club.</summary>
    ILive<IReadOnlyList<ProfilePendingInvitation>> ProfilePendingInvitations { get; }

    /// <summary>The player's own requests to join that wait for a captain.</summary>
    ILive<IReadOnlyList<PendingJoinRequest>> ProfilePendingJoinRequests { get; }

    /// <summary>Who wants to join the player's club and waits for its captain.</summary>
    ILive<IReadOnlyList<PendingJoinRequest>> ClanPendingJoinRequests { get; }

    /// <summary>The chest that clubs fill this week; absent when there is none.</summary>
    ILive<ClanChest?> ClanChest { get; }

    /// <summary>How full the own club's chest is; absent as long as nobody has told.</summary>
    ILive<ClanChestProgression?> ClanChestProgression { get; }

    /// <summary>What captains have done to the player and nobody has told them yet, the oldest first.</summary>
    ILive<IReadOnlyList<ClanNews>> CustomNotifications { get; }

    /// <summary>The clubs and managers with whom something is on its way, see <see cref="Errands.OnTheirWay"/>.</summary>
    ILive<IReadOnlySet<Guid>> OnTheirWay { get; }

    /// <summary>How many managers fit into a club.</summary>
    int MaxClanSize { get; }

    /// <summary>Whether the player leads the own club.</summary>
    bool IsCaptain => Clan.Value.Clan is { } clan && IsSelf(clan.OwnerId);

    /// <summary>Whether it is the player.</summary>
    bool IsSelf(Guid profileId);

    /// <summary>The members of the own club, whoever has put most into its chest first; in the club's own order as long as nobody knows.</summary>
    IReadOnlyList<ClanMember> SortMembersByScore() => Chests.ClanChestProgression.SortByScore(Clan.Value.Clan?.Members ?? [], ClanChestProgression.Value);

    /// <summary>Takes the news, so that each is told once.</summary>
    IReadOnlyList<ClanNews> FlushCustomNotifications();

    /// <summary>Reads the player's club, invitations and requests anew.</summary>
    Task<OnlineAsyncResult<OwnClan>> GetClan(CancellationToken cancellationToken);

    /// <summary>Reads how full the chest is.</summary>
    Task<OnlineAsyncResult<ClanChestProgression>> GetClanChestProgression(CancellationToken cancellationToken);

    /// <summary>Any club.</summary>
    Task<OnlineAsyncResult<ClanBase>> GetClanById(Guid clanId, CancellationToken cancellationToken);

    /// <summary>Clubs whose names hold a text, a page at a time.</summary>
    /// <param name="page">From 1.</param>
    /// <param name="pageSize">How many at most.</param>
    /// <param name="namePattern">Nothing for all.</param>
    /// <param name="privacy">Those with this access; absent for all.</param>
    /// <param name="cancellationToken">Gives it up.</param>
    Task<OnlineAsyncResult<List<ClanBase>>> SearchClans(int page, int pageSize, string namePattern, ClanPrivacyType? privacy, CancellationToken cancellationToken);

    /// <summary>Founds a club, whose captain the player is.</summary>
    Task<OnlineAsyncResult<OwnClan>> CreateClan(ClanForm form);

    /// <summary>Changes what the own club shows of itself and whom it lets in.</summary>
    Task<OnlineAsyncResult<OwnClan>> UpdateClan(ClanForm form);

    /// <summary>Ends the own club.</summary>
    Task<OnlineAsyncResult<OwnClan>> DeleteClan();

    Task<OnlineAsyncResult<OwnClan>> LeaveClan();

    /// <summary>Removes a member. It fails with <see cref="Online.Sdk.ErrorDetails.NotGroupMember"/> when he had left by himself.</summary>
    Task<OnlineAsyncResult<OwnClan>> KickMember(Guid profileId);

    /// <summary>Makes another member the captain.</summary>
    Task<OnlineAsyncResult<OwnClan>> ChangeOwner(Guid newOwner);

    /// <summary>The code that lets friends in; fails when the club has none.</summary>
    Task<OnlineAsyncResult<ClanCode>> RetrieveClanCode(CancellationToken cancellationToken);

    /// <summary>Makes a new one, in place of the old one.</summary>
    Task<OnlineAsyncResult<ClanCode>> GenerateClanCode();

    /// <summary>Joins the club that a code belongs to.</summary>
    Task<OnlineAsyncResult<OwnClan>> ValidateClanCode(string clanCode);

    Task<OnlineAsyncResult<OwnClan>> SendInvitation(Guid profileId);

    /// <summary>Joins the club that has invited the player.</summary>
    Task<OnlineAsyncResult<OwnClan>> AcceptInvitation(Guid clanId);

    Task<OnlineAsyncResult<OwnClan>> DeclineInvitation(Guid clanId);

    /// <summary>Joins a public club at once, and asks the captain of another one: the player is in no club then.</summary>
    Task<OnlineAsyncResult<OwnClan>> SendJoinRequest(Guid clanId);

    Task<OnlineAsyncResult<OwnClan>> CancelJoinRequest(Guid clanId);

    Task<OnlineAsyncResult<OwnClan>> AcceptJoinRequest(Guid profileId);

    Task<OnlineAsyncResult<OwnClan>> DeclineJoinRequest(Guid profileId);
}

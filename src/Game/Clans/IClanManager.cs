using Zarn.Clans.Chests;
using Zarn.Clans.Invitations;
using Zarn.Online;

namespace Zarn.Clans;

/// <summary>
/// The player's club and the way into others, on the main thread. What a player changes is carried to its end and taken over even when they
/// have left the screen meanwhile, and each of it tells its caller how it went.
/// </summary>
public interface IClanManager : IOnlineManager
{
    /// <summary>Raised when a captain invites the player.</summary>
    event Action<ProfilePendingInvitation>? OnNewInvitationNotification;

    /// <summary>Raised when somebody asks the player, who is a captain, to be let in.</summary>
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

    /// <summary>How many managers fit into a club.</summary>
    int MaxClanSize { get; }

    /// <summary>Reads the player's club, invitations and requests anew.</summary>
    Task GetClan(CancellationToken cancellationToken);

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
    Task<OnlineAsyncResult<ClanData>> CreateClan(ClanForm form);

    /// <summary>Changes what the own club shows of itself and whom it lets in.</summary>
    Task<OnlineAsyncResult<ClanData>> UpdateClan(ClanForm form);

    /// <summary>Ends the own club.</summary>
    Task<OnlineAsyncResult> DeleteClan();

    Task<OnlineAsyncResult> LeaveClan();

    Task<OnlineAsyncResult> KickMember(Guid profileId);

    /// <summary>Makes another member the captain.</summary>
    Task<OnlineAsyncResult<ClanData>> ChangeOwner(Guid newOwner);

    /// <summary>The code that lets friends in; fails when the club has none.</summary>
    Task<OnlineAsyncResult<ClubCode>> RetrieveClubCode(CancellationToken cancellationToken);

    /// <summary>Makes a new one, in place of the old one.</summary>
    Task<OnlineAsyncResult<ClubCode>> GenerateClubCode();

    /// <summary>Joins the club that a code belongs to.</summary>
    Task<OnlineAsyncResult<ClanData>> ValidateClubCode(string clubCode);

    Task<OnlineAsyncResult> SendInvitation(Guid profileId);

    /// <summary>Joins the club that has invited the player.</summary>
    Task<OnlineAsyncResult> AcceptInvitation(Guid clanId);

    Task<OnlineAsyncResult> DeclineInvitation(Guid clanId);

    /// <summary>Joins a public club at once, and asks the captain of another one.</summary>
    Task<OnlineAsyncResult> SendJoinRequest(Guid clanId);

    Task<OnlineAsyncResult> CancelJoinRequest(Guid clanId);

    Task<OnlineAsyncResult> AcceptJoinRequest(Guid profileId);

    Task<OnlineAsyncResult> DeclineJoinRequest(Guid profileId);
}

/*
 * Answers club requests from memory, with managers and ready-made clubs whose ids are the same in
 * every run. Reads go through Answer, which waits for Latency and then gives Refusal or the value.
 * Actions on the club, invitations and requests go through Change, which can also hold them back
 * until Silence ends. Methods such as Invite, Ask, Fill and Become play the others' part: they
 * change the state at once, whatever those three settings say. Both sides write the same live
 * values, so listeners hear of them in the same way.
 */
using Zarn.Accounts;
using Zarn.Clans.Chests;
using Zarn.Clans.Invitations;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Sdk;
using Zarn.Store;

namespace Zarn.Clans;

/// <summary>
/// Clubs without a league: they keep in memory what the player does, and tests and pictures decide what the others do.
/// </summary>
internal sealed class ClanTown : IClanManager
{
    /// <summary>The managers of the town, the player first. The last one has no profile.</summary>
    public static readonly IReadOnlyList<ProfileData> Managers =
    [
        Manager(1, "TouchdownTilda", "GB_001", 24), Manager(2, "Moritz Achterberg", "KC_001", 38), Manager(3, "sofia_k", "A_002", 22),
        Manager(4, "Mara_Lindqvist", "BUF_001", 31), Manager(5, "Ayumi", "SEA_003", 17), Manager(6, "Juno", "A_001", 14),
        Manager(7, "Bjørn Halvorsen-Lindqvist", "ATL_002", 29), Manager(8, "R. Castellanos", "TB_004", 33), Manager(9, "El Profe", "A_005", 25),
        Manager(10, "Hail Mary", "MIN_004", 12), Manager(11, "Gridiron Greta", "PHI_006", 0),
    ];

    /// <summary>A club for the player, with a chest.</summary>
    public static readonly ClanData Own = MakeClan(100, "Night Shift", "Sunday night on the sofa. Whoever scores least brings the snacks.", "ghost", "0DA8A3", ClanPrivacyType.Private, 0, 1, 2, 3, 4, 5, 6);

    /// <summary>Other clubs: public, on request, full, by invitation, and one with almost no description.</summary>
    public static readonly IReadOnlyList<ClanData> Others =
    [
        MakeClan(101, "Slow Cookers", "Nobody is in a hurry until the fourth quarter.", "noodles", "C89A9B", ClanPrivacyType.Public, 7, 8, 9),
        MakeClan(102, "Attic Bowl", "Founded in an attic, still there on Mondays.", "lava-lamp", "FF7F89", ClanPrivacyType.Private, 1, 2, 3),
        MakeClan(103, "Ballon Ovale", "Ceux qui perdent paient les crêpes.", "rabbit-variant", "01C5C5", ClanPrivacyType.Public, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10),
        MakeClan(104, "Coin Toss", "Heads we win.", "dice-5", "D3BE5E", ClanPrivacyType.Closed, 4, 5),
        MakeClan(105, "WWWWWWWWWWWWWWW", "", "anvil", "0090E8", ClanPrivacyType.Private, 6),
        MakeClan(106, "Porch Lights", "Neighbours first, points second.", "halloween", "8EB298", ClanPrivacyType.Public, 9, 10),
        MakeClan(107, "Left Hash", "Kickers are people too.", "umbrella", "8EABCA", ClanPrivacyType.Private, 10),
    ];

    private static readonly TimeSpan _day = TimeSpan.FromDays(1);

    /// <summary>
    /// Tells three cases apart: a club, none, and not known yet. After construction only Become and
    /// Forget set it.
    /// </summary>
    private readonly Live<OwnClan> _clan = new(OwnClan.None);
    private readonly Live<IReadOnlyList<ProfilePendingInvitation>> _invitations = new([]);
    private readonly Live<IReadOnlyList<PendingJoinRequest>> _ownRequests = new([]);
    private readonly Live<IReadOnlyList<PendingJoinRequest>> _requests = new([]);
    private readonly Live<ClanChest?> _chest = new(null);
    /// <summary>
    /// Set together with the chest by Fill. Become leaves both alone, so put the player into a club
    /// first and fill the chest afterwards.
    /// </summary>
    private readonly Live<ClanChestProgression?> _progression = new(null);
    private readonly Live<IReadOnlyList<ClanNews>> _news = new([]);
    /// <summary>
    /// The ids that waiting actions are about. A change puts a new set in place and never alters
    /// the old one, so a set that someone has read stays as it was.
    /// </summary>
    private readonly Live<IReadOnlySet<Guid>> _onTheirWay = new(new HashSet<Guid>());
    /// <summary>
    /// Null until GenerateClanCode has succeeded once.
    /// </summary>
    private ClanCode? _code;

    /// <param name="own">The player's club; null when they are in none.</param>
    public ClanTown(ClanData? own = null) => _clan.Value = own is null ? OwnClan.None : OwnClan.Of(own);

    public event Action<ProfilePendingInvitation>? OnNewInvitationNotification;

    public event Action<PendingJoinRequest>? OnNewJoinRequestNotification;

    public ILive<OwnClan> Clan => _clan;

    public ILive<IReadOnlyList<ProfilePendingInvitation>> ProfilePendingInvitations => _invitations;

    public ILive<IReadOnlyList<PendingJoinRequest>> ProfilePendingJoinRequests => _ownRequests;

    public ILive<IReadOnlyList<PendingJoinRequest>> ClanPendingJoinRequests => _requests;

    public ILive<ClanChest?> ClanChest => _chest;

    public ILive<ClanChestProgression?> ClanChestProgression => _progression;

    public ILive<IReadOnlyList<ClanNews>> CustomNotifications => _news;

    public ILive<IReadOnlySet<Guid>> OnTheirWay => _onTheirWay;

    /// <summary>
    /// The club "Ballon Ovale" has exactly this many members, which makes it the full one.
    /// </summary>
    public int MaxClanSize => 10;

    /// <summary>The clubs that can be found.</summary>
    public List<ClanData> Clans { get; } = [.. Others];

    /// <summary>The error with which every request fails; null when all succeed.</summary>
    public Code? Refusal { get; set; }

    /// <summary>How long every answer takes.</summary>
    public TimeSpan Latency { get; set; }

    /// <summary>Until this task ends, the player's actions stay unanswered, as if they were still on their way.</summary>
    public Task Silence { get; set; } = Task.CompletedTask;

    /// <summary>
    /// The player is the first of Managers, so a club has them as a member when index 0 is among
    /// its numbers.
    /// </summary>
    private static Guid Self => Managers[0].ProfileId;

    private static DateTime Now => TimeUtils.ServerTime();

    /// <summary>A refusal as the league would send it.</summary>
    public static Code Refuse(FeatureClanCode step, int number = 0) => ServiceError.CreateZarnError(FeatureCode.Clan, step, number);

    /// <summary>Puts up a week's chest of five rewards, filled with the player's own club's points.</summary>
    public void Fill(float points)
    {
        // Each tier has a number of its own, so TierInterval doesn't count here. The tiers take
        // 300, 500, 700, 900 and 1100 points, and are reached at 300, 800, 1500, 2400 and 3500.
        // Whole-number division gives them 1, 2, 2, 3 and 3 rewards.
        ClanChest chest = new()
        {
            Id = Guid.NewGuid(),
            VisibilityEndsAt = Now + 3 * _day,
            TierInterval = 300,
            Tiers = [.. Enumerable.Range(1, 5).Select(static tier => new ClanChestTier
            {
                Order = tier,
                CustomTierInterval = 100 + 200 * tier,
                Rewards = [.. Enumerable.Range(0, 1 + tier / 2).Select(reward => new SecondaryStoreItem { ItemId = new Guid(reward, 0, 0, new byte[8]), Quantity = 50 * tier })],
            })],
        };
        // Without a club the list is empty; the chest then has points in all but none by member,
        // and the division by shares never runs.
        List<ClanMember> members = Clan.Value.Clan?.Members ?? [];
        // The sum 1 + 2 + ... + n, by which each member gets more than the one before. With seven
        // members it is 28, so 1400 points give the first 50 and the last 350, and all shares add
        // up to the total.
        int shares = members.Count * (members.Count + 1) / 2;
        _chest.Value = chest;
        // The tier is the number of thresholds reached: 900 points pass 300 and 800 but not 1500,
        // which gives 2.
        _progression.Value = new ClanChestProgression
        {
            SeasonId = chest.Id,
            CurrentTier = Enumerable.Range(0, chest.Tiers.Count).Count(tier => chest.GetRequiresPoint(tier) <= points),
            TotalProgression = points,
            Progressions = members.Select((member, place) => (member, place)).ToDictionary(
                static one => one.member.ProfileId, one => new ClanChestMemberProgression { Progression = points * (one.place + 1) / shares }),
        };
    }

    /// <summary>Makes it unknown whether the player is in a club.</summary>
    public void Forget() => _clan.Value = OwnClan.Unknown;

    /// <summary>Puts the player into another club, or into none.</summary>
    public void Become(ClanData? clan) => _clan.Value = clan is null ? OwnClan.None : OwnClan.Of(clan);

    /// <summary>A captain invites the player.</summary>
    public void Invite(ClanData clan)
    {
        ProfilePendingInvitation invitation = new() { GroupId = clan.Id, InviterProfileId = clan.OwnerId, InviteeProfileId = Self, CreatedAt = Now, ExpiresAt = Now + 7 * _day };
        // The list is extended before the event is raised, so a handler already finds the
        // invitation in it.
        _invitations.Value = [.. _invitations.Value, invitation];
        OnNewInvitationNotification?.Invoke(invitation);
    }

    /// <summary>A manager asks to join the player's club.</summary>
    public void Ask(Guid profileId)
    {
        // A request is known by who made it: WithdrawRequest compares the requester and no club.
        PendingJoinRequest request = new() { RequesterProfileId = profileId, CreatedAt = Now, ExpiresAt = Now + 7 * _day };
        _requests.Value = [.. _requests.Value, request];
        // Raised last, for the same reason as in Invite.
        OnNewJoinRequestNotification?.Invoke(request);
    }

    /// <summary>Removes an invitation to the player or a request of theirs, as if it had ended on another device.</summary>
    public void Withdraw(Guid clanId)
    {
        // An id may stand in either list, so both are filtered. DeclineInvitation and
        // CancelJoinRequest can therefore share this, and an id that is in neither does no harm.
        _invitations.Value = [.. _invitations.Value.Where(one => one.GroupId != clanId)];
        _ownRequests.Value = [.. _ownRequests.Value.Where(one => one.GroupId != clanId)];
    }

    /// <summary>A manager takes back the request to join the player's club.</summary>
    public void WithdrawRequest(Guid profileId) => _requests.Value = [.. _requests.Value.Where(one => one.RequesterProfileId != profileId)];

    /// <summary>Adds news about something that a captain has done to the player.</summary>
    public void Tell(ClanNewsKind kind, ClanBase clan) =>
        _news.Value = [.. _news.Value, new ClanNews(kind, ClanNotification.Of(clan, Self))];

    public bool IsSelf(Guid profileId) => profileId == Self;

    public IReadOnlyList<ClanNews> FlushCustomNotifications()
    {
        // Kept before the list is emptied, so that the caller gets what this call removes. Without
        // news nothing is assigned.
        IReadOnlyList<ClanNews> news = _news.Value;
        if (news.Count > 0)
            _news.Value = [];
        return news;
    }

    /// <summary>
    /// The value is read after the delay, so a change made meanwhile is already in the answer.
    /// </summary>
    public Task<OnlineAsyncResult<OwnClan>> GetClan(CancellationToken cancellationToken) => Answer<OwnClan>(() => Clan.Value, cancellationToken);

    /// <summary>
    /// Fails as long as Fill has not put up a chest.
    /// </summary>
    public Task<OnlineAsyncResult<ClanChestProgression>> GetClanChestProgression(CancellationToken cancellationToken) =>
        Answer(() => ClanChestProgression.Value ?? OnlineAsyncResult.Failure<ClanChestProgression>(Refuse(FeatureClanCode.FetchClanChestProgression)), cancellationToken);

    /// <summary>
    /// The player's club need not be among Clans, so it is added to the search. It is null when
    /// they have none, and a null never matches the id.
    /// </summary>
    public Task<OnlineAsyncResult<ClanBase>> GetClanById(Guid clanId, CancellationToken cancellationToken) => Answer(
        () => Clans.Append(Clan.Value.Clan).FirstOrDefault(clan => clan?.Id == clanId) is { } clan
            ? clan
            : OnlineAsyncResult.Failure<ClanBase>(Refuse(FeatureClanCode.GetClanById, (int)CustomErrorClanCode.ClanNotFound)),
        cancellationToken);

    /// <summary>
    /// Pages count from 1: page 2 with a size of 3 skips the first three. An empty pattern matches
    /// every name, capitals don't matter, and a null privacy lets all kinds through.
    /// </summary>
    public Task<OnlineAsyncResult<List<ClanBase>>> SearchClans(int page, int pageSize, string namePattern, ClanPrivacyType? privacy, CancellationToken cancellationToken) =>
        Answer(() => OnlineAsyncResult.Success<List<ClanBase>>(
        [
            .. Clans.Where(clan => clan.Name.Contains(namePattern, StringComparison.OrdinalIgnoreCase) && (privacy is null || clan.PrivacyType == privacy))
                .Skip((page - 1) * pageSize).Take(pageSize),
        ]), cancellationToken);

    /// <summary>
    /// A new club has no id that a caller could know, so the action is marked with the player's own
    /// id. The player becomes both captain and sole member.
    /// </summary>
    public Task<OnlineAsyncResult<OwnClan>> CreateClan(ClanForm form) =>
        Change(Self, () => Become(Dress(new ClanData { Id = Guid.NewGuid(), OwnerId = Self, CreatedAt = Now, Members = [new ClanMember { ProfileId = Self, AddedAt = Now }] }, form)));

    /// <summary>
    /// Guid.Empty marks actions on the club as a whole, which are about no single manager.
    /// </summary>
    public Task<OnlineAsyncResult<OwnClan>> UpdateClan(ClanForm form) => ChangeOwn(Guid.Empty, clan => Dress(clan, form));

    /// <summary>
    /// A null from the change means no club: Become turns it into OwnClan.None.
    /// </summary>
    public Task<OnlineAsyncResult<OwnClan>> DeleteClan() => ChangeOwn(Guid.Empty, static _ => null);

    public Task<OnlineAsyncResult<OwnClan>> LeaveClan() => ChangeOwn(Guid.Empty, static _ => null);

    /// <summary>
    /// Someone who isn't a member is refused at once, without Latency or Silence. The comparison
    /// with true also covers a player without a club, where the left side is null.
    /// </summary>
    public Task<OnlineAsyncResult<OwnClan>> KickMember(Guid profileId) => Clan.Value.Clan?.Members.Exists(member => member.ProfileId == profileId) != true
        ? Task.FromResult(OnlineAsyncResult.Failure<OwnClan>(Refuse(FeatureClanCode.KickMember, ErrorDetails.NotGroupMember)))
        : ChangeOwn(profileId, clan => clan with { Members = [.. clan.Members.Where(member => member.ProfileId != profileId)] });

    public Task<OnlineAsyncResult<OwnClan>> ChangeOwner(Guid newOwner) => ChangeOwn(newOwner, clan => clan with { OwnerId = newOwner });

    public Task<OnlineAsyncResult<ClanCode>> RetrieveClanCode(CancellationToken cancellationToken) =>
        Answer(() => _code ?? OnlineAsyncResult.Failure<ClanCode>(Refuse(FeatureClanCode.ClanCodeNotFound, (int)CustomErrorClanCode.ClanCodeNotFound)), cancellationToken);

    /// <summary>
    /// The first call gives one code and later calls the other, so a renewal can be seen. The code
    /// is set inside the answer, so a Refusal keeps the old one. This skips Change, so Silence
    /// doesn't hold it back.
    /// </summary>
    public Task<OnlineAsyncResult<ClanCode>> GenerateClanCode() => Answer<ClanCode>(
        () => _code = new ClanCode { Code = _code is null ? "K7PX3W" : "4HTQ9M", ClanId = Clan.Value.Clan?.Id ?? Guid.Empty, ExpiresAt = Now + _day }, CancellationToken.None);

    /// <summary>
    /// The text of the code isn't looked at: any code leads into the first of Clans, which must not
    /// be empty. The action is marked with the player's id, because whoever enters a code doesn't
    /// know the club's.
    /// </summary>
    public Task<OnlineAsyncResult<OwnClan>> ValidateClanCode(string clanCode) => Join(Clans[0].Id, about: Self);

    /// <summary>
    /// Nothing is stored, as the invited manager's side isn't kept here. It still goes through
    /// Change, so that waiting and refusal can be shown.
    /// </summary>
    public Task<OnlineAsyncResult<OwnClan>> SendInvitation(Guid profileId) => Change(profileId, static () => { });

    public Task<OnlineAsyncResult<OwnClan>> AcceptInvitation(Guid clanId) => Join(clanId);

    public Task<OnlineAsyncResult<OwnClan>> DeclineInvitation(Guid clanId) => Change(clanId, () => Withdraw(clanId));

    /// <summary>
    /// A public club is joined straight away. Any other, and an id that isn't in Clans, only leaves
    /// a request in the player's list.
    /// </summary>
    public Task<OnlineAsyncResult<OwnClan>> SendJoinRequest(Guid clanId) => Clans.Find(clan => clan.Id == clanId) is { PrivacyType: ClanPrivacyType.Public }
        ? Join(clanId)
        : Change(clanId, () => _ownRequests.Value =
        [
            .. _ownRequests.Value,
            new PendingJoinRequest { GroupId = clanId, RequesterProfileId = Self, CreatedAt = Now, ExpiresAt = Now + 7 * _day },
        ]);

    public Task<OnlineAsyncResult<OwnClan>> CancelJoinRequest(Guid clanId) => Change(clanId, () => Withdraw(clanId));

    public Task<OnlineAsyncResult<OwnClan>> AcceptJoinRequest(Guid profileId) => ChangeOwn(profileId, clan =>
    {
        // The request goes in the same step in which its author becomes a member. Both happen
        // inside the change, so a Refusal leaves both undone.
        WithdrawRequest(profileId);
        return clan with { Members = [.. clan.Members, new ClanMember { ProfileId = profileId, AddedAt = Now }] };
    });

    public Task<OnlineAsyncResult<OwnClan>> DeclineJoinRequest(Guid profileId) => Change(profileId, () => WithdrawRequest(profileId));

    /// <summary>
    /// The id is made from the number, so it is the same in every run. Numbers begin at 1 and the
    /// places in Managers at 0: number 5 is Managers[4].
    /// </summary>
    private static ProfileData Manager(int number, string name, string avatar, uint level) =>
        new() { ProfileId = new Guid(number, 0, 0, new byte[8]), Name = name, Avatar = $"SP_Icon_Avatar_Profil_{avatar}", AvatarBackground = "1F6F78", ManagerLevel = level };

    /// <summary>
    /// The members are places in Managers, and the first becomes captain, so at least one is
    /// needed: 4, 5 makes Managers[4] the captain. This runs while the static fields are set, in
    /// the order of the text, so Managers has to stay above the clubs.
    /// </summary>
    private static ClanData MakeClan(int number, string name, string description, string logo, string colour, ClanPrivacyType privacy, params int[] members) => new()
    {
        Id = new Guid(number, 0, 0, new byte[8]),
        OwnerId = Managers[members[0]].ProfileId,
        Name = name,
        Description = description,
        Logo = logo,
        BackgroundColor = colour,
        DisplayNamePlate = true,
        PrivacyType = privacy,
        Members = [.. members.Select(static member => new ClanMember { ProfileId = Managers[member].ProfileId })],
    };

    /// <summary>
    /// Takes over what the form holds; the id, captain, members and times stay those of the given
    /// club.
    /// </summary>
    private static ClanData Dress(ClanData clan, ClanForm form) => clan with
    {
        Name = form.Name,
        Description = form.Description,
        Logo = form.Logo,
        BackgroundColor = form.BackgroundColor,
        DisplayNamePlate = form.DisplayNamePlate,
        PrivacyType = form.PrivacyType,
    };

    /// <summary>
    /// The action is marked with the club's id unless the caller names another.
    /// </summary>
    private Task<OnlineAsyncResult<OwnClan>> Join(Guid clanId, Guid? about = null) => Change(about ?? clanId, () =>
    {
        // The id must be one of Clans. The player joins a copy, so the club in Clans keeps its
        // members. Joining ends all the player's invitations and requests, not just those for this
        // club.
        ClanData clan = Clans.Find(one => one.Id == clanId)!;
        (_invitations.Value, _ownRequests.Value) = ([], []);
        Become(clan with { Members = [.. clan.Members, new ClanMember { ProfileId = Self, AddedAt = Now }] });
    });

    /// <summary>
    /// The player must be in a club when the change runs. The club is read only then, so several
    /// actions that waited for Silence build on each other's results and don't overwrite them.
    /// </summary>
    private Task<OnlineAsyncResult<OwnClan>> ChangeOwn(Guid about, Func<ClanData, ClanData?> change) => Change(about, () => Become(change(Clan.Value.Clan!)));

    /// <summary>
    /// With Silence ended, the action is simply answered. Otherwise the caller at once gets a
    /// silent timeout that carries the task for the real answer, and the id is listed in OnTheirWay
    /// until Silence ends.
    /// </summary>
    private async Task<OnlineAsyncResult<OwnClan>> Change(Guid about, Action change)
    {
        if (Silence.IsCompleted)
            return await Done();
        _onTheirWay.Value = new HashSet<Guid>(_onTheirWay.Value) { about };
        return OnlineAsyncResult.OnItsWay(ServiceError.CreateZarnError(FeatureCode.RequestManager, FeatureRequestManagerCode.Timeout, isSilence: true), Later());

        async Task<OnlineAsyncResult<OwnClan>> Later()
        {
            await Silence;
            // The id is removed before the answer is made, so a Latency that follows no longer
            // counts as on its way.
            _onTheirWay.Value = _onTheirWay.Value.Where(id => id != about).ToHashSet();
            return await Done();
        }

        Task<OnlineAsyncResult<OwnClan>> Done() => Answer<OwnClan>(() =>
        {
            // The change comes first, so that the answer holds the club as it is afterwards.
            change();
            return Clan.Value;
        }, CancellationToken.None);
    }

    private async Task<OnlineAsyncResult<T>> Answer<T>(Func<OnlineAsyncResult<T>> answer, CancellationToken cancellationToken) where T : notnull
    {
        // The delay runs on Time.Provider, so whoever replaces that clock also controls this wait.
        if (Latency > TimeSpan.Zero)
            await Task.Delay(Latency, Time.Provider, cancellationToken);
        // Refusal is read after the delay, so it can still be set while a request waits. When
        // there is one, the answer isn't run at all, and with it the change inside it.
        return Refusal ?? answer();
    }
}

using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Sdk;
using Zarn.Storage;

namespace Zarn.Accounts;

/// <summary>
/// Signs players in with the users that the device keeps for each league: one for its guest, one for a player with an account. The old user
/// is deleted only once the next one has a session, so that a failure in between loses no player.
/// </summary>
public sealed class AccountService(OnlineSDK online, Errands errands, IRestart? game, SessionService sessions) : IOnlineManager
{
    private const string GuestName = "ZarnGuestUser";
    private const string AccountName = "ZarnVelmoraConnectUser";

    private static readonly OnlineCall _signIn = new(FeatureCode.Core, FeatureCoreCode.MobileUserLinker, LogCategory.Login)
    {
        Expected = [ErrorDetails.WrongPassword, ErrorDetails.AccountNameTaken, ErrorDetails.AccountInputTooShort],
    };

    private static readonly OnlineCall _delete = new(FeatureCode.Core, FeatureCoreCode.MobileUserLinker, LogCategory.Login)
    {
        Expected = [ErrorDetails.NoSession],
    };

    private AccountLink? _pendingLink;
    private bool _isDeleting;

    /// <summary>Raised when the league has deleted the player: listeners delete what they keep of the player on this device.</summary>
    public event Action? OnAccountDeleted;

    /// <summary>Whether the player has an account. Linking sets <see cref="MobileUser"/> before the session says so, so either counts.</summary>
    public EAccountLinkStatus LinkingStatus =>
        online.Services.Session?.UserId is null && MobileUser is not { IsGuest: false } ? EAccountLinkStatus.NotLinked : EAccountLinkStatus.Linked;

    /// <summary>The device's user who is playing; null while nobody is.</summary>
    public MobileUserInfo? MobileUser { get; private set; }

    /// <summary>Whether the last player has an account that opens here without its password.</summary>
    public bool RemembersAccount => LastUser is { } last && !IsGuest(last);

    private MobileUsersStorage Users => online.Services.MobileUsers;

    /// <summary>The last player on this device.</summary>
    private MobileUserInfo? LastUser => Users.GetMobileUsers()?.Where(user => user is { IsValid: true, IsNew: false }).MaxBy(user => user.LastUsedAt);

    public void Init()
    {
        TidyUsers();
        sessions.Reconnect = TryReconnect;
        sessions.WasDeleted = LeaveDeleted;
    }

    /// <summary>Signs in the last player. Null when the player has to be asked first: on a new device, and after signing out.</summary>
    public async Task<OnlineAsyncResult<Session>?> TryAutoLogin()
    {
        if (LastUser is not { } last)
        {
            Logger.InfoLocal(LogCategory.Roaming, "Mobile user is new, cannot autologin");
            return null;
        }
        if (IsGuest(last) && !GuestData.Get().IsRememberedIn(online.Urls.League))
        {
            Logger.InfoLocal(LogCategory.Roaming, "Mobile user is guest and not remembered, cannot autologin");
            return null;
        }
        if (LoginData.GetLast() is { } before && LoginData.Get(online) is var now)
            Logger.InfoLocal(LogCategory.Roaming, "Login data. Current [stage: {0}, env: {1}] / Last  [stage: {2}, env: {3}]", now.Stage, now.Env, before.Stage, before.Env);
        OnlineAsyncResult<Session> session = await OpenSession(last);
        if (session.Failed)
            Logger.InfoLocal(LogCategory.Roaming, "Failed to open session in autologin");
        if (IsGuest(last) || session.Failed || session.Result.UserId is not null)
            return session;
        // The account was deleted on another device, so the league has opened an empty new one. This device's own guest may still exist.
        Logger.InfoLocal(LogCategory.Roaming, "The league doesn't know the account's player any more, cannot autologin");
        await sessions.DeleteSession();
        return null;
    }

    /// <summary>Signs in as this device's guest, whom the first call creates.</summary>
    /// <param name="remember">Whether later starts sign the guest in without asking.</param>
    public async Task<OnlineAsyncResult<Session>> ConnectAsGuest(bool remember = true)
    {
        if (MobileUser is { } current && IsGuest(current) && online.Services is { HasValidSession: true, Session: { } open })
        {
            Logger.DebugLocal(
                LogCategory.Roaming, "ConnectAsGuest: Already connected as a guest (name: {0}, roamingId: {1}, spaceId: {2})", current.Name, current.RoamingProfileId, open.SpaceId);
            return Remembered(open);
        }
        MobileUserInfo? guest = FindGuest() ?? CreateUser(GuestName);
        if (guest is null)
            return CannotKeepUser();
        OnlineAsyncResult<Session> session = await OpenSession(guest);
        if (session.Failed)
            return session;
        DeleteUsers(user => !IsGuest(user));
        return remember ? Remembered(session.Result) : session;
    }

    /// <summary>Signs in to an account. A new account takes over the device's guest with everything they have.</summary>
    public async Task<OnlineAsyncResult<Session>> ConnectToAccount(AccountCredentials account)
    {
        // The league answers this question only to a signed-in player, so the guest signs in first; a new account then takes that guest over.
        if (!online.Services.HasValidSession)
        {
            MobileUserInfo? guest = FindGuest() ?? CreateUser(GuestName);
            if (guest is null)
                return CannotKeepUser();
            OnlineAsyncResult<Session> asked = await OpenSession(guest);
            if (asked.Failed)
                return asked;
        }
        OnlineAsyncResult<AccountLink> link = await SignIn(account);
        return link.Failed ? link.Error : await SwitchTo(link.Result);
    }

    /// <summary>Links the player to an account while they play.</summary>
    public async Task<OnlineAsyncResult<LinkOutcome>> LinkAccount(AccountCredentials account)
    {
        OnlineAsyncResult<AccountLink> link = await SignIn(account);
        if (link.Failed)
            return link.Error;
        if (link.Result.RoamingProfileId != online.ProfileId)
        {
            _pendingLink = link.Result;
            return LinkOutcome.HasOtherProfile;
        }
        OnlineAsyncResult<Session> session = await SwitchTo(link.Result);
        return session.Failed ? session.Error : LinkOutcome.Linked;
    }

    /// <summary>After <see cref="LinkOutcome.HasOtherProfile"/>: switches to the account's own player, and starts the game anew.</summary>
    public async Task<OnlineAsyncResult<Session>> AcceptPendingLink()
    {
        if (_pendingLink is not { } link)
            return ServiceError.CreateZarnError(FeatureCode.Core, FeatureCoreCode.MobileUserLinker);
        OnlineAsyncResult<Session> session = await SwitchTo(link);
        if (session.Failed)
            return session;
        _pendingLink = null;
        // What is left of the guest would count for the other player.
        LiteLocalStorageManager.Clear();
        game?.RequestFullReload();
        return session;
    }

    /// <summary>After <see cref="LinkOutcome.HasOtherProfile"/>: stays with the player of this device.</summary>
    public void CancelPendingLink() => _pendingLink = null;

    /// <summary>Deletes the player on the league for good, then leads to the sign-in screen. When the league refuses, nothing has changed.</summary>
    public Task<OnlineAsyncResult<string>> DeleteAccount() => errands.Run([online.ProfileId], async errand =>
    {
        _isDeleting = true;
        OnlineAsyncResult<string> deleted = await Delete(errand);
        // The session ends with the player, so if the answer was lost, asking again is refused. Signing in again then opens either the same
        // player or an empty new one; both are to be deleted.
        if (_isDeleting && deleted.Error?.PlatformSpecificCode == ErrorDetails.NoSession && (await TryReconnect()).IsSuccess)
            deleted = await Delete(errand);
        // The session's renewal may have found the player gone first, and has already called LeaveDeleted.
        if (!_isDeleting)
            return deleted.IsSuccess ? deleted : OnlineAsyncResult.Success("");
        if (deleted.IsSuccess)
            LeaveDeleted();
        _isDeleting = false;
        return deleted;
    });

    /// <summary>
    /// Forgets the deleted player here and logs out. False when the player hasn't asked to be deleted. Called by the deletion or by the
    /// session's renewal, whichever notices first.
    /// </summary>
    private bool LeaveDeleted()
    {
        if (!_isDeleting)
            return false;
        _isDeleting = false;
        Forget();
        Guard.Raise(OnAccountDeleted);
        game?.RequestLogout();
        return true;
    }

    private async Task<OnlineAsyncResult<Session>> TryReconnect() => MobileUser is { } user
        ? await OpenSession(user)
        : ServiceError.CreateZarnError(FeatureCode.Core, FeatureCoreCode.MobileUserLinker);

    /// <summary>Deletes the players of all leagues from this device, accounts and guests. For tools that need a device like new.</summary>
    public void DeleteMobileAccounts()
    {
        Users.DeleteAllUsers();
        GuestData.Delete();
    }

    public Task Logout(bool keepAccount)
    {
        if (!keepAccount)
        {
            LiteLocalStorageManager.Clear();
            LoginData.Delete();
            GuestData.Save(online.Urls.League, isRemembered: false);
            // An account's player must need the password again, even when the last step of linking the account has failed.
            if (MobileUser is not { IsGuest: true })
                Forget();
        }
        return sessions.DeleteSession();
    }

    public void Shutdown() => OnAccountDeleted = null;

    private static bool IsGuest(MobileUserInfo user) => !user.Name.Equals(AccountName, StringComparison.OrdinalIgnoreCase);

    private static bool IsCalled(MobileUserInfo user, string name) => user.IsValid && user.Name.Equals(name, StringComparison.OrdinalIgnoreCase);

    /// <summary>The user with the real player: a new one may be left of a sign-in that was cut off, and was used last.</summary>
    private static MobileUserInfo? FindPlayer(IEnumerable<MobileUserInfo> users) => users.MaxBy(user => (!user.IsNew, user.LastUsedAt));

    private OnlineAsyncResult<Session> Remembered(Session session)
    {
        LoginData now = LoginData.Get(online);
        GuestData.Save(online.Urls.League, isRemembered: true, now);
        now.Save();
        return session;
    }

    /// <summary>
    /// Deletes what sign-ins have left behind, and all accounts but the last. A guest who has played stays, though there may be another one: nobody
    /// could ever open his player again.
    /// </summary>
    private void TidyUsers()
    {
        if (Users.GetMobileUsers() is not { } users)
        {
            online.ReportError(
                ServiceError.CreateZarnError(FeatureCode.Core, FeatureCoreCode.MobileUserFetch), LogCategory.Roaming, LogLevel.Critical, "Fetching mobile account failed");
            return;
        }
        Logger.DebugLocal(LogCategory.Roaming, "Fetching mobile account success {0}", users.Count);
        foreach (MobileUserInfo user in users)
        {
            Logger.DebugLocal(
                LogCategory.Roaming, "Mobile user {0}, rid {1}, last used {2:O}, valid {3}, guest {4}", user.Name, user.RoamingProfileId, user.LastUsedAt, user.IsValid, user.IsGuest);
        }
        HashSet<Guid?> kept =
        [
            .. new[] { GuestName, AccountName }.Select(name =>
                FindPlayer(users.Where(user => IsCalled(user, name)))?.MobileUserId),
            .. users.Where(static user => IsCalled(user, GuestName) && !user.IsNew).Select(static user => user.MobileUserId),
        ];
        DeleteUsers(user => !kept.Contains(user.MobileUserId));
    }

    private MobileUserInfo? FindGuest() => FindPlayer((Users.GetMobileUsers() ?? []).Where(user => user.IsValid && IsGuest(user)));

    private MobileUserInfo? CreateUser(string name)
    {
        MobileUserInfo? user = Users.CreateUser(name);
        if (user is not null)
            Logger.DebugLocal(LogCategory.Roaming, "New MobileUserInfo (name: {0} roamingId: {1} isGuest: {2})", name, user.RoamingProfileId, user.IsGuest);
        return user;
    }

    private Code CannotKeepUser()
    {
        Code code = ServiceError.CreateZarnError(FeatureCode.Core, FeatureCoreCode.MobileUserCreation);
        online.ReportError(code, LogCategory.Roaming, LogLevel.Critical);
        return code;
    }

    private async Task<OnlineAsyncResult<AccountLink>> SignIn(AccountCredentials account)
    {
        OnlineAsyncResult<AccountLink> link = await Ask(account);
        // The name may be taken by an earlier attempt of the same player, which made the account and then failed. Then signing in works.
        if (account.Create && link.Error?.PlatformSpecificCode == ErrorDetails.AccountNameTaken && await Ask(account with { Create = false }) is { IsSuccess: true } known)
            link = known;
        // The player belongs to the account from here on, even if opening the session fails.
        if (link.IsSuccess && link.Result.RoamingProfileId == online.ProfileId && MobileUser is { } user)
            MobileUser = user with { IsGuest = false };
        return link;
    }

    private Task<OnlineAsyncResult<AccountLink>> Ask(AccountCredentials account) =>
        online.Send(online.Services.VelmoraConnect.LaunchVelmoraConnectAuthentication(account.Name, account.Password, account.Create), _signIn);

    private Task<OnlineAsyncResult<string>> Delete(Errand errand) =>
        errand.Send(online.Services.User.DeleteAccount(isGuest: LinkingStatus == EAccountLinkStatus.NotLinked), _delete);

    /// <summary>
    /// Switches to an account's player. The guest who played before stays on the device, unless the account has taken that guest over.
    /// </summary>
    private async Task<OnlineAsyncResult<Session>> SwitchTo(AccountLink link)
    {
        if (CreateUser(AccountName) is not { } next)
            return CannotKeepUser();
        OnlineAsyncResult<Session> session = await OpenSession(next, link);
        if (session.Failed)
        {
            Users.DeleteUser(next.MobileUserId);
            return session;
        }
        GuestData.Save(online.Urls.League, isRemembered: false);
        LoginData.Get(online).Save();
        DeleteUsers(user => user.MobileUserId != next.MobileUserId && (!IsGuest(user) || user.RoamingProfileId == session.Result.ProfileId));
        return session;
    }

    private async Task<OnlineAsyncResult<Session>> OpenSession(MobileUserInfo user, AccountLink? link = null)
    {
        PlayerCredentials credentials = new(user.MobileUserId, link is null ? user.RoamingProfileId : link.RoamingProfileId, link?.RememberMeTicket);
        OnlineAsyncResult<Session> session = await sessions.ReplaceSession(credentials);
        if (session.IsSuccess)
            MobileUser = user with { RoamingProfileId = session.Result.ProfileId, LastUsedAt = Time.UtcNow, IsGuest = session.Result.UserId is null };
        return session;
    }

    private void DeleteUsers(Predicate<MobileUserInfo> which)
    {
        foreach (MobileUserInfo user in Users.GetMobileUsers() ?? [])
        {
            if (which(user))
                Users.DeleteUser(user.MobileUserId);
        }
    }

    private void Forget()
    {
        if (MobileUser is { } user)
            Users.DeleteUser(user.MobileUserId);
        MobileUser = null;
    }
}

/// <summary>Whether the player can be played on other devices too.</summary>
public enum EAccountLinkStatus
{
    /// <summary>A guest, who lives on this device only.</summary>
    NotLinked = 0,
    Linked = 1,
}

/// <summary>The result of linking the player to an account.</summary>
public enum LinkOutcome
{
    /// <summary>The player belongs to the account and plays on.</summary>
    Linked,

    /// <summary>The account has a player of its own. Nothing has changed yet: ask the player which of the two to go on with.</summary>
    HasOtherProfile,
}

using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Sdk;
using Zarn.Storage;

namespace Zarn.Accounts;

/// <summary>
/// Signs players in with the users that the device keeps: one for its guest, one for a player with an account. A user is let go only once
/// the session of the next one is open, so that no failure on the way loses anybody.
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

    /// <summary>Raised when the player has been deleted on the league: whoever keeps something of them on this device lets it go.</summary>
    public event Action? OnAccountDeleted;

    /// <summary>Whether the player has an account. He may have got it before the session knows.</summary>
    public EAccountLinkStatus LinkingStatus =>
        online.Services.Session?.UserId is null && MobileUser is not { IsGuest: false } ? EAccountLinkStatus.NotLinked : EAccountLinkStatus.Linked;

    /// <summary>The device's user who plays; absent while nobody does.</summary>
    public MobileUserInfo? MobileUser { get; private set; }

    /// <summary>Whether whoever played last has an account that opens here without its password.</summary>
    public bool RemembersAccount => LastUser is { } last && !IsGuest(last);

    private MobileUsersStorage Users => online.Services.MobileUsers;

    /// <summary>Who played last. A user who never had a session belongs to an attempt that was cut off.</summary>
    private MobileUserInfo? LastUser =>
        Users.GetMobileUsers()?.Where(user => user is { IsValid: true, RoamingProfileId: not null }).MaxBy(user => user.LastUsedAt);

    public void Init()
    {
        sessions.Reconnect = TryReconnect;
        sessions.WasDeleted = LeaveDeleted;
    }

    /// <summary>Signs in whoever played last. Nothing when the player is to be asked first: on a new device, and after signing out.</summary>
    public async Task<OnlineAsyncResult<Session>?> TryAutoLogin()
    {
        MobileUserInfo? last = LastUser;
        if (last is null || (IsGuest(last) && !GuestData.Get().IsRemembered))
            return null;
        OnlineAsyncResult<Session> session = await OpenSession(last);
        if (IsGuest(last) || session.Failed || session.Result.UserId is not null)
            return session;
        // The account was deleted on another device. Who came in is an empty newcomer, while this device's own guest may still be waiting.
        await sessions.DeleteSession();
        return null;
    }

    /// <summary>Signs in as this device's guest, who comes into being with the first call.</summary>
    /// <param name="remember">Whether he is to come in without being asked from now on.</param>
    public async Task<OnlineAsyncResult<Session>> ConnectAsGuest(bool remember = true)
    {
        if (MobileUser is { } current && IsGuest(current) && online.Services is { HasValidSession: true, Session: { } open })
            return Remembered(open);
        MobileUserInfo? guest = FindGuest() ?? Users.CreateUser(GuestName);
        if (guest is null)
            return CannotKeepUser();
        OnlineAsyncResult<Session> session = await OpenSession(guest);
        if (session.Failed)
            return session;
        DeleteUsers(user => !IsGuest(user));
        return remember ? Remembered(session.Result) : session;
    }

    /// <summary>Signs in to an account. One that is new takes over the device's guest with all that is theirs.</summary>
    public async Task<OnlineAsyncResult<Session>> ConnectToAccount(AccountCredentials account)
    {
        // Only somebody who is signed in may ask for an account: the guest, whom a new account takes over.
        if (!online.Services.HasValidSession)
        {
            MobileUserInfo? guest = FindGuest() ?? Users.CreateUser(GuestName);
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

    /// <summary>Goes on with the account's own player after <see cref="LinkOutcome.HasOtherProfile"/>, for which the game starts anew.</summary>
    public async Task<OnlineAsyncResult<Session>> AcceptPendingLink()
    {
        if (_pendingLink is not { } link)
            return ServiceError.CreateZarnError(FeatureCode.Core, FeatureCoreCode.MobileUserLinker);
        OnlineAsyncResult<Session> session = await SwitchTo(link);
        if (session.Failed)
            return session;
        _pendingLink = null;
        game?.RequestFullReload();
        return session;
    }

    /// <summary>Stays with the player of this device.</summary>
    public void CancelPendingLink() => _pendingLink = null;

    /// <summary>Deletes the player on the league for good, then leads to the sign-in screen. When the league refuses, nothing has changed.</summary>
    public Task<OnlineAsyncResult<string>> DeleteAccount() => errands.Run([online.ProfileId], async errand =>
    {
        _isDeleting = true;
        OnlineAsyncResult<string> deleted = await Delete(errand);
        // The ticket ends with the player, so when the answer got lost, the question asked again is refused. Who comes back then is either
        // the same player or an empty new one. Neither is to stay.
        if (_isDeleting && deleted.Error?.PlatformSpecificCode == ErrorDetails.NoSession && (await TryReconnect()).IsSuccess)
            deleted = await Delete(errand);
        // Whoever renewed the session in the meantime may have found the player gone, and has led on already.
        if (!_isDeleting)
            return deleted.IsSuccess ? deleted : OnlineAsyncResult.Success("");
        if (deleted.IsSuccess)
            LeaveDeleted();
        _isDeleting = false;
        return deleted;
    });

    /// <summary>Leads on once the league has done it, whoever has heard of it first. False when the player hasn't asked for it.</summary>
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

    public Task Logout(bool keepAccount)
    {
        if (!keepAccount)
        {
            LiteLocalStorageManager.Clear();
            GuestData.Save(isRemembered: false);
            // Nobody comes back to an account's player without its password, also when linking him failed in its last step.
            if (MobileUser is not { IsGuest: true })
                Forget();
        }
        return sessions.DeleteSession();
    }

    public void Shutdown() => OnAccountDeleted = null;

    private static bool IsGuest(MobileUserInfo user) => !user.Name.Equals(AccountName, StringComparison.OrdinalIgnoreCase);

    private static OnlineAsyncResult<Session> Remembered(Session session)
    {
        GuestData.Save(isRemembered: true);
        return session;
    }

    private MobileUserInfo? FindGuest() =>
        Users.GetMobileUsers()?.Where(user => user.IsValid && IsGuest(user)).MaxBy(user => (user.RoamingProfileId is not null, user.LastUsedAt));

    private Code CannotKeepUser()
    {
        Code code = ServiceError.CreateZarnError(FeatureCode.Core, FeatureCoreCode.MobileUserCreation);
        online.ReportError(code, LogCategory.Roaming, LogLevel.Critical);
        return code;
    }

    private async Task<OnlineAsyncResult<AccountLink>> SignIn(AccountCredentials account)
    {
        OnlineAsyncResult<AccountLink> link = await Ask(account);
        // An earlier attempt may have come as far as making the account.
        if (account.Create && link.Error?.PlatformSpecificCode == ErrorDetails.AccountNameTaken && await Ask(account with { Create = false }) is { IsSuccess: true } known)
            link = known;
        // Whatever comes of the rest, the account has the player now.
        if (link.IsSuccess && link.Result.RoamingProfileId == online.ProfileId && MobileUser is { } user)
            MobileUser = user with { IsGuest = false };
        return link;
    }

    private Task<OnlineAsyncResult<AccountLink>> Ask(AccountCredentials account) =>
        online.Send(online.Services.VelmoraConnect.LaunchVelmoraConnectAuthentication(account.Name, account.Password, account.Create), _signIn);

    private Task<OnlineAsyncResult<string>> Delete(Errand errand) =>
        errand.Send(online.Services.User.DeleteAccount(isGuest: LinkingStatus == EAccountLinkStatus.NotLinked), _delete);

    /// <summary>Goes on as the player of an account. The guest of before stays on the device, unless that is the same player.</summary>
    private async Task<OnlineAsyncResult<Session>> SwitchTo(AccountLink link)
    {
        if (Users.CreateUser(AccountName) is not { } next)
            return CannotKeepUser();
        OnlineAsyncResult<Session> session = await OpenSession(next, link);
        if (session.Failed)
        {
            Users.DeleteUser(next.MobileUserId);
            return session;
        }
        GuestData.Save(isRemembered: false);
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

/// <summary>What came of linking the player to an account.</summary>
public enum LinkOutcome
{
    /// <summary>The player belongs to the account and plays on.</summary>
    Linked,

    /// <summary>The account has a player of its own. Nothing has changed yet: ask which of the two is to go on.</summary>
    HasOtherProfile,
}

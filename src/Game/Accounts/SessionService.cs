using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Notifications;
using Zarn.Online.Retries;
using Zarn.Online.Sdk;

namespace Zarn.Accounts;

/// <summary>Keeps the player's session open, and renews it when it ends, until they sign out or sign in on another device.</summary>
public sealed class SessionService(OnlineSDK online, IRestart? game, PlayerNotificationService notices, ProfileManager profiles) : IOnlineManager
{
    private static readonly OnlineCall _open = new(FeatureCode.Core, FeatureCoreCode.MobileUserLinker, LogCategory.Roaming)
    {
        Expected = [ErrorDetails.SignedInElsewhere],
    };

    private static readonly OnlineCall _close = new(FeatureCode.Core, FeatureCoreCode.Connecting, LogCategory.Roaming)
    {
        FailureLevel = LogLevel.Warning,
        Expected = [ErrorDetails.NoSession],
    };

    /// <summary>How many sessions may be opened in a row, within a minute, when the league refuses the ticket of each.</summary>
    private const int MostRenewals = 7;

    private static readonly GrowingPause _pauseBetweenRenewals = new(TimeSpan.FromSeconds(1), TimeSpan.FromSeconds(15));

    private static readonly TimeSpan _recently = TimeSpan.FromMinutes(1);

    private readonly CancellationTokenSource _ended = new();
    private Task? _renewal;
    private int _renewals, _attempts;
    private TimeSpan _triedAt;

    /// <summary>Raised when the account was signed in on another device, which has ended the session here.</summary>
    public event Action? OnConcurrentSession;

    /// <summary>Opens a new session for the current player. Set by <see cref="AccountService"/>, which knows the device's users.</summary>
    internal Func<Task<OnlineAsyncResult<Session>>> Reconnect { private get; set; } = static () => throw new InvalidOperationException("Nobody knows who plays here.");

    /// <summary>
    /// Asked when the league opens a new player in place of the current one: whether the current one has asked to be deleted. If so, the
    /// callee logs out.
    /// </summary>
    internal Func<bool> WasDeleted { private get; set; } = static () => false;

    /// <summary>Whether the player has a session that the league accepts.</summary>
    public bool IsConnected => online.Services.HasValidSession;

    /// <summary>Whether the session has to be renewed. Not when another device has taken it: the two would go on taking it from each other.</summary>
    private bool IsLost => !IsConnected && !online.Services.IsOpenElsewhere && online.Services.Session is not null;

    public void Init()
    {
        notices.AddListener(NotificationSource.Authentication, AuthenticationClient.OpenedElsewhere, OnOpenedElsewhere);
        notices.AddListener(NotificationSource.Authentication, AuthenticationClient.SessionExtensionFailed, OnExtensionFailed);
        online.Connection.OnRegained += OnRegained;
        online.Services.Renewal = ValidateFromAnywhere;
    }

    public void Shutdown()
    {
        notices.RemoveListener(NotificationSource.Authentication, AuthenticationClient.OpenedElsewhere, OnOpenedElsewhere);
        notices.RemoveListener(NotificationSource.Authentication, AuthenticationClient.SessionExtensionFailed, OnExtensionFailed);
        online.Connection.OnRegained -= OnRegained;
        _ended.Cancel();
        OnConcurrentSession = null;
    }

    /// <summary>
    /// Renews a session that has ended; starts the game anew when that fails. Calls during a renewal wait for that same one.
    /// </summary>
    public Task ValidateSession()
    {
        if (IsLost && _renewal is null or { IsCompleted: true })
            _renewal = Renew();
        return IsLost ? _renewal! : Task.CompletedTask;
    }

    /// <summary>Signs a player in, in place of the current one. When that fails, nothing has changed.</summary>
    public async Task<OnlineAsyncResult<Session>> ReplaceSession(PlayerCredentials credentials)
    {
        Session? replaced = online.Services.Session;
        string country = profiles.Location?.CountryCode ?? FacadeClient.UnknownCountry;
        OnlineAsyncResult<Session> opened = await OpenInTime(credentials, country);
        if (opened.Failed)
            return opened;
        // An older session of the same player is ended by the league itself, once the requests that are still on their way have arrived.
        if (replaced is not null && replaced.ProfileId != opened.Result.ProfileId)
            Background.Observe(Leave(replaced));
        return opened;
    }

    /// <summary>Signs the player out on the league. Nothing happens when the session has ended already.</summary>
    public async Task DeleteSession()
    {
        if (!IsConnected)
            return;
        // While this waits another player may sign in, so it holds on to the services of the one who leaves.
        ServicesClient leaving = online.Services;
        if (leaving.Events.TakeBatch() is { } unsentSignals)
            await online.Send(unsentSignals, _close);
        await online.Send(leaving.Facade.DeleteSession(), _close);
    }

    /// <summary>Ends the session of the previous player, after sending the signals that still wait in their name.</summary>
    private async Task Leave(Session replaced)
    {
        if (online.Services.Events.TakeBatch() is { } unsentSignals)
            await online.Send(unsentSignals with { Session = replaced }, _close);
        await online.Send(online.Services.Facade.DeleteSession(replaced), _close);
    }

    /// <summary>Opens a session, but gives up after a while. Then the request is cancelled, so that a late answer signs nobody in.</summary>
    private async Task<OnlineAsyncResult<Session>> OpenInTime(PlayerCredentials credentials, string country)
    {
        using CancellationTokenSource tooLate = new();
        try
        {
            return await online.Send(online.Services.Facade.CreateSession(credentials, country), _open, tooLate.Token).InTime(CancellationToken.None);
        }
        catch (TimeoutException)
        {
            await tooLate.CancelAsync();
            return ServiceError.CreateVelServiceError(_open.Feature, _open.Step, ErrorDetails.TimedOut.Code, isSilence: true);
        }
    }

    /// <summary>
    /// Opens new sessions until the league accepts the ticket of one. Passing trouble is waited out; when the player can't be signed in any more,
    /// the game starts anew and says why.
    /// </summary>
    private async Task Renew()
    {
        Guid player = online.ProfileId;
        if (Time.Uptime - _triedAt > _recently)
            (_renewals, _attempts) = (0, 0);
        while (IsLost && online.Connection.HasInternetConnection)
        {
            // A session that opens isn't a success yet: whether its ticket is accepted shows only at the next request.
            if (_renewals >= MostRenewals)
            {
                StartAnew("the league refuses the tickets that it gives");
                return;
            }
            if (_attempts > 0)
                await Task.Delay(_pauseBetweenRenewals.After(_attempts), Time.Provider, _ended.Token);
            (_attempts, _triedAt) = (_attempts + 1, Time.Uptime);
            Logger.InfoLocal(LogCategory.Roaming, "The session has ended; opening a new one");
            OnlineAsyncResult<Session> renewed = await Reconnect();
            // The player may have signed out while this waited, and another one may be signing in. Or another device has the account.
            if (_ended.IsCancellationRequested || online.Services.IsOpenElsewhere)
                return;
            if (renewed.IsSuccess && renewed.Result.ProfileId == player)
            {
                _renewals++;
                Logger.InfoLocal(LogCategory.Roaming, "A new session is open");
            }
            else if (renewed.IsSuccess || renewed.Error is not ({ IsSilence: true } or { PlatformSpecificCode: ErrorDetails.DiskFull }))
            {
                // The league makes a new player in place of one that it no longer has. That one can't go on in the middle of the old one's game.
                if (renewed.IsSuccess && WasDeleted())
                    return;
                StartAnew(renewed.IsSuccess ? "the league knows somebody else here" : $"{renewed.Error}");
                return;
            }
        }

        void StartAnew(string reason)
        {
            Logger.ErrorLocal(LogCategory.Roaming, "The player can't be signed in any more, so the game starts anew: {0}", reason);
            game?.RequestFullReload();
        }
    }

    /// <summary><see cref="ValidateSession"/> for callers on other threads.</summary>
    private Task ValidateFromAnywhere()
    {
        TaskCompletionSource done = new(TaskCreationOptions.RunContinuationsAsynchronously);
        MainThread.Post(() => Background.Observe(Validate()));
        return done.Task;

        async Task Validate()
        {
            try
            {
                await ValidateSession();
            }
            finally
            {
                done.SetResult();
            }
        }
    }

    private void OnOpenedElsewhere(string type, string content)
    {
        // The notice may have waited in the queue while the player signed in again here.
        if (!online.Services.IsOpenElsewhere)
            return;
        Logger.WarningAll(LogCategory.Roaming, "Concurrent connection detected, logout in progress...");
        Guard.Raise(OnConcurrentSession);
    }

    private void OnExtensionFailed(string type, string content) => Background.Observe(ValidateSession());

    private void OnRegained() => Background.Observe(ValidateSession());
}

using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Notifications;
using Zarn.Online.Retries;
using Zarn.Online.Sdk;

namespace Zarn.Accounts;

/// <summary>Keeps one session open for as long as the player wants it, or until they sign in elsewhere.</summary>
public sealed class SessionService(OnlineSDK online, IRestart? game, PlayerNotificationService notices, ProfileManager profiles) : IOnlineManager
{
    private static readonly OnlineCall _open = new(FeatureCode.Core, FeatureCoreCode.MobileUserLinker, LogCategory.Roaming);

    private static readonly OnlineCall _close = new(FeatureCode.Core, FeatureCoreCode.Connecting, LogCategory.Roaming)
    {
        FailureLevel = LogLevel.Warning,
        Expected = [ErrorDetails.NoSession],
    };

    /// <summary>So many sessions in a row, within a minute, may turn out not to be worth their tickets.</summary>
    private const int MostRenewals = 7;

    private static readonly GrowingPause _pauseBetweenRenewals = new(TimeSpan.FromSeconds(1), TimeSpan.FromSeconds(15));

    private static readonly TimeSpan _recently = TimeSpan.FromMinutes(1);

    private readonly CancellationTokenSource _ended = new();
    private Task? _renewal;
    private int _renewals;
    private TimeSpan _renewedAt;

    /// <summary>Raised when the account was signed in on another device, which has ended the session here.</summary>
    public event Action? OnConcurrentSession;

    /// <summary>Opens a new session for the player of the moment. Whoever keeps the device's users sets it.</summary>
    internal Func<Task<OnlineAsyncResult<Session>>> Reconnect { private get; set; } = static () => throw new InvalidOperationException("Nobody knows who plays here.");

    /// <summary>
    /// Asked when the league has somebody new in place of the player: whether he has wanted to be deleted. Then whoever says so leads on.
    /// </summary>
    internal Func<bool> WasDeleted { private get; set; } = static () => false;

    /// <summary>Whether the league still knows the player.</summary>
    public bool IsConnected => online.Services.HasValidSession;

    /// <summary>Taking the session back from the player's other device would only make that one take it back in turn.</summary>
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
    /// Renews a session that has ended; starts the game anew when that fails. Whoever asks while a renewal is on its way waits for that one.
    /// </summary>
    public Task ValidateSession()
    {
        if (IsLost && _renewal is null or { IsCompleted: true })
            _renewal = Renew();
        return IsLost ? _renewal! : Task.CompletedTask;
    }

    /// <summary>Signs somebody in, in place of whoever is. When that fails, nothing has changed.</summary>
    public async Task<OnlineAsyncResult<Session>> ReplaceSession(PlayerCredentials credentials)
    {
        Session? replaced = online.Services.Session;
        string country = profiles.Location?.CountryCode ?? FacadeClient.UnknownCountry;
        OnlineAsyncResult<Session> opened = await OpenInTime(credentials, country);
        if (opened.Failed)
            return opened;
        // The league itself ends an older session of the same player, once what is still on its way has arrived.
        if (replaced is not null && replaced.ProfileId != opened.Result.ProfileId)
            Background.Observe(Leave(replaced));
        return opened;
    }

    /// <summary>Signs the player out on the league, which may know it already.</summary>
    public async Task DeleteSession()
    {
        if (!IsConnected)
            return;
        // By the time the signals have arrived somebody else may be signed in. This ends the session of who leaves.
        ServicesClient leaving = online.Services;
        if (leaving.Events.TakeBatch() is { } unsentSignals)
            await online.Send(unsentSignals, _close);
        await online.Send(leaving.Facade.DeleteSession(), _close);
    }

    /// <summary>Ends the session of the player of before, to whom the signals belong that still wait.</summary>
    private async Task Leave(Session replaced)
    {
        if (online.Services.Events.TakeBatch() is { } unsentSignals)
            await online.Send(unsentSignals with { Session = replaced }, _close);
        await online.Send(online.Services.Facade.DeleteSession(replaced), _close);
    }

    /// <summary>Nobody waits for ever to be signed in. Who was told that it has failed isn't signed in by a late answer.</summary>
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
    /// Opens new sessions until the league takes the ticket of one. Passing trouble is sat out; whoever can't be signed in any more is
    /// led to the start, where a sentence says why.
    /// </summary>
    private async Task Renew()
    {
        Guid player = online.ProfileId;
        Code? trouble = null;
        // A league that opens sessions but refuses their tickets must not be asked for one after the other.
        if (Time.Uptime - _renewedAt > _recently)
            _renewals = 0;
        while (IsLost && online.Connection.HasInternetConnection)
        {
            // Whether the league takes the last ticket shows only afterwards.
            if (_renewals >= MostRenewals)
            {
                StartAnew(trouble is null ? "the league refuses the tickets that it gives" : $"{trouble}");
                return;
            }
            if (_renewals > 0)
                await Task.Delay(_pauseBetweenRenewals.After(_renewals), Time.Provider, _ended.Token);
            (_renewals, _renewedAt) = (_renewals + 1, Time.Uptime);
            Logger.InfoLocal(LogCategory.Roaming, "The session has ended; opening a new one");
            OnlineAsyncResult<Session> renewed = await Reconnect();
            // By now somebody else may be about to sign in.
            if (_ended.IsCancellationRequested)
                return;
            trouble = renewed.Error;
            if (renewed.IsSuccess && renewed.Result.ProfileId == player)
            {
                Logger.InfoLocal(LogCategory.Roaming, "A new session is open");
            }
            else if (renewed.IsSuccess || renewed.Error is not ({ IsSilence: true } or { PlatformSpecificCode: ErrorDetails.DiskFull }))
            {
                // In place of a player whom the league no longer has, it makes a new one. They can't go on in the middle of the other's game.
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

    /// <summary>The same for callers on other threads.</summary>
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
        // It may have waited here while the player signed in again.
        if (!online.Services.IsOpenElsewhere)
            return;
        Logger.WarningAll(LogCategory.Roaming, "Concurrent connection detected, logout in progress...");
        Guard.Raise(OnConcurrentSession);
    }

    private void OnExtensionFailed(string type, string content) => Background.Observe(ValidateSession());

    private void OnRegained() => Background.Observe(ValidateSession());
}

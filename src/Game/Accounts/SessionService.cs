using Zarn.Core;
using Zarn.Engine;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Notifications;
using Zarn.Online.Parameters;
using Zarn.Online.Sdk;

namespace Zarn.Accounts;

/// <summary>Keeps one session open for as long as the player wants it, or until they sign in elsewhere.</summary>
internal sealed class SessionService(OnlineSDK online, IRestart? game, IPlayerNotificationService notices, IProfileManager profiles, ISpaceParametersManager parameters) : ISessionService
{
    private static readonly OnlineCall _open = new(FeatureCode.Core, FeatureCoreCode.MobileUserLinker, LogCategory.Roaming);

    private static readonly OnlineCall _close = new(FeatureCode.Core, FeatureCoreCode.Connecting, LogCategory.Roaming)
    {
        FailureLevel = LogLevel.Warning,
        Expected = [ErrorDetails.NoSession],
    };

    private Task? _renewal;

    public event Action? OnConcurrentSession;

    public Func<Task<OnlineAsyncResult<Session>>> Reconnect { private get; set; } = static () => throw new InvalidOperationException("Nobody knows who plays here.");

    public bool IsConnected => online.Services.HasValidSession;

    public void Init()
    {
        notices.AddListener(NotificationSource.Authentication, AuthenticationClient.OpenedElsewhere, OnOpenedElsewhere);
        notices.AddListener(NotificationSource.Authentication, AuthenticationClient.SessionExtensionFailed, OnExtensionFailed);
        online.Connection.OnRegained += OnRegained;
    }

    public void Shutdown()
    {
        notices.RemoveListener(NotificationSource.Authentication, AuthenticationClient.OpenedElsewhere, OnOpenedElsewhere);
        notices.RemoveListener(NotificationSource.Authentication, AuthenticationClient.SessionExtensionFailed, OnExtensionFailed);
        online.Connection.OnRegained -= OnRegained;
        OnConcurrentSession = null;
    }

    public Task ValidateSession()
    {
        // Taking the session back from the player's other device would only make that one take it back in turn.
        if (IsConnected || online.Services.IsOpenElsewhere || online.Services.Session is null)
            return Task.CompletedTask;
        if (_renewal is null or { IsCompleted: true })
            _renewal = Renew();
        return _renewal;
    }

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
            await online.Send(unsentSignals.Sent(http => http with { Session = replaced }), _close);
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
            return ServiceError.CreateZarnError(_open.Feature, _open.Step);
        }
    }

    private async Task Renew()
    {
        Logger.InfoLocal(LogCategory.Roaming, "Session was expired, trying to reconnect.");
        Guid player = online.ProfileId;
        OnlineAsyncResult<Session> renewed = await Reconnect();
        // In place of a player whom the league no longer has, it makes a new one. They can't go on in the middle of the other's game.
        if (renewed.IsSuccess && renewed.Result.ProfileId == player)
        {
            Logger.InfoLocal(LogCategory.Roaming, "Session was successfully renewed.");
            // Nobody has heard what was switched meanwhile, or that the league's clock has jumped.
            Background.Observe(parameters.RequestSpaceParametersAsync());
        }
        else if (renewed.IsSuccess || online.Connection.HasInternetConnection)
        {
            Logger.ErrorLocal(LogCategory.Roaming, "Failed to reconnect after token expired, reloading app.");
            game?.RequestFullReload();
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

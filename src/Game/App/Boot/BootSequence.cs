using Zarn.Accounts;
using Zarn.App.Flow;
using Zarn.Connectivity;
using Zarn.CrashReports;
using Zarn.LiveOps;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Sdk;
using Zarn.Platform.Consent;
using Zarn.SceneLoading;
using Zarn.Versions;

namespace Zarn.App.Boot;

/// <summary>
/// The way from the start of the services to a signed-in player. The league may close it at any moment: for work on the league, or
/// because this version is too old.
/// </summary>
internal sealed class BootSequence
{
    private readonly StepFlow<EBootState> _steps;
    private readonly TaskCompletionSource _end = new();
    private readonly GameManager _game;

    /// <param name="game">Whose world begins here.</param>
    public BootSequence(GameManager game)
    {
        _game = game;
        _steps = new("BootSequence", OnStepFailed, static (_, step) => SceneViewerManager.Instance.Progress = StartProgress.Of(step));
        _steps.AddLimited(EBootState.Start, Start);
        _steps.Add(EBootState.CheckInternet, CheckInternet);
        _steps.AddLimited(EBootState.DevelopperMenu, static _ => Task.FromResult(EBootState.Initialize));
        _steps.AddLimited(EBootState.Initialize, Initialize);
        _steps.Add(EBootState.LegalAgreement, LegalAgreement);
        _steps.AddLimited(EBootState.Attribution, Attribution);
        _steps.Add(EBootState.Login, Login);
        _steps.AddLimited(EBootState.OnlineReadiness, OnlineReadiness);
        _steps.Add(EBootState.End, End);
        _steps.Add(EBootState.Faulted, GameManager.Stay<EBootState>);
        _steps.Add(EBootState.Maintenance, left => Close(Scenes.Maintenance, left));
        _steps.Add(EBootState.ForceUpdate, left => Close(Scenes.ForceUpdate, left));
    }

    private static OnlineSDK Online => OnlineSDK.Instance;

    private static NetworkConnection Connection => SystemUniverse.Instance.ConnectivityManager.Connection;

    /// <summary>Ends with a signed-in player; fails with the first step that does. In a closed league it doesn't end.</summary>
    public Task Run(CancellationToken stop)
    {
        _steps.SwitchTo(EBootState.Start);
        return _end.Task.WaitAsync(stop);
    }

    /// <summary>Every frame: whether the league is still open to us.</summary>
    public void Update()
    {
        if (Online.State < EOnlineSDKState.Initialized || _steps.Current == EBootState.Maintenance)
            return;
        RemoteSwitchManager switches = _game.Universe.LiveOps.Switches;
        if (switches.IsMaintenanceModeEnabled)
            _steps.SwitchTo(EBootState.Maintenance);
        else if (switches.IsForceUpdateEnabled && _steps.Current != EBootState.ForceUpdate)
            _steps.SwitchTo(EBootState.ForceUpdate);
    }

    /// <summary>Leaves it where it stands.</summary>
    public void Shutdown() => _steps.Stop();

    private Task<EBootState> Start(CancellationToken left)
    {
        SystemUniverse system = SystemUniverse.Instance;
        system.Init();
        VersionManager version = system.VersionManager;
        Logger.Initialize(Online, version.AppVersion, version.AppVersionExtra);
        OnlineSettings settings = new(GameManager.LeagueAddress, Connection, system.PersistentStorageManager)
        {
            AppVersion = version.AppVersion,
            LocaleCode = static () => LocalizationDB.ActiveLocaleCode,
            Downloads = system.Downloads,
        };
        _game.Universe = new GameplayUniverse(Online, settings, system.Configuration.Platform, _game);
        return Task.FromResult(EBootState.CheckInternet);
    }

    /// <summary>The start doesn't wait for them, however long they take: what is shown by then changes as soon as they are here.</summary>
    private static async Task LoadRemoteTexts(SystemUniverse system, CancellationToken quitting)
    {
        await system.AssetCatalogs.InitLocalizationRemoteCatalogsAsync();
        await RemoteTextLoader.Load(system.AssetFiles, quitting);
    }

    private async Task<EBootState> CheckInternet(CancellationToken left)
    {
        await _game.LeagueReady.WaitAsync(left);
        Background.Observe(LoadRemoteTexts(SystemUniverse.Instance, Stage.Current.Quitting));
        _game.ConnectionNotices.Watch();
        SystemUniverse.Instance.ConnectivityManager.StartToCheckConnectivity();
        // The league may have answered while the window opened.
        if (!Connection.HasInternetConnection)
            await Wait.Until(static () => Connection.HasInternetConnection, left);
        return EBootState.DevelopperMenu;
    }

    private async Task<EBootState> Initialize(CancellationToken left)
    {
        Online.Initialize();
        Background.Observe(SystemUniverse.Instance.AssetCatalogs.InitRemoteCatalogsAsync());
        await Online.PostInitialize();
        return EBootState.LegalAgreement;
    }

    private async Task<EBootState> LegalAgreement(CancellationToken left)
    {
        await new PrivacyFlow(_game.Universe.Platform.Agreement).Run(left);
        Background.Observe(SceneViewerManager.Instance.ShowLoadingScreen());
        return EBootState.Attribution;
    }

    /// <summary>Nobody waits for what the service finds out.</summary>
    private Task<EBootState> Attribution(CancellationToken left)
    {
        _game.Universe.Platform.Attribution.Configure();
        _game.Universe.Platform.Attribution.Start();
        return Task.FromResult(EBootState.Login);
    }

    private async Task<EBootState> Login(CancellationToken left)
    {
        Session session = await new MobileLoginFlow(_game.Universe.Accounts.Accounts, _game.Universe.Accounts.Profiles).StartLogin(left);
        Logger.InfoLocal(LogCategory.Login, "Signed in: {0}", session);
        SystemUniverse.Instance.CrashReporterManager.UpdateGameSession(new CrashSession(
            session.Environment, $"{session.SessionId}", $"{session.SpaceId}", $"{WireIds.Application}", $"{session.ProfileId}", $"{session.UserId}", Time.UtcNow));
        Background.Observe(SceneViewerManager.Instance.ShowLoadingScreen());
        return EBootState.OnlineReadiness;
    }

    private Task<EBootState> OnlineReadiness(CancellationToken left)
    {
        using (WatchDogMarker.Auto())
            Online.PostLogin();
        return Task.FromResult(EBootState.End);
    }

    private async Task<EBootState> End(CancellationToken left)
    {
        _end.TrySetResult();
        return await GameManager.Stay<EBootState>(left);
    }

    /// <summary>There is nothing left for the player but to close the program.</summary>
    private static async Task<EBootState> Close(Scenes scene, CancellationToken left)
    {
        await SceneViewerManager.Instance.LoadScene(scene);
        return await GameManager.Stay<EBootState>(left);
    }

    private void OnStepFailed(EBootState step, Exception error)
    {
        Code code = error is OnlineException known ? known.Code : ServiceError.CreateZarnError(FeatureCode.Core, FeatureCoreCode.Connecting, (int)step);
        _steps.SwitchTo(EBootState.Faulted);
        _end.TrySetException(new OnlineException(code, $"{step} failed: {error.Message}"));
    }
}

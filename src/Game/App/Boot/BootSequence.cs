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
/// The steps from the start of the services to a signed-in player. The league may interrupt them at any moment: for maintenance, or because
/// this version is too old.
/// </summary>
internal sealed class BootSequence
{
    private readonly StepFlow<EBootState> _steps;
    private readonly TaskCompletionSource _end = new();
    private readonly GameManager _game;

    /// <param name="game">The game whose <see cref="GameManager.Universe"/> the first step makes.</param>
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

    /// <summary>Ends when a player is signed in; fails when a step fails. While the league is closed it never ends.</summary>
    public Task Run(CancellationToken stop)
    {
        _steps.SwitchTo(EBootState.Start);
        return _end.Task.WaitAsync(stop);
    }

    /// <summary>Checks in every frame whether the league has closed or refuses this version.</summary>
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

    /// <summary>Stops at the current step.</summary>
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

    /// <summary>Loads newer texts while the start goes on: texts that are already on the screen change when they arrive.</summary>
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
        // The first ping may have been answered while the window opened.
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

    /// <summary>Starts the service that finds out which advertisement brought the player here. The boot doesn't wait for its answer.</summary>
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

    /// <summary>Shows a screen that the player can only leave by closing the program.</summary>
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

using Zarn.Accounts;
using Zarn.App.Boot;
using Zarn.App.Flow;
using Zarn.App.Screens;
using Zarn.Connectivity;
using Zarn.Ftue;
using Zarn.LiveOps;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Parameters;
using Zarn.Online.Tracking;
using Zarn.RemoteAssets;
using Zarn.SceneLoading;
using Zarn.Store;
using Zarn.UI.Overlays;
using Zarn.UI.Stadium;

namespace Zarn.App;

// The way from the logo to the main menu and back.
public sealed partial class GameManager
{
    /// <summary>How long signing out may take, so that leaving never hangs on a slow league.</summary>
    private static readonly TimeSpan _longestGoodbye = TimeSpan.FromSeconds(5);

    /// <summary>How long the start waits to learn whether the player still has the welcome pack to open.</summary>
    private static readonly TimeSpan _longestDoubt = TimeSpan.FromSeconds(10);

    private readonly StepFlow<EGameState> _flow;
    private BootSequence? _boot;
    private Code? _failure;

    private bool IsLeaving => CurrentState is EGameState.Logout or EGameState.FullReload or EGameState.Maintenance or EGameState.ForceUpdate or EGameState.Shutdown;

    /// <summary>Signs the player out and starts anew. While the game is starting anew already, nothing happens.</summary>
    public void RequestLogout() => Leave(EGameState.Logout);

    /// <summary>Starts anew with the same player. While the game is starting anew already, nothing happens.</summary>
    public void RequestFullReload() => Leave(EGameState.FullReload);

    /// <summary>Takes a newcomer who is in the menu already back to the welcome.</summary>
    internal void Welcome()
    {
        if (CurrentState == EGameState.Gameplay)
            _flow.SwitchTo(EGameState.Ftue);
    }

    private StepFlow<EGameState> CreateFlow()
    {
        StepFlow<EGameState> flow = new("GameManager", OnStepFailed, (_, state) => Guard.Raise(OnGameStateChanged, state));
        flow.Add(EGameState.Boot, Boot, LeaveBoot);
        flow.AddLimited(EGameState.PreGameplay, PreGameplay);
        flow.Add(EGameState.Ftue, Ftue);
        flow.Add(EGameState.Download, Download);
        flow.Add(EGameState.Gameplay, Gameplay);
        flow.Add(EGameState.Maintenance, left => StartAnew(keepAccount: true, left));
        flow.Add(EGameState.ForceUpdate, left => StartAnew(keepAccount: true, left));
        flow.Add(EGameState.Logout, left => StartAnew(keepAccount: false, left));
        flow.Add(EGameState.FullReload, FullReload);
        flow.Add(EGameState.Shutdown, Shutdown);
        return flow;
    }

    private void Leave(EGameState way)
    {
        if (!IsLeaving)
            _flow.SwitchTo(way);
    }

    private void OnStepFailed(EGameState state, Exception error)
    {
        // The league's refusals and timeouts don't come from a fault in the code, so the log needs no stack.
        Logger.ErrorAll(LogCategory.Flow, "Game flow error in {0}: {1}", state, error is OnlineException or TimeoutException ? error.Message : error);
        _failure = error is OnlineException known ? known.Code : ServiceError.CreateZarnError(FeatureCode.Core, FeatureCoreCode.GenericError, (int)state);
        if (state == EGameState.FullReload)
        {
            // The failure's own screen has failed, so the game starts anew without it.
            ShutdownUniverse();
            _flow.SwitchTo(EGameState.Boot);
        }
        else
        {
            _flow.SwitchTo(EGameState.FullReload);
        }
    }

    private async Task<EGameState> Boot(CancellationToken left)
    {
        _failure = null;
        _boot = new BootSequence(this);
        await _boot.Run(left);
        return EGameState.PreGameplay;
    }

    private void LeaveBoot()
    {
        _boot?.Shutdown();
        _boot = null;
    }

    private async Task<EGameState> PreGameplay(CancellationToken left)
    {
        RemoteSwitchManager switches = Universe.LiveOps.Switches;
        switches.OnMaintenanceMode += _ => Leave(EGameState.Maintenance);
        switches.OnForceUpdateMode += _ => Leave(EGameState.ForceUpdate);
        TrackingEvents.SetProfileConfirmed(true);
        Task fetching = Universe.StartGameplay();
        // Some of it arrives after the menu has opened.
        Patience.Abandon(fetching);
        while (OnlineSDK.Instance.State != EOnlineSDKState.Ready)
        {
            if (fetching.IsFaulted)
                await fetching;
            SceneViewerManager.Instance.Progress = StartProgress.Of(OnlineSDK.Instance.Settled);
            await Wait.Frame.Or(left);
        }
        return EGameState.Ftue;
    }

    /// <summary>Lets a new player choose a team and open the first pack.</summary>
    private async Task<EGameState> Ftue(CancellationToken left)
    {
        FTUERewardsManager rewards = Universe.Store.FirstRewards;
        // When it takes too long the player goes on to the menu, and LateWelcome brings them back here once the answer has come.
        for (TimeSpan begin = Time.Real; rewards.WelcomePack == FirstReward.NotKnown && Time.Real - begin < _longestDoubt;)
            await Wait.Frame.Or(left);
        if (rewards.WelcomePack == FirstReward.Open)
        {
            FtueVisit welcome = new(FtueContext.Guided);
            await SceneViewerManager.Instance.LoadScene(Scenes.Ftue, welcome);
            if (await welcome.Welcomed.WaitAsync(left))
                TrackingEvents.SendTutorialCompleted();
        }
        else if (rewards.WelcomePack == FirstReward.Taken)
            WelcomedDevice.SaveWelcomePackCompleted();
        return EGameState.Download;
    }

    private async Task<EGameState> Download(CancellationToken left)
    {
        SystemUniverse system = SystemUniverse.Instance;
        DownloadAllState download = new(system.AssetDownload, system.ConnectivityManager, new DownloadScreens(system.AssetDownload));
        await download.CheckForDownload(Universe.Basics.Switches.GetFeatureSwitch(FeatureSwitch.DownloadAllBootSequence), left);
        return EGameState.Gameplay;
    }

    private async Task<EGameState> Gameplay(CancellationToken left)
    {
        // After a late welcome the menu is still there.
        if (MainMenu.Instance is null)
            await OpenMenu();
        await SceneViewerManager.Instance.Arrival.WaitAsync(left);
        await OnlineSDK.Instance.MenuOpened(left);
        return await Stay<EGameState>(left);
    }

    private async Task OpenMenu()
    {
        // Desktops have no advertising id.
        if (Universe.Platform.Attribution is { IsTracking: true } attribution)
            TrackingEvents.SendMobileMarketingInfo(attribution.InstallationId, advertisingId: "");
        TrackingEvents.SendCrossplayEvent(true);
        TrackingEvents.SendLanguageChangedEvent();
        TrackingEvents.SendPushNotificationFollowUpEvent($"{SystemUniverse.Instance.VersionManager.AppVersion}", "Unknown");
        using (WatchDogMarker.Auto())
            await SceneViewerManager.Instance.LoadScene(Scenes.Events);
    }

    private async Task<EGameState> FullReload(CancellationToken left)
    {
        if (_failure is not { } code)
            return await StartAnew(keepAccount: true, left);
        await OfferAnotherTry(code, left);
        ShutdownUniverse();
        return EGameState.Boot;
    }

    /// <summary>Tells the player what happened. Ends when they want to try again, or by itself when the network was away and is back.</summary>
    private static async Task OfferAnotherTry(Code code, CancellationToken left)
    {
        StartFailure failure = new(code);
        await SceneViewerManager.Instance.LoadScene(Scenes.StartFailed, failure);
        NetworkConnection connection = SystemUniverse.Instance.ConnectivityManager.Connection;
        bool wasLost = false;
        while (!failure.WantsToTryAgain && !(wasLost && !connection.IsLost))
        {
            wasLost |= connection.IsLost;
            await Wait.Frame.Or(left);
        }
    }

    private async Task<EGameState> StartAnew(bool keepAccount, CancellationToken left)
    {
        await SceneViewerManager.Instance.ShowLoadingScreen();
        await SceneViewerManager.Instance.LoadScene(Scenes.Logout);
        try
        {
            if (OnlineSDK.Instance.State > EOnlineSDKState.Prepared)
                await OnlineSDK.Instance.Logout(keepAccount).WaitAsync(_longestGoodbye, Time.Provider, left);
        }
        catch (Exception error) when (!left.IsCancellationRequested)
        {
            Logger.WarningAll(LogCategory.Flow, "The league wasn't told that the player leaves: {0}", error.Message);
        }
        TrackingEvents.SetProfileConfirmed(false);
        ShutdownUniverse();
        return EGameState.Boot;
    }

    private Task<EGameState> Shutdown(CancellationToken left)
    {
        ShutdownUniverse();
        Presence.Change(PlatformState.Suspended);
        return Stay<EGameState>(left);
    }

    /// <summary>Ends all services, in the reverse order of their start.</summary>
    private void ShutdownUniverse()
    {
        Guard.Call(OverlayHost.CloseAll);
        // The next one to sign in mustn't meet them.
        HomeStadium.Instance?.Athletes = [];
        _universe = null;
        Guard.Call(OnlineSDK.Instance.Shutdown);
        Guard.Call(SystemUniverse.Instance.Shutdown);
    }

    /// <summary>For a step that never ends by itself: waits until the flow leaves it.</summary>
    internal static async Task<T> Stay<T>(CancellationToken left)
    {
        await Task.Delay(Timeout.InfiniteTimeSpan, left);
        throw new System.Diagnostics.UnreachableException();
    }
}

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

namespace Zarn.App;

// The way from the logo to the main menu and back.
public sealed partial class GameManager
{
    /// <summary>Nobody who leaves should wait long for the league to say goodbye.</summary>
    private static readonly TimeSpan _longestGoodbye = TimeSpan.FromSeconds(5);

    /// <summary>So long it may take to find out whether somebody is new.</summary>
    private static readonly TimeSpan _longestDoubt = TimeSpan.FromSeconds(10);

    private readonly StepFlow<EGameState> _flow;
    private BootSequence? _boot;
    private Code? _failure;

    private bool IsLeaving => CurrentState is EGameState.Logout or EGameState.FullReload or EGameState.Maintenance or EGameState.ForceUpdate or EGameState.Shutdown;

    /// <summary>Signs the player out and starts anew. While the game is starting anew already, nothing happens.</summary>
    public void RequestLogout() => Leave(EGameState.Logout);

    /// <summary>Starts anew with the same player. While the game is starting anew already, nothing happens.</summary>
    public void RequestFullReload() => Leave(EGameState.FullReload);

    /// <summary>Goes back to the first steps of a newcomer who is in the menu already.</summary>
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
        // What the league refused or never answered needs no stack.
        Logger.ErrorAll(LogCategory.Flow, "Game flow error in {0}: {1}", state, error is OnlineException or TimeoutException ? error.Message : error);
        _failure = error is OnlineException known ? known.Code : ServiceError.CreateZarnError(FeatureCode.Core, FeatureCoreCode.GenericError, (int)state);
        if (state == EGameState.FullReload)
        {
            // The screen that tells of a failure must not be the reason for the next one.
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
        // The menu doesn't wait for all of it.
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

    /// <summary>Whoever is new chooses a team and opens the first pack.</summary>
    private async Task<EGameState> Ftue(CancellationToken left)
    {
        FTUERewardsManager rewards = Universe.Store.FirstRewards;
        // When it takes too long the player comes in without, and back here once it is known.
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
        // Who was welcomed late is there already.
        if (MainMenu.Instance is not null)
            return await Stay<EGameState>(left);
        // Nothing on a desk has an advertising id.
        if (Universe.Platform.Attribution is { IsTracking: true } attribution)
            TrackingEvents.SendMobileMarketingInfo(attribution.InstallationId, advertisingId: "");
        TrackingEvents.SendCrossplayEvent(true);
        TrackingEvents.SendLanguageChangedEvent();
        TrackingEvents.SendPushNotificationFollowUpEvent($"{SystemUniverse.Instance.VersionManager.AppVersion}", "Unknown");
        using (WatchDogMarker.Auto())
            await SceneViewerManager.Instance.LoadScene(Scenes.Events);
        return await Stay<EGameState>(left);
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

    /// <summary>Ends all services, those first that stand on others.</summary>
    private void ShutdownUniverse()
    {
        Guard.Call(OverlayHost.CloseAll);
        _universe = null;
        Guard.Call(OnlineSDK.Instance.Shutdown);
        Guard.Call(SystemUniverse.Instance.Shutdown);
    }

    /// <summary>A step that only others end.</summary>
    internal static async Task<T> Stay<T>(CancellationToken left)
    {
        await Task.Delay(Timeout.InfiniteTimeSpan, left);
        throw new System.Diagnostics.UnreachableException();
    }
}

using Zarn.Connectivity;
using Zarn.Core;
using Zarn.Engine;
using Zarn.Online.Http;
using Zarn.Online.Parameters;
using Zarn.Online.Sdk;
using Zarn.Online.Tracking;
using Zarn.Storage;

namespace Zarn.Online;

// The way from the logo to the main menu and back. Start-up and the game's states call these, on the main thread.
public sealed partial class OnlineSDK
{
    private Task _parameters = Task.CompletedTask;

    /// <summary>The connection to the league. There from <see cref="Prepare"/> on.</summary>
    public NetworkConnection Connection => _settings?.Connection ?? throw NotThere(nameof(Connection));

    internal bool IsOffline => _settings?.Connection.IsLost == true;

    /// <summary>Raised with true once the player may come into the main menu, with false when signing out begins.</summary>
    public event Action<bool>? OnOnlineChange;

    /// <summary>Makes the managers that all others build on. Nothing is asked of the league yet.</summary>
    public BasicManagers Prepare(OnlineSettings settings)
    {
        using WatchDogMarker.AutoScope mark = WatchDogMarker.Auto();
        _settings = settings;
        LiteLocalStorageManager.CurrentPlayer = () => new PlayerSpace($"{ProfileId}", $"{_services?.SpaceId}");
        _urls = new LeagueUrls(settings.LeagueAddress, () => _services, name => _basics?.Parameters.GetSpaceParameters(name));
        _managers = new OnlineManagers();
        _basics = new BasicManagers(this, settings);
        ChangeState(EOnlineSDKState.Prepared);
        return _basics;
    }

    /// <summary>Takes one more manager through all that follows. It begins after those before it, on whom it may build, and ends before them.</summary>
    public T Add<T>(T manager) where T : IOnlineManager
    {
        (_managers ?? throw NotThere(typeof(T).Name)).Add(manager);
        return manager;
    }

    /// <summary>Lets the managers begin and asks for what must be known before sign-in.</summary>
    public void Initialize()
    {
        using WatchDogMarker.AutoScope mark = WatchDogMarker.Auto();
        _services = new ServicesClient(Urls.Sdk, Http, _mobileUsers) { Events = { MaySend = TrackingEvents.MaySend } };
        Connection.OnLost += OnConnectionChanged;
        Connection.OnRegained += OnConnectionChanged;
        Connection.OnDegraded += OnConnectionChanged;
        OnConnectionChanged();
        Presence.OnPlatformStateChanged += OnPlatformStateChanged;
        _managers!.Init();
        _parameters = FetchPreLoginParameters();
        ChangeState(EOnlineSDKState.Initialized);
    }

    /// <summary>Waits until the league's settings are known, or until it is known that they aren't to be had.</summary>
    public async Task PostInitialize()
    {
        await _parameters;
        Basics.Switches.UpdateFeatureSwitches(Basics.ApplicationParameters.GetApplicationParameters(ApplicationParametersManager.AppSettings));
    }

    /// <summary>The player has a session: from here on the main menu's needs are counted.</summary>
    public void PostLogin()
    {
        ChangeState(EOnlineSDKState.Logined);
        ClearConfigFlags();
        Logger.InfoLocal(LogCategory.Online, "Online ProfileId {0} SessionId {1} SpaceId {2}", ProfileId, Services.Session?.SessionId, Services.SpaceId);
        ChangeState(EOnlineSDKState.WaitForData);
    }

    /// <summary>Fetches what the main menu waits for. Throws when something is missing without which there is no playing.</summary>
    /// <param name="rows">Who fetches: each row side by side, the rows one after the other.</param>
    public Task OnGameplayStart(params IReadOnlyList<IReadOnlyList<IOnlineManager>> rows)
    {
        TrackingEvents.Init();
        return _managers!.StartGameplay(rows);
    }

    /// <summary>Every fixed step: hands on what the live channel has brought.</summary>
    public void FixedUpdate()
    {
        if (State == EOnlineSDKState.Ready)
            _managers!.FixedUpdate();
    }

    /// <summary>Every frame: the time that a player who isn't idle has played.</summary>
    public void Update(bool isIdle)
    {
        if (_managers is not null && !isIdle && TrackingEvents.IsReady)
            Basics.PlayTime.Add(TimeSpan.FromSeconds(Time.RealDelta));
    }

    /// <summary>Signs out. The managers stay until <see cref="Shutdown"/>.</summary>
    public async Task Logout(bool keepAccount)
    {
        ClearConfigFlags();
        Guard.Raise(OnOnlineChange, false);
        OnlineManagers leaving = _managers!;
        await leaving.Logout(keepAccount);
        // The game doesn't wait long for a goodbye. By now somebody else may be signed in.
        if (leaving == _managers)
            ChangeState(EOnlineSDKState.Logout);
    }

    /// <summary>Ends everything that <see cref="Prepare"/> and what followed have begun. Another start may follow.</summary>
    public void Shutdown()
    {
        using WatchDogMarker.AutoScope mark = WatchDogMarker.Auto();
        (OnOnlineChange, OnServiceError) = (null, null);
        TrackingEvents.Shutdown();
        _managers?.Shutdown();
        if (State > EOnlineSDKState.Prepared)
        {
            Presence.OnPlatformStateChanged -= OnPlatformStateChanged;
            Connection.OnLost -= OnConnectionChanged;
            Connection.OnRegained -= OnConnectionChanged;
            Connection.OnDegraded -= OnConnectionChanged;
            _services?.Dispose();
            _services = null;
        }
        _managers = null;
        ChangeState(EOnlineSDKState.Shutdown);
    }

    private async Task FetchPreLoginParameters()
    {
        // They tell from when on the league is closed, in its own time.
        Task time = Basics.Clock.ReadPublicTime();
        await Task.WhenAll(
            Basics.Parameters.RefreshSpaceParamManually(time),
            Basics.ApplicationParameters.RequestApplicationParametersHttpAsync(CancellationToken.None));
    }

    private void OnConnectionChanged() => Requests.Network.Set(Connection.HasInternetConnection);

    private void OnPlatformStateChanged(PlatformState state) => Requests.Foreground.Set(state == PlatformState.Foreground);

    private void ChangeState(EOnlineSDKState state)
    {
        State = state;
        Logger.DebugAll(LogCategory.Flow, "OnlineSDK {0}", state);
    }
}

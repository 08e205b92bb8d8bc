using Zarn.Connectivity;
using Zarn.Core;
using Zarn.Engine;
using Zarn.Online.Http;
using Zarn.Online.Parameters;
using Zarn.Online.Requests;
using Zarn.Online.Sdk;
using Zarn.Online.Tracking;
using Zarn.Storage;

namespace Zarn.Online;

// The stages from the logo to the main menu and back. Called on the main thread, by start-up and by the game's states.
public sealed partial class OnlineSDK
{
    /// <summary>Time without a touch that still counts as played.</summary>
    private static readonly TimeSpan _playsOn = TimeSpan.FromMinutes(2);

    private Task _parameters = Task.CompletedTask;

    /// <summary>The connection to the league. Available from <see cref="Prepare"/> on.</summary>
    public NetworkConnection Connection => _settings?.Connection ?? throw NotThere(nameof(Connection));

    internal bool IsOffline => _settings?.Connection.IsLost == true;

    /// <summary>Raised with true when the main menu can open, and with false when signing out begins.</summary>
    public event Action<bool>? OnOnlineChange;

    /// <summary>Makes the managers on which all others build. Nothing is requested yet.</summary>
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

    /// <summary>Adds a manager. It is initialised after those before it, so that it may use them, and shut down before them.</summary>
    public T Add<T>(T manager) where T : IOnlineManager
    {
        (_managers ?? throw NotThere(typeof(T).Name)).Add(manager);
        return manager;
    }

    /// <summary>Initialises the managers, and requests what is needed before sign-in.</summary>
    public void Initialize()
    {
        using WatchDogMarker.AutoScope mark = WatchDogMarker.Auto();
        // The managers forget the last league when they begin.
        MobileUsersStorage users = new(Urls.League, CacheManager.LastLeague);
        _services = new ServicesClient(Urls.Sdk, Http, users) { Events = { MaySend = TrackingEvents.MaySend } };
        Connection.OnLost += OnConnectionChanged;
        Connection.OnRegained += OnConnectionChanged;
        Connection.OnDegraded += OnConnectionChanged;
        OnConnectionChanged();
        Presence.OnPlatformStateChanged += OnPlatformStateChanged;
        _managers!.Init();
        _parameters = FetchPreLoginParameters();
        ChangeState(EOnlineSDKState.Initialized);
    }

    /// <summary>Waits until the parameters needed before sign-in have been fetched, or that has failed.</summary>
    public async Task PostInitialize()
    {
        await _parameters;
        Basics.Switches.UpdateFeatureSwitches(Basics.ApplicationParameters.GetApplicationParameters(ApplicationParametersManager.AppSettings));
    }

    /// <summary>Called when the player has a session. From here on, the managers can report what the main menu needs.</summary>
    public void PostLogin()
    {
        ChangeState(EOnlineSDKState.Logined);
        ClearConfigFlags();
        Logger.InfoLocal(LogCategory.Online, "Online ProfileId {0} SessionId {1} SpaceId {2}", ProfileId, Services.Session?.SessionId, Services.SpaceId);
        ChangeState(EOnlineSDKState.WaitForData);
    }

    /// <summary>Called when the player has signed in. Begins with the parameters, which all other managers need.</summary>
    public Task OnGameplayStart()
    {
        TrackingEvents.Init();
        return Start(Basics.Parameters);
    }

    /// <summary>
    /// Begins managers for which the main menu waits, all at the same time, and ends when they have what they need. Throws when something is
    /// missing without which the game can't be played. After that, and after signing out, no manager begins any more.
    /// </summary>
    public Task Start(params IReadOnlyCollection<IOnlineManager> managers) => (_managers ?? throw NotThere(nameof(Start))).Start(managers);

    /// <summary>Called when the main menu is in its place, also when it has been there before. Begins all managers for which it hasn't waited.</summary>
    public Task MenuOpened(CancellationToken left)
    {
        // The player may have left while it was opening.
        left.ThrowIfCancellationRequested();
        return _managers!.StartOthers(left);
    }

    /// <summary>Called in every fixed step, so that managers can pass on what the live channel has brought.</summary>
    public void FixedUpdate()
    {
        if (State == EOnlineSDKState.Ready)
            _managers!.FixedUpdate();
    }

    /// <summary>Called in every frame. Counts the time that the player has been playing, and notices when he is away.</summary>
    /// <param name="untouched">How long the player hasn't touched anything.</param>
    public void Update(TimeSpan untouched)
    {
        _services?.Idleness.Update(untouched);
        if (_managers is not null && Presence.IsRunning && untouched <= _playsOn && TrackingEvents.IsReady)
            Basics.PlayTime.Add(TimeSpan.FromSeconds(Time.RealDelta));
    }

    /// <summary>Signs the player out. The managers exist until <see cref="Shutdown"/>.</summary>
    public async Task Logout(bool keepAccount)
    {
        ClearConfigFlags();
        Guard.Raise(OnOnlineChange, false);
        OnlineManagers leaving = _managers!;
        await leaving.Logout(keepAccount);
        // The game doesn't wait long for this. Another player may have signed in meanwhile.
        if (leaving == _managers)
            ChangeState(EOnlineSDKState.Logout);
    }

    /// <summary>Ends everything that has been started since <see cref="Prepare"/>. The game can be started again afterwards.</summary>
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
        // The league's time is needed first, because the parameters say when the league is closed.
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

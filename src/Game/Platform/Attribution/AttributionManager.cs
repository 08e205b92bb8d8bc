using Zarn.Online;
using Zarn.Online.Tracking;
using Zarn.Platform.Consent;
using Zarn.Storage;

namespace Zarn.Platform.Attribution;

/// <summary>
/// Reports to the attribution service how the player has found the game, and the first steps in it. It does so only with the player's consent,
/// and stops when that is withdrawn.
/// </summary>
internal sealed class AttributionManager : IOnlineManager
{
    private const string TrackInstallKey = "zarn_track_install", AppLaunch = "af_app_launch";

    private readonly OnlineSDK _online;
    private readonly UserAgreementManager _agreement;
    private readonly IAttributionLibrary _library;
    private readonly GameAttributionData _game;
    private readonly AttributionAnalyticsProvider _provider;
    private readonly AnalyticsManager _analytics;

    public AttributionManager(OnlineSDK online, UserAgreementManager agreement, IAttributionLibrary library, PlatformSettings settings, Version version)
    {
        (_online, _agreement, _library) = (online, agreement, library);
        _game = new GameAttributionData(IsDebugMode: false, $"{version}", settings.AttributionSku);
        _provider = new AttributionAnalyticsProvider(library, settings.AttributionKey);
        _analytics = new AnalyticsManager(_provider);
    }

    public AttributionManagerState State { get; private set; }

    public bool IsTracking => State == AttributionManagerState.Started;

    /// <summary>The service's id for this installation.</summary>
    public string InstallationId => _library.GetId();

    private bool HasConsent =>
        _agreement.HasServiceConsent(ETrackingConsentCategory.Analytics, ServiceType.AppsFlyer)
        && _agreement.HasServiceConsent(ETrackingConsentCategory.Marketing, ServiceType.AppsFlyer);

    public void Init()
    {
        _provider.OnConversionDataReceived += OnConversionDataReceived;
        _provider.OnDeepLinkDataReceived += OnDeepLinkDataReceived;
        _agreement.OnUserAgreementUpdated += Obey;
        _online.OnOnlineChange += Identify;
        TrackingEvents.SendAttribution = SendEvent;
        State = AttributionManagerState.Initialized;
    }

    /// <summary>Configures the service. It doesn't receive any data yet.</summary>
    public void Configure()
    {
        Logger.Assert(State == AttributionManagerState.Initialized, LogCategory.Online, "AttributionManager : Init() must be called before Configure()");
        _analytics.Configure(_game);
        State = AttributionManagerState.Configured;
    }

    /// <summary>
    /// Starts tracking if the player has agreed. On a new device the service first has to find out how the player has found the game.
    /// </summary>
    public void Start()
    {
        Logger.Assert(State != AttributionManagerState.Initialized, LogCategory.Online, "AttributionManager : Configure() must be called before Start()");
        if (IsTracking)
            return;
        bool hasConsent = HasConsent;
        _analytics.UpdatePrivacy(hasConsent);
        if (!hasConsent)
        {
            State = AttributionManagerState.Stopped;
            return;
        }
        // While it waits for the install it was already told who the player is.
        if (State != AttributionManagerState.WaitingForInstall)
            Identify(_online.State == EOnlineSDKState.Ready);
        if (!LiteLocalStorageManager.GetBool(TrackInstallKey))
        {
            State = AttributionManagerState.WaitingForInstall;
            _analytics.TrackInstall();
            return;
        }
        _analytics.StartTracking();
        State = AttributionManagerState.Started;
        SendEvent(AppLaunch, new Dictionary<string, string>());
    }

    /// <summary>Sends an event. Returns false, and drops it, when there is no tracking.</summary>
    public bool SendEvent(string name, IReadOnlyDictionary<string, string> values)
    {
        if (IsTracking)
            _library.SendEvent(name, values);
        else
            Logger.WarningLocal(LogCategory.Online, "Event '{0}' will not be sent. Attribution state is {1}.", name, State);
        return IsTracking;
    }

    public void Shutdown()
    {
        _provider.OnConversionDataReceived -= OnConversionDataReceived;
        _provider.OnDeepLinkDataReceived -= OnDeepLinkDataReceived;
        _agreement.OnUserAgreementUpdated -= Obey;
        _online.OnOnlineChange -= Identify;
        TrackingEvents.SendAttribution = null;
        _analytics.StoreUnsentEventsOnQuit();
        State = AttributionManagerState.Shutdown;
    }

    /// <summary>Starts or stops after a change of the player's consent. Does nothing if other answers have changed.</summary>
    private void Obey()
    {
        bool hasBegun = State is AttributionManagerState.WaitingForInstall or AttributionManagerState.Started or AttributionManagerState.Stopped;
        if (!hasBegun || HasConsent == (State != AttributionManagerState.Stopped))
            return;
        State = AttributionManagerState.Configured;
        Start();
    }

    private void Identify(bool isOnline)
    {
        if (isOnline && HasConsent)
            _analytics.Identify($"{_online.ProfileId}");
    }

    private void OnConversionDataReceived(AttributionConversionData? data)
    {
        Logger.DebugLocal(LogCategory.Online, "Install attribution data received: {0}", data);
        if (data is null || LiteLocalStorageManager.GetBool(TrackInstallKey))
            return;
        LiteLocalStorageManager.SaveBool(TrackInstallKey, true);
        Start();
    }

    /// <summary>Only logs the link, because no link leads to a place in the game.</summary>
    private static void OnDeepLinkDataReceived(AttributionDeepLinkData? data) =>
        Logger.DebugLocal(LogCategory.Online, "Deep link data received: {0}", data);
}

/// <summary>The steps of attribution.</summary>
public enum AttributionManagerState
{
    Uninitialized = 0,
    Initialized = 1,
    Configured = 2,

    /// <summary>The service is finding out how the player has found the game.</summary>
    WaitingForInstall = 3,
    Started = 4,

    /// <summary>The player hasn't agreed.</summary>
    Stopped = 5,
    Shutdown = 6,
}

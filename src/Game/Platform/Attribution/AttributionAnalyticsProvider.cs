namespace Zarn.Platform.Attribution;

/// <summary>The service that finds out how the player has found the game. Its library starts with the first thing to track.</summary>
/// <param name="developerKey">The game's key at the service.</param>
internal sealed class AttributionAnalyticsProvider(IAttributionLibrary library, string developerKey) : AnalyticsProviderBase, IAttributionCallbacks
{
    private bool _isInstallTracked;
    private AttributionConversionData? _conversion;
    private AttributionDeepLinkData? _deepLink;

    /// <summary>Raised with the data about the install; null when that can't be found out.</summary>
    public event Action<AttributionConversionData?>? OnConversionDataReceived;

    /// <summary>Raised with the link that has opened the game; null when that can't be found out.</summary>
    public event Action<AttributionDeepLinkData?>? OnDeepLinkDataReceived;

    /// <summary>Whether the player has found the game without an advertisement. True while unknown.</summary>
    public bool IsOrganicInstall => _conversion?.IsOrganicInstall != false;

    /// <summary>The last data about the install; null while unknown.</summary>
    public AttributionConversionData? GetConversionData() => _conversion;

    /// <summary>The last link that has opened the game.</summary>
    public AttributionDeepLinkData? GetDeepLinkData() => _deepLink;

    /// <summary>Sets the data about the install without raising an event.</summary>
    public void SetConversionData(string conversionData) => _conversion = AttributionConversionData.Read(conversionData);

    public override void Configure(GameAttributionData game)
    {
        library.SetIsDebug(game.IsDebugMode);
        library.InitSdk(developerKey, applicationId: null, this);
    }

    public override void Identify(string playerId)
    {
        if (!string.IsNullOrWhiteSpace(playerId))
            library.SetCustomerUserId(playerId);
    }

    public override void TrackInstall()
    {
        library.StartSdk();
        _isInstallTracked = true;
    }

    public override void StartTracking()
    {
        if (!_isInstallTracked)
            TrackInstall();
    }

    public override void UpdatePrivacy(bool userOptedInToAnalytics) => library.StopSdk(!userOptedInToAnalytics);

    void IAttributionCallbacks.OnConversionDataSuccess(string conversionData)
    {
        SetConversionData(conversionData);
        Guard.Raise(OnConversionDataReceived, _conversion);
    }

    void IAttributionCallbacks.OnConversionDataFail(string error)
    {
        Logger.DebugLocal(LogCategory.Online, "onConversionDataFail: {0}", error);
        Guard.Raise(OnConversionDataReceived, null);
    }

    void IAttributionCallbacks.OnAppOpenAttribution(string attributionData)
    {
        // After an unreadable answer the last link still holds.
        _deepLink = AttributionDeepLinkData.Read(attributionData) ?? _deepLink;
        Guard.Raise(OnDeepLinkDataReceived, _deepLink);
    }

    void IAttributionCallbacks.OnAppOpenAttributionFailure(string error)
    {
        Logger.DebugLocal(LogCategory.Online, "onAppOpenAttributionFailure: {0}", error);
        Guard.Raise(OnDeepLinkDataReceived, null);
    }
}

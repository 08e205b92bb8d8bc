namespace Zarn.Platform.Attribution;

/// <summary>Calls all analytics services step by step. If one fails in a step, those after it are skipped.</summary>
internal sealed class AnalyticsManager(params IReadOnlyList<AnalyticsProviderBase> providers)
{
    private bool _isConfigured, _isInstallTracked;

    /// <summary>Configures the services, once and before everything else. They don't send anything yet.</summary>
    public void Configure(GameAttributionData game)
    {
        if (_isConfigured)
        {
            Logger.ErrorLocal(LogCategory.Online, "The AnalyticsManager has already been initialized.");
            return;
        }
        foreach (AnalyticsProviderBase provider in providers)
            provider.Configure(game);
        _isConfigured = true;
    }

    /// <summary>Sets the player to whom all further data belongs.</summary>
    public void Identify(string playerId)
    {
        foreach (AnalyticsProviderBase provider in providers)
            provider.Identify(playerId);
    }

    /// <summary>Lets the services find out how the player has found the game.</summary>
    public void TrackInstall()
    {
        if (!_isConfigured)
        {
            Logger.ErrorLocal(LogCategory.Online, "Tracking install can't be done without calling Configure() first. Bailing out.");
            return;
        }
        if (_isInstallTracked)
            Logger.DebugLocal(LogCategory.Online, "The install is tracked once more.");
        foreach (AnalyticsProviderBase provider in providers)
            provider.TrackInstall();
        _isInstallTracked = true;
    }

    public void StartTracking()
    {
        foreach (AnalyticsProviderBase provider in providers)
            provider.StartTracking();
    }

    public void UpdatePrivacy(bool userOptedInToAnalytics)
    {
        foreach (AnalyticsProviderBase provider in providers)
            provider.UpdatePrivacy(userOptedInToAnalytics);
    }

    /// <summary>Lets the services save unsent data when the game ends.</summary>
    public void StoreUnsentEventsOnQuit()
    {
        foreach (ICacheSupportV2 provider in providers.OfType<ICacheSupportV2>())
            provider.StoreUnsentEventsEndOfGame();
    }
}

/// <summary>An analytics service.</summary>
internal abstract class AnalyticsProviderBase
{
    public abstract void Configure(GameAttributionData game);

    public abstract void Identify(string playerId);

    public abstract void TrackInstall();

    public abstract void StartTracking();

    public abstract void UpdatePrivacy(bool userOptedInToAnalytics);
}

/// <summary>A service that can save unsent data on the device.</summary>
internal interface ICacheSupportV2
{
    void StoreUnsentEventsEndOfGame();
}

/// <summary>What the services are told of the game.</summary>
/// <param name="AppVersion">The name of this edition in the shops.</param>
internal sealed record GameAttributionData(bool IsDebugMode, string BuildVersion, string AppVersion);

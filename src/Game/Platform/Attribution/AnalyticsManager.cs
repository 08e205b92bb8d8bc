namespace Zarn.Platform.Attribution;

/// <summary>Leads all services that measure something through the same few steps. One that fails ends the step for those after it.</summary>
internal sealed class AnalyticsManager(params IReadOnlyList<AnalyticsProviderBase> providers)
{
    private bool _isConfigured, _isInstallTracked;

    /// <summary>Once, before everything else. Nothing goes out yet.</summary>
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

    /// <summary>Ties what follows to the player who has signed in.</summary>
    public void Identify(string playerId)
    {
        foreach (AnalyticsProviderBase provider in providers)
            provider.Identify(playerId);
    }

    /// <summary>Lets them find out how the game was found.</summary>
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

    /// <summary>The game ends: those who can keep what they haven't sent.</summary>
    public void StoreUnsentEventsOnQuit()
    {
        foreach (ICacheSupportV2 provider in providers.OfType<ICacheSupportV2>())
            provider.StoreUnsentEventsEndOfGame();
    }
}

/// <summary>One service that measures something.</summary>
internal abstract class AnalyticsProviderBase
{
    public abstract void Configure(GameAttributionData game);

    public abstract void Identify(string playerId);

    public abstract void TrackInstall();

    public abstract void StartTracking();

    public abstract void UpdatePrivacy(bool userOptedInToAnalytics);
}

/// <summary>A service that can keep on the device what it hasn't sent.</summary>
internal interface ICacheSupportV2
{
    void StoreUnsentEventsEndOfGame();
}

/// <summary>What such a service is told of the game.</summary>
/// <param name="AppVersion">Which edition of the game it is, in the words of the shops.</param>
internal sealed record GameAttributionData(bool IsDebugMode, string BuildVersion, string AppVersion);

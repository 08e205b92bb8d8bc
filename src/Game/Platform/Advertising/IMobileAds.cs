namespace Zarn.Platform.Advertising;

/// <summary>The library that loads and shows advertisements. It may answer on any thread.</summary>
internal interface IMobileAds
{
    /// <summary>Starts the library. Returns the networks, and whether each is ready.</summary>
    Task<IReadOnlyDictionary<string, bool>> Start(AdRequestConfiguration configuration);

    /// <summary>Loads an advertisement.</summary>
    Task<AdAnswer> Load(AdTypeName type, string adUnitId, AdRequest request);

    /// <summary>Call this when the player leaves the game or comes back.</summary>
    void Pause(bool isPaused);

    /// <summary>Opens the library's inspector, for developers. Ends when that is closed; returns an error, or null.</summary>
    Task<string?> OpenInspector();
}

/// <summary>A loaded advertisement. It reports its events. Disposing it removes it from the screen.</summary>
internal interface IMobileAd : IDisposable
{
    event Action<AdEvent>? Told;

    /// <summary>The network that has brought it; null if unknown.</summary>
    string? NetworkName { get; }

    /// <summary>Whether it can be shown. Most kinds can be shown only once.</summary>
    bool CanShow { get; }

    /// <param name="verification">What the network passes on to the league after the viewing; null if there is no reward from there.</param>
    void Show(ServerSideVerification? verification);

    /// <summary>Hides it for a while. Only banners support this.</summary>
    void Hide()
    {
    }
}

/// <summary>Settings for all advertisements.</summary>
/// <param name="IsChildDirected">Whether the player is a child.</param>
/// <param name="MaxContentRating">The audience for which they must be suitable.</param>
/// <param name="IsTestDevice">Whether the device is for tests, so that nobody pays for its viewings.</param>
/// <param name="IsConsentGiven">Whether the player has agreed to personalised advertisements.</param>
/// <param name="IsUSARegion">Whether the privacy rules of the United States apply.</param>
internal sealed record AdRequestConfiguration(bool IsChildDirected, AdContentRating MaxContentRating, bool IsTestDevice, bool IsConsentGiven, bool IsUSARegion);

/// <summary>Settings for a single advertisement.</summary>
/// <param name="IsNonPersonalised">Whether it must not be personalised.</param>
/// <param name="AspectRatio">Width divided by height.</param>
internal sealed record AdRequest(bool IsNonPersonalised, float AspectRatio = 1);

/// <summary>A loaded advertisement, or the reason why there is none.</summary>
internal sealed record AdAnswer(IMobileAd? Ad, string Error = "");

/// <summary>What the network passes on to the league after a viewing.</summary>
internal sealed record ServerSideVerification(string UserId, string CustomData);

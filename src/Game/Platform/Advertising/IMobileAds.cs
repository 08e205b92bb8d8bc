namespace Zarn.Platform.Advertising;

/// <summary>The library that fetches advertisements and shows them. It may answer on any thread.</summary>
internal interface IMobileAds
{
    /// <summary>Starts it, and says who brings advertisements and whether they are ready.</summary>
    Task<IReadOnlyDictionary<string, bool>> Start(AdRequestConfiguration configuration);

    /// <summary>Fetches one.</summary>
    Task<AdAnswer> Load(AdTypeName type, string adUnitId, AdRequest request);

    /// <summary>The player leaves the game or comes back.</summary>
    void Pause(bool isPaused);

    /// <summary>Opens its own tool for developers. Ends when that is closed, with what went wrong.</summary>
    Task<string?> OpenInspector();
}

/// <summary>An advertisement that has come. It tells what becomes of it, and is taken off the screen with its end.</summary>
internal interface IMobileAd : IDisposable
{
    event Action<AdEvent>? Told;

    /// <summary>Who has brought it, where that is known.</summary>
    string? NetworkName { get; }

    /// <summary>Whether it can be shown; most can once.</summary>
    bool CanShow { get; }

    /// <param name="verification">What the league is told when the player has watched it; absent when it has nothing to give.</param>
    void Show(ServerSideVerification? verification);

    /// <summary>Takes it out of sight for a while. Only banners stay long enough for that.</summary>
    void Hide()
    {
    }
}

/// <summary>How all advertisements must be.</summary>
/// <param name="IsChildDirected">Whether they are for children.</param>
/// <param name="MaxContentRating">For whom they must be fit.</param>
/// <param name="IsTestDevice">Whether nobody shall pay for what is shown here.</param>
/// <param name="IsConsentGiven">Whether they may go by what the player likes, and the networks may learn that.</param>
/// <param name="IsUSARegion">Whether the rules of the United States hold.</param>
internal sealed record AdRequestConfiguration(bool IsChildDirected, AdContentRating MaxContentRating, bool IsTestDevice, bool IsConsentGiven, bool IsUSARegion);

/// <summary>What kind of advertisement is wanted.</summary>
/// <param name="IsNonPersonalised">Whether it may not go by what the player likes.</param>
/// <param name="AspectRatio">Width by height of its place.</param>
internal sealed record AdRequest(bool IsNonPersonalised, float AspectRatio = 1);

/// <summary>An advertisement, or why there is none.</summary>
internal sealed record AdAnswer(IMobileAd? Ad, string Error = "");

/// <summary>What the network tells the league when somebody has watched.</summary>
internal sealed record ServerSideVerification(string UserId, string CustomData);

namespace Zarn.Platform.Advertising;

/// <summary>The library's kinds of advertisements.</summary>
internal enum AdTypeName
{
    Banner = 0,
    Rewarded = 1,
    Interstitial = 2,
    Native = 3,
    RewardedInterstitial = 4,

    /// <summary>An advertisement in a place that the game gives it, such as in a list.</summary>
    Immersive = 5,
}

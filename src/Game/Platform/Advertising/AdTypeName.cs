namespace Zarn.Platform.Advertising;

/// <summary>The kinds of advertisements that the library has.</summary>
internal enum AdTypeName
{
    Banner = 0,
    Rewarded = 1,
    Interstitial = 2,
    Native = 3,
    RewardedInterstitial = 4,

    /// <summary>Stands among other things in a place that the game gives it.</summary>
    Immersive = 5,
}

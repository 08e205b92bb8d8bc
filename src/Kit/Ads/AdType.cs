namespace Zarn.Ads;

/// <summary>How an advertisement is shown.</summary>
public enum AdType
{
    /// <summary>The player gets a reward for watching it to the end.</summary>
    Rewarded = 0,
    Interstitial = 1,
    Banner = 2,
    RewardedInterstitial = 3,
}

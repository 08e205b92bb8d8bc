namespace Zarn.Ads;

/// <summary>How an advertisement is shown.</summary>
public enum AdType
{
    /// <summary>It brings something to whoever watches to the end.</summary>
    Rewarded = 0,
    Interstitial = 1,
    Banner = 2,
    RewardedInterstitial = 3,
}

using Zarn.Online;

namespace Zarn.Ads;

/// <summary>Advertisements and their rewards. Screens use them through an <see cref="AdHandle"/>.</summary>
public interface IAdsManager : IOnlineManager
{
    AdsConfig Config { get; }

    bool IsLoaded(AdType adType);

    void LoadAd(AdHandle handle);

    void ShowAd(AdHandle handle);

    void DestroyAd(AdHandle handle);

    /// <summary>An advertisement to stand among the rows of a list; nothing where the league wants none.</summary>
    Element? CreateBanner(AdPlacement placement);

    /// <summary>Grants the reward of a placement without waiting for word that the advertisement was watched.</summary>
    void ClaimAdReward(AdPlacement placement);
}

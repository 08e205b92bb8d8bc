using Zarn.Online;

namespace Zarn.Ads;

/// <summary>Advertisements and their rewards. Buttons show them through an <see cref="AdHandle"/>, lists through an <see cref="ImmersiveAd"/>.</summary>
public interface IAdsManager : IOnlineManager
{
    AdsConfig Config { get; }

    /// <summary>Whether the league wants advertisements there.</summary>
    bool IsAdPlacementEnabled(AdPlacement placement);

    /// <summary>Whether a placement has its reward to give.</summary>
    ILive<AdAvailability> GetAdAvailability(AdPlacement placement);

    bool IsLoaded(AdType adType);

    /// <summary>Lets an advertisement begin. There is one at a time: false while there is another, until that is destroyed.</summary>
    bool Begin(AdHandle handle);

    void LoadAd(AdHandle handle);

    void ShowAd(AdHandle handle);

    /// <summary>Takes it off the screen, if it is there, and has the next one fetched.</summary>
    void DestroyAd(AdHandle handle);

    /// <summary>Grants the reward of a placement without waiting for word that the advertisement was watched.</summary>
    void ClaimAdReward(AdPlacement placement);

    /// <summary>An advertisement for a place in a list, as soon as there is one; nothing when there is none to be had.</summary>
    Task<IImmersiveAd?> GetImmersiveAd(CancellationToken gone);

    /// <summary>An advertisement to stand among the rows of a list; nothing where the league wants none.</summary>
    Element? CreateBanner(AdPlacement placement) => IsAdPlacementEnabled(placement) ? new ImmersiveAd(this) : null;
}

/// <summary>An advertisement that stands where the game wants it. Its end takes it from there.</summary>
public interface IImmersiveAd : IDisposable
{
    /// <summary>Width by height.</summary>
    float AspectRatio { get; }

    /// <summary>Fills a place with it, and says whether that worked.</summary>
    bool ShowIn(Element place);
}

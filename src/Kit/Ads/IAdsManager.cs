using Zarn.Online;

namespace Zarn.Ads;

/// <summary>Advertisements and their rewards. Buttons show them through an <see cref="AdHandle"/>, lists through an <see cref="ImmersiveAd"/>.</summary>
public interface IAdsManager : IOnlineManager
{
    AdsConfig Config { get; }

    /// <summary>Whether the league has switched on advertisements at a placement.</summary>
    bool IsAdPlacementEnabled(AdPlacement placement);

    /// <summary>Whether the reward of a placement is available.</summary>
    ILive<AdAvailability> GetAdAvailability(AdPlacement placement);

    bool IsLoaded(AdType adType);

    /// <summary>Starts an advertisement. False while another one exists; <see cref="DestroyAd"/> ends it.</summary>
    bool Begin(AdHandle handle);

    void LoadAd(AdHandle handle);

    void ShowAd(AdHandle handle);

    /// <summary>Takes the advertisement off the screen, and loads the next one.</summary>
    void DestroyAd(AdHandle handle);

    /// <summary>Gives the reward of a placement without proof that the advertisement was watched.</summary>
    void ClaimAdReward(AdPlacement placement);

    /// <summary>Waits for an advertisement for a list; null if there is none.</summary>
    Task<IImmersiveAd?> GetImmersiveAd(CancellationToken gone);

    /// <summary>The place for an advertisement among the rows of a list; null if the league wants none there.</summary>
    Element? CreateBanner(AdPlacement placement) => IsAdPlacementEnabled(placement) ? new ImmersiveAd(this) : null;
}

/// <summary>An advertisement inside the game's own screens. Disposing it removes it.</summary>
public interface IImmersiveAd : IDisposable
{
    /// <summary>Width by height.</summary>
    float AspectRatio { get; }

    /// <summary>Shows the advertisement in an element. False if it can't be shown.</summary>
    bool ShowIn(Element place);
}

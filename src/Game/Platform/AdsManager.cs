/*
 * Turns requests down at once, so that callers need no special case for a game without
 * advertisements: loading and showing answer the handle with false, and a banner is null.
 */
using Zarn.Ads;

namespace Zarn.Platform;

/// <summary>Advertisements. So far there are none to be had.</summary>
internal sealed class AdsManager : IAdsManager
{
    public AdsConfig Config { get; } = new();

    public bool IsLoaded(AdType adType) => false;

    public void LoadAd(AdHandle handle) => handle.Loaded(false);

    public void ShowAd(AdHandle handle) => handle.Shown(false);

    public void DestroyAd(AdHandle handle)
    {
    }

    public Element? CreateBanner(AdPlacement placement) => null;

    public void ClaimAdReward(AdPlacement placement)
    {
    }
}

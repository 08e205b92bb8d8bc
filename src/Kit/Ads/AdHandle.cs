namespace Zarn.Ads;

/// <summary>One advertisement that a screen would like to show. It says what becomes of it; the screen lets go of it in the end.</summary>
public sealed class AdHandle(IAdsManager ads, AdType adType, AdPlacement context) : IDisposable
{
    public AdType AdType { get; } = adType;

    public AdPlacement Context { get; } = context;

    /// <summary>Whether it was there at once when the screen asked for it.</summary>
    public bool WasPreloaded { get; private set; }

    /// <summary>Raised with false when there is none to be had.</summary>
    public event Action<bool>? OnAdLoaded;

    /// <summary>Raised with false when it could not be shown.</summary>
    public event Action<bool>? OnAdShown;

    public event Action? OnAdClosed;

    /// <summary>Shows the advertisement, or begins to load it.</summary>
    public bool TryShow()
    {
        WasPreloaded = ads.IsLoaded(AdType);
        if (WasPreloaded)
            ads.ShowAd(this);
        else
            ads.LoadAd(this);
        return WasPreloaded;
    }

    /// <summary>Gives the player the reward when the advertisement itself has failed.</summary>
    public void ForceClaim() => ads.ClaimAdReward(Context);

    public void Dispose() => ads.DestroyAd(this);

    public void Loaded(bool isThere) => OnAdLoaded?.Invoke(isThere);

    public void Shown(bool isShown) => OnAdShown?.Invoke(isShown);

    public void Closed() => OnAdClosed?.Invoke();
}

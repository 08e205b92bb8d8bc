using Zarn.UI.Overlays;

namespace Zarn.Ads;

/// <summary>
/// One advertisement, from the press on its button until it is closed. It goes on even if the button disappears meanwhile:
/// <c>if (await new AdHandle(ads, AdPlacement.HalfTime).Watch()) …</c>
/// </summary>
public sealed class AdHandle(IAdsManager ads, AdPlacement context)
{
    /// <summary>How long to wait after the end for the message that the player has watched.</summary>
    private static readonly TimeSpan _afterClose = TimeSpan.FromSeconds(2);

    /// <summary>Longer than any advertisement. After this time one that never reports its end no longer blocks the next.</summary>
    private static readonly TimeSpan _longest = TimeSpan.FromMinutes(5);

    private readonly TaskCompletionSource<bool> _loaded = new(), _opened = new(), _earned = new(), _closed = new();

    public AdType AdType => Context == AdPlacement.HalfTime ? AdType.RewardedInterstitial : AdType.Rewarded;

    public AdPlacement Context { get; } = context;

    /// <summary>
    /// Shows the advertisement, and tells whether the player gets the reward. They get it even if none can be loaded or shown, as that isn't
    /// their fault. They don't if they close it early, or if another one is still on the screen.
    /// </summary>
    public async Task<bool> Watch()
    {
        if (DebugSettings.SkipAds.Value)
            return true;
        if (!ads.Begin(this))
            return false;
        try
        {
            if (!await Appears() || !await Happens(_closed.Task, Time.Pass(_longest, CancellationToken.None)))
            {
                ads.ClaimAdReward(Context);
                return true;
            }
            if (await Happens(_earned.Task, Time.Pass(_afterClose, CancellationToken.None)))
                return true;
            new Toast(Texts.Ads_Error_Failed_Show_Popup).Show();
            return false;
        }
        finally
        {
            ads.DestroyAd(this);
        }
    }

    /// <summary>Called when the advertisement is loaded, or with false if there is none.</summary>
    public void Loaded(bool isThere) => _loaded.TrySetResult(isThere);

    /// <summary>Called when the advertisement covers the screen.</summary>
    public void Opened() => _opened.TrySetResult(true);

    /// <summary>Called when the advertisement can't be shown, or breaks off.</summary>
    public void Failed()
    {
        _opened.TrySetResult(false);
        _closed.TrySetResult(false);
    }

    /// <summary>Called when the player has watched long enough for the reward.</summary>
    public void Earned() => _earned.TrySetResult(true);

    public void Closed() => _closed.TrySetResult(true);

    /// <summary>Cancels the advertisement when the player signs out. <see cref="Watch"/> then ends as cancelled.</summary>
    public void Abandon()
    {
        foreach (TaskCompletionSource<bool> waited in (ReadOnlySpan<TaskCompletionSource<bool>>)[_loaded, _opened, _earned, _closed])
            waited.TrySetCanceled();
    }

    /// <summary>Waits for the advertisement to cover the screen; false if that takes too long.</summary>
    private async Task<bool> Appears()
    {
        Task late = Time.Pass(TimeSpan.FromSeconds(ads.Config.AdsLoadingTimeOutSeconds), CancellationToken.None);
        // The screen is covered even if the advertisement is loaded, as it may take a moment to open.
        using AdsLoadingScreen screen = AdsLoadingScreen.Show();
        if (!ads.IsLoaded(AdType))
        {
            ads.LoadAd(this);
            if (!await Happens(_loaded.Task, late))
                return false;
        }
        ads.ShowAd(this);
        return await Happens(_opened.Task, late);
    }

    private static async Task<bool> Happens(Task<bool> what, Task late) => await Task.WhenAny(what, late) == what && await what;
}

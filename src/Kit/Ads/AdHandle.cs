using Zarn.UI.Overlays;

namespace Zarn.Ads;

/// <summary>
/// One advertisement, from the press on its button until it is closed, whatever becomes of that button meanwhile:
/// <c>if (await new AdHandle(ads, AdPlacement.HalfTime).Watch()) …</c>
/// </summary>
public sealed class AdHandle(IAdsManager ads, AdPlacement context)
{
    /// <summary>Word that somebody has watched may come a little later than the end.</summary>
    private static readonly TimeSpan _afterClose = TimeSpan.FromSeconds(2);

    /// <summary>Longer than any is. Who never says that it is over keeps nobody from the next one.</summary>
    private static readonly TimeSpan _longest = TimeSpan.FromMinutes(5);

    private readonly TaskCompletionSource<bool> _loaded = new(), _opened = new(), _earned = new(), _closed = new();

    public AdType AdType => Context == AdPlacement.HalfTime ? AdType.RewardedInterstitial : AdType.Rewarded;

    public AdPlacement Context { get; } = context;

    /// <summary>
    /// Shows it, and says whether the player has what it promises. One that doesn't come or can't be shown gives that all the same, since
    /// nobody who wanted to watch is to blame. One that was closed too early gives nothing, nor does one that would begin over another.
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

    /// <summary>It has come; false when there is none to be had.</summary>
    public void Loaded(bool isThere) => _loaded.TrySetResult(isThere);

    /// <summary>It covers the screen.</summary>
    public void Opened() => _opened.TrySetResult(true);

    /// <summary>It can't be shown, or not to its end.</summary>
    public void Failed()
    {
        _opened.TrySetResult(false);
        _closed.TrySetResult(false);
    }

    /// <summary>The player has seen enough of it.</summary>
    public void Earned() => _earned.TrySetResult(true);

    public void Closed() => _closed.TrySetResult(true);

    /// <summary>There are no advertisements any more, and nobody whom they would be for. Whoever waits hears no more of it.</summary>
    public void Abandon()
    {
        foreach (TaskCompletionSource<bool> waited in (ReadOnlySpan<TaskCompletionSource<bool>>)[_loaded, _opened, _earned, _closed])
            waited.TrySetCanceled();
    }

    /// <summary>Waits until it covers the screen, but not for long.</summary>
    private async Task<bool> Appears()
    {
        Task late = Time.Pass(TimeSpan.FromSeconds(ads.Config.AdsLoadingTimeOutSeconds), CancellationToken.None);
        // Also over one that is there already, which may take a moment to open.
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

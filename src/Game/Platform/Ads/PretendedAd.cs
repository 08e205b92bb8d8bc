/*
 * Plays a full-screen advertisement without a network, and raises the events that AdsManager
 * follows. Show starts Play, which puts up a panel, waits for its end, and finishes with AdClosed
 * or AdFailedToShow. The Trouble of the library can replace this with a failure or with silence.
 */
using Zarn.Platform.Advertising;
using Zarn.UI.Overlays;

namespace Zarn.Platform.Ads;

/// <summary>A pretended advertisement over the whole screen.</summary>
internal sealed class PretendedAd(PretendedAds library, string adUnitId, bool isRewarded) : IMobileAd
{
    private PretendedAdPanel? _panel;

    public event Action<AdEvent>? Told;

    public string? NetworkName => null;

    /// <summary>
    /// False from the first Show on, even if that fails: one advertisement serves for one showing.
    /// </summary>
    public bool CanShow { get; private set; } = true;

    public void Show(ServerSideVerification? verification)
    {
        CanShow = false;
        if (library.Trouble == AdTrouble.NotShown)
            Told?.Invoke(new AdFailedToShow(adUnitId, "It can't be shown"));
        else if (library.Trouble != AdTrouble.NeverShows)
            Background.Observe(Play(verification));
    }

    public void Dispose()
    {
        _panel?.Destroy();
        _panel = null;
    }

    private async Task Play(ServerSideVerification? verification)
    {
        PretendedAdPanel panel = _panel = new PretendedAdPanel(isRewarded);
        // This layer covers everything but the sign that the game is waiting.
        OverlayHost.Current.Waiting.Children.Add(panel);
        Told?.Invoke(new AdOpening(adUnitId));
        Told?.Invoke(new AdDidRecordImpression(adUnitId));
        Told?.Invoke(new PaidEvent(adUnitId, "USD", Micros: 0, "Unknown"));
        // If Gone is cancelled first, this throws, and no further event follows.
        bool isEarned = await panel.Ended.WaitAsync(panel.Gone);
        // The league is asked only when the reward is earned and there is something to verify. A
        // refusal ends in AdFailedToShow, without a reward.
        if (isEarned && verification is not null && !await library.Complete(verification))
        {
            Dispose();
            Told?.Invoke(new AdFailedToShow(adUnitId, "The league won't hear of it"));
            return;
        }
        // Told before AdClosed, after which the handle may be destroyed and the reward ignored.
        if (isEarned)
            Told?.Invoke(new UserEarnedReward(adUnitId, "Reward", 1));
        Dispose();
        Told?.Invoke(new AdClosed(adUnitId));
    }
}

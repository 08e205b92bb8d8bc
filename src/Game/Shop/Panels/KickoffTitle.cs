using Zarn.Events;

namespace Zarn.Shop.Panels;

/// <summary>The title over offers that end at a moment, mostly a kick-off, with the time until then.</summary>
/// <param name="kickoffs">Knows whether it can be counted down.</param>
/// <param name="end">The moment.</param>
/// <param name="beforeCountdown">What stands before the time that is left.</param>
internal sealed class KickoffTitle(Kickoffs kickoffs, DateTime end, TextData beforeCountdown) : SectionHeader(default, new KickoffTime(kickoffs, () => end))
{
    protected override void OnEnabled()
    {
        base.OnEnabled();
        Every(KickoffTime.Tick, () => Title = kickoffs.CanCountDown(end) ? beforeCountdown : Texts.Limited_Offer_End);
    }
}

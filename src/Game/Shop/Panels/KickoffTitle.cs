using Zarn.Events;

namespace Zarn.Shop.Panels;

/// <summary>The title over offers that end at a moment, mostly a kick-off, with the time until then.</summary>
internal sealed class KickoffTitle : SectionHeader
{
    /// <param name="kickoffs">Knows whether it can be counted down.</param>
    /// <param name="end">The moment.</param>
    /// <param name="beforeCountdown">What stands before the time that is left.</param>
    public KickoffTitle(Kickoffs kickoffs, DateTime end, TextData beforeCountdown) : base(default, new KickoffTime(kickoffs, () => end)) =>
        Follow(kickoffs.Events, _ => Title = kickoffs.CanCountDown(end) ? beforeCountdown : Texts.Limited_Offer_End);
}

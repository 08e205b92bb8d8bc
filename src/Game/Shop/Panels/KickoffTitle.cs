using Zarn.Events;

namespace Zarn.Shop.Panels;

/// <summary>The title over offers that end with a kick-off, with the time until then.</summary>
internal sealed class KickoffTitle : SectionHeader
{
    public KickoffTitle(Kickoffs kickoffs, DateTime kickoff) : base(default, new KickoffTime(kickoffs, () => kickoff)) =>
        Follow(kickoffs.Events, _ => Title = kickoffs.CanCountDown(kickoff) ? Texts.Limited_Offer_Reset_Time : Texts.Limited_Offer_End);
}

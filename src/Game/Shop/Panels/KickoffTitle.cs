using Zarn.Events;

namespace Zarn.Shop.Panels;

/// <summary>The title over what is sold until a game begins.</summary>
internal sealed class KickoffTitle : SectionHeader
{
    public KickoffTitle(Kickoffs kickoffs, DateTime kickoff) : base(default, new KickoffTime(kickoffs, () => kickoff)) =>
        Follow(kickoffs.Events, _ => Title = kickoffs.CanCountDown(kickoff) ? Texts.Limited_Offer_Reset_Time : Texts.Limited_Offer_End);
}

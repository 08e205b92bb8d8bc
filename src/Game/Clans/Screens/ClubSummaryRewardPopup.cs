/*
 * Opens a popup with the prizes of one chest tier, one tile for each prize that the services find
 * for the tier's rewards. It keeps no state, and the caller decides whether the tier counts as
 * reached.
 */
using Material.Icons;
using Zarn.Clans.Chests;
using Zarn.Store.Rewards;
using Zarn.UI.Overlays;

namespace Zarn.Clans.Screens;

/// <summary>What a reward of the club's chest brings to each member, and how many points it takes.</summary>
internal static class ClubSummaryRewardPopup
{
    private const float Gap = 24, CheckSize = 36, CheckGap = 12;

    public static void Open(Element owner, ClubServices services, ClanChestTier tier, int requiredPoints, bool isReached)
    {
        Column content = new() { Gap = 2 * Gap };
        // A tier that is not reached gets no such row, so the tiles then come first.
        if (isReached)
            content.Children.Add(new Row { Gap = CheckGap, Children = [new Icon(MaterialIconKind.CheckBold, Palette.Positive, CheckSize), new LocalizedText(Texts.Club_RewardReached, TextStyle.Label, Palette.Positive)] });
        content.Children.Add(new Row { Gap = Gap, Along = Align.Centre, Children = [.. services.FindPrizes(tier.Rewards).Select(static prize => new RewardTile(prize, isLarge: false))] });
        new GenericModalPopup(Texts.Club_RewardPoints(requiredPoints)) { Content = content }.AddCancelAction(Texts.Button_Close).Open(owner);
    }
}

using Material.Icons;
using Zarn.Clans.Chests;
using Zarn.Store.Rewards;
using Zarn.UI.Overlays;

namespace Zarn.Clans.Screens;

/// <summary>
/// Shows what a reward of the club's chest brings to each member, and how many points it takes. A press on a pack shows what it may contain.
/// </summary>
internal static class ClanSummaryRewardPopup
{
    private const float Gap = 24, CheckSize = 36, CheckGap = 12;

    public static void Open(Element owner, ClanServices services, ClanChestTier tier, int requiredPoints, bool isReached)
    {
        Column content = new() { Gap = 2 * Gap };
        if (isReached)
            content.Children.Add(new Row { Gap = CheckGap, Children = [new Icon(MaterialIconKind.CheckBold, Palette.Positive, CheckSize), new LocalizedText(Texts.Club_RewardReached, TextStyle.Label, Palette.Positive)] });
        GenericModalPopup popup = new(Texts.Club_RewardPoints(NumberLocalizationHelper.FormatNumber(requiredPoints))) { Content = content };
        content.Children.Add(new Row { Gap = Gap, Across = Align.Start, Children = [.. services.FindPrizes(tier.Rewards).Select(MakePrize)] });
        popup.AddCancelAction(Texts.Button_Close).Open(owner);

        Element MakePrize(Prize prize)
        {
            NamedPrize named = new(prize) { Grow = 1 };
            return prize is not PackPrize { Pack: var pack } ? named : new PlainButton(named)
            {
                Grow = 1,
                Press = () =>
                {
                    // It would cover the page that this opens.
                    popup.Close();
                    services.OpenPack(pack);
                },
            };
        }
    }
}

using Zarn.Events;
using Zarn.Store;
using Zarn.Store.Currencies;
using Zarn.UI.Overlays;

namespace Zarn.Shop;

/// <summary>The popup for a player with more cards than slots. It leads to the collection and the shop.</summary>
public sealed class LimitedRosterOverflowPopup : GenericModalPopup
{
    private const float BarHeight = 40;

    /// <summary>The smallest part of the bar for the surplus, so that even a single card too many is visible.</summary>
    private const float LeastSurplus = 0.06f;

    private LimitedRosterOverflowPopup(int cards, int slots, IWays ways) : base(Texts.CardOverflowBanner(cards - slots))
    {
        Content = new Column
        {
            Gap = 52,
            Children =
            [
                new Column { Gap = 24, Children = [Count(cards, slots), new ProgressBar(fill: 1) { Height = BarHeight, Limit = 1 - Math.Max(LeastSurplus, (cards - slots) / (float)cards) }] },
                new LocalizedText(Texts.Overflow_Description, TextStyle.Body with { Size = 34, LineSpacing = 1.5f }, Palette.TextDiamond2) { MaxLines = Label.AnyNumber },
            ],
        };
        AddConfirmAction(Texts.Collection_BuySlots, () => ways.GoToShop(CurrencyType.CollectionCardSlot));
        AddOtherAction(Texts.Button_ToTheCollection, ways.GoToCollection);
    }

    /// <summary>Opens the popup if the player has too many cards.</summary>
    public static void OpenIfNeeded(LimitedRosterManager roster, IWays ways)
    {
        if (roster.Status.Value == RosterStatus.Overflow)
            new LimitedRosterOverflowPopup(roster.CollectionCardQuantity, roster.CollectionCardSlotQuantity, ways).Open();
    }

    private static Row Count(int cards, int slots) => new()
    {
        Gap = 16,
        Across = Align.End,
        Children =
        [
            new BigNumber(NumberLocalizationHelper.FormatNumber(cards), TextStyle.Score),
            new LocalizedText(Texts.Pack_Cards(cards), TextStyle.Body, Palette.TextDiamond2) { Grow = 1 },
            new LocalizedText(Texts.Overflow_Slots(slots), TextStyle.Body, Palette.TextDiamond2),
        ],
    };
}

/*
 * Builds a sheet with two tabs of rows, which set the grouping and the order of the given
 * CollectionCards. The factory method makes the tabs and a strip, and the strip gets each tab's
 * column from MakeChoices. A press stores the value in the collection, reports the change and
 * closes the sheet, so the rows never have to move their own check mark.
 */
using Material.Icons;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.UI.Overlays;
using Zarn.UI.Tabs;

namespace Zarn.Shop.Collection;

/// <summary>The sheet to choose grouping and order of the collection. Choosing closes it.</summary>
internal sealed class SearchAndFilterPanel : Sheet
{
    private const float Top = 1200, RowHeight = 112, AboveRows = 24;

    private static readonly (GroupBy Value, TextData Name)[] _groups =
    [
        (GroupBy.CardRarity, Texts.Collection_Rarity),
        (GroupBy.Team, Texts.Collection_Team),
        (GroupBy.Position, Texts.Collection_Position),
        (GroupBy.Tiers, Texts.Collection_Tier),
        (GroupBy.NoGrouping, Texts.Collection_NotAtAll),
    ];

    private static readonly (OrderBy Value, TextData Name)[] _orders = [(OrderBy.Alphabetically, Texts.Collection_AToZ), (OrderBy.DescendingAlphabetically, Texts.Collection_ZToA)];

    private SearchAndFilterPanel(SegmentedTabs tabs, PanelStrip choices) : base(tabs, choices)
    {
        LowestTop = Top;
    }

    /// <summary>Makes the sheet for a collection.</summary>
    public static SearchAndFilterPanel For(CollectionCards cards, Action changed)
    {
        SegmentedTabs tabs = new(Texts.Collection_GroupBy, Texts.Collection_OrderBy);
        // The rows' press handlers capture this variable, because they are described before the
        // panel exists. It is assigned before the method returns, which is why they can use it
        // with "!".
        SearchAndFilterPanel? panel = null;
        // The height is that of the grouping tab, which has more rows: 24 + 5 × 112 = 584, while
        // the two orders need only 248. An order list longer than the groups would need this
        // changed.
        return panel = new SearchAndFilterPanel(tabs, new PanelStrip(tabs, MakeChoices) { Place = Place.Top(height: AboveRows + _groups.Length * RowHeight) });

        // The index follows the order of the titles given to SegmentedTabs: 0 is grouping,
        // anything else is order.
        Column MakeChoices(int tab) => tab == 0 ? Choices(_groups, cards.GroupBy, by => cards.GroupBy = by) : Choices(_orders, cards.OrderBy, by => cards.OrderBy = by);

        Column Choices<T>((T Value, TextData Name)[] choices, T current, Action<T> choose) where T : struct, Enum => new()
        {
            Padding = new Insets(0, AboveRows, 0, 0),
            Children =
            [
                .. choices.Select(choice => new ListRow(choice.Name)
                {
                    Height = RowHeight,
                    Color = choice.Value.Equals(current) ? Palette.TextDiamond1 : Palette.TextDiamond2,
                    Right = choice.Value.Equals(current) ? [new Icon(MaterialIconKind.CheckBold, Palette.Light)] : [],
                    Press = () =>
                    {
                        // The value must be stored before the callback runs, so that the callback
                        // reads the new choice. Pressing the current choice does the same and
                        // closes the sheet too.
                        choose(choice.Value);
                        changed();
                        panel!.Close();
                    },
                }),
            ],
        };
    }
}

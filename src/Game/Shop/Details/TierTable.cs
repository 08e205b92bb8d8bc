/*
 * Builds a table whose first row numbers the tiers and whose other rows each show the shares of
 * one tier bundle. The constructor makes each row through MakeRow, with a name from MakeName and
 * five cells from MakeCell. All rows share the same fixed cell width, which keeps the columns
 * aligned.
 */
using SkiaSharp;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.Store.Offers;
using Zarn.UI.Cards;

namespace Zarn.Shop.Details;

/// <summary>A table with the odds of each tier for each kind of card. Impossible ones have no cell.</summary>
internal sealed class TierTable : Column
{
    private const int Tiers = 5;
    private const float CellWidth = 136, CellHeight = 72, Distance = 8, BadgeHeight = 48;

    public TierTable(ProbabilityBundle odds)
    {
        Gap = Distance;
        // The empty element stands where the other rows have their name, so that the numbers 1 to
        // 5 are above their cells.
        Row tierNumbers = MakeRow(new Element(), Enumerable.Range(1, Tiers).Select(static tier => (Element)new LocalizedText(TextData.Value(tier), TextStyle.Small, Palette.TextDiamond3) { Align = Align.Centre }));
        tierNumbers.Padding = new Insets(0, 0, 0, Distance);
        Children = [tierNumbers];
        // A card bundle with two tier bundles gets two rows with the same name.
        foreach (CardBundle cards in odds.Cards)
            foreach (TierBundle tiers in cards.Tiers)
                Children.Add(MakeRow(MakeName(cards), new[] { tiers.T1, tiers.T2, tiers.T3, tiers.T4, tiers.T5 }.Select(MakeCell)));
    }

    private static Row MakeRow(Element name, IEnumerable<Element> cells)
    {
        // The name takes the width that the fixed cells leave.
        name.Grow = 1;
        Row row = new() { Gap = Distance, Children = [name] };
        foreach (Element cell in cells)
        {
            cell.Width = CellWidth;
            row.Children.Add(cell);
        }
        return row;
    }

    private static Row MakeName(CardBundle cards)
    {
        Row name = new() { Gap = 16 };
        // A type that is no CardRarity gets a text in place of the badge. The rarity is then just
        // the default, so the last branch below checks for the badge before it names the rarity.
        if (Enum.TryParse($"{cards.RarityType}", ignoreCase: true, out CardRarity rarity))
            name.Children.Add(new RarityBadge(CardRarityTypeMap.Rarities[rarity].Kind, BadgeHeight));
        else
            name.Children.Add(new LocalizedText(Texts.Dynasty_Label, TextStyle.Lead));
        if (cards.Position != CardPosition.None)
            name.Children.Add(new LocalizedText(CardLocalizationHelper.GetShortPosition(cards.Position), TextStyle.Number));
        else if (name.Children[0] is RarityBadge)
            name.Children.Add(new LocalizedText(CardLocalizationHelper.GetRarity(rarity), TextStyle.Label));
        return name;
    }

    /// <summary>
    /// The empty element keeps its place in the row; without it, the shares after it would move
    /// under the wrong tier.
    /// </summary>
    private static Element MakeCell(float share) => share > 0 ? new Cell(share) : new Element { Height = CellHeight };

    private sealed class Cell : Element
    {
        private const float Radius = 8;

        public Cell(float share)
        {
            Height = CellHeight;
            Children = [new LocalizedText(OddsTexts.Percent(share), TextStyle.Number with { Size = 40 }) { Place = Place.Fill(), Align = Align.Centre }];
        }

        protected override void Draw(SKCanvas canvas) => canvas.DrawRoundRect(0, 0, Width, Height, Radius, Radius, Brush.Fill(Palette.Default_3));
    }
}

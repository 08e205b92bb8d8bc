/*
 * Stacks the athlete's info above the card's career text, built once in the constructor; the text
 * may run to any number of lines and gets its side margin from its own column.
 */
using Zarn.Store;
using Zarn.Store.Cards;

namespace Zarn.Shop.Cards;

/// <summary>Where an athlete comes from, and what he is known for.</summary>
internal sealed class CardDetailCareer : Column
{
    private const float Top = 40, TextGap = 64;

    public CardDetailCareer(CardValue card, CardServices services)
    {
        Padding = new Insets(0, Top);
        Gap = TextGap;
        Children =
        [
            new CardNewsPlayerInfo(card, services),
            new Column { Padding = new Insets(ListRow.SideMargin, 0), Children = [new Label(card.Career, FantasyNarrative.Style, Palette.TextDiamond2) { MaxLines = Label.AnyNumber }] },
        ];
    }
}

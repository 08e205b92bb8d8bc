using Material.Icons;
using SkiaSharp;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.UI.Cards;

namespace Zarn.EventScreens.Details;

/// <summary>
/// Shows how many of the player's cards may play in an event, by rarity. A press opens them, or the gift that would bring the first.
/// </summary>
internal sealed class FittingCards : ButtonBase
{
    /// <summary>Its height.</summary>
    public const float PanelHeight = 144;

    private const float BadgeHeight = 56;

    /// <param name="cards">The player's cards that may play, once for each copy.</param>
    /// <param name="canJoin">Whether the player can fill a line-up, with the help of free agents if necessary.</param>
    /// <param name="hasGift">Whether a gift with cards for this event waits for the player.</param>
    public FittingCards(IReadOnlyCollection<CardValue> cards, bool canJoin, bool hasGift = false)
    {
        Row counts = new() { Gap = 24 };
        foreach (CardRarity rarity in CardChips.CollectedRarities)
        {
            int count = cards.Count(card => card.CardType == rarity);
            if (count > 0)
                counts.Children.Add(new Row { Gap = 10, Children = [new RarityBadge(CardRarityTypeMap.Rarities[rarity].Kind, BadgeHeight), new LocalizedText(TextData.Value(count), TextStyle.Number)] });
        }
        TextData words = cards.Count > 0 ? Texts.EventDetail_CardsFit(cards.Count)
            : hasGift ? Texts.EventDetail_GiftFits
            : canJoin ? Texts.EventDetail_FreeAgentsPlay
            : Texts.EventDetail_CardsFit(0);
        Place = Place.Top(height: PanelHeight);
        Interactable = cards.Count > 0 || hasGift;
        Children =
        [
            new Row
            {
                Place = Place.Fill(32, 0, 20, 0),
                Gap = 24,
                Children =
                [
                    new LocalizedText(words, TextStyle.Lead) { Grow = 1, MaxLines = 2 },
                    counts,
                    new Icon(MaterialIconKind.ChevronRight, Palette.TextDiamond4) { Active = Interactable },
                ],
            },
        ];
    }

    protected override void DrawGround(SKCanvas canvas) => canvas.DrawRoundRect(0, 0, Width, Height, Panel.Radius, Panel.Radius, Brush.Fill(Palette.Default_1));
}

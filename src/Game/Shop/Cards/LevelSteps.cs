/*
 * Lays out a card's level and its booster bonus side by side, each as a figure with a small line
 * below. The constructor builds both columns once, with empty holders for the figures. Show then
 * puts new figures into the holders and updates the marks and texts, so it can be called again for
 * another card.
 */
using Zarn.Store;
using Zarn.Store.Cards;

namespace Zarn.Shop.Cards;

/// <summary>The level of a card and its booster, now and at the next level.</summary>
internal sealed class LevelSteps : Row
{
    private const float FirstWidth = 352, CaptionGap = 24;

    private readonly Element _level = new(), _bonus = new();
    private readonly HashMarks _marks = new(0, UI.Cards.CardFace.TopLevel) { Color = Palette.TextDiamond1 };
    private readonly LocalizedText _caption = new(TextStyle.Small, Palette.TextDiamond3);
    private readonly LocalizedText _from = new(TextStyle.Small, Palette.TextDiamond3);

    /// <param name="firstWidth">The width for the level.</param>
    public LevelSteps(float firstWidth = FirstWidth)
    {
        Row level = new() { Gap = 18, Children = [_caption, _marks] };
        Children =
        [
            new Column { Least = new(firstWidth, 0), Gap = CaptionGap, Across = Align.Start, Children = [_level, level] },
            new Column { Gap = CaptionGap, Across = Align.Start, Children = [_bonus, _from] },
        ];
    }

    /// <summary>Shows a card and its next level; without one, the highest level.</summary>
    public void Show(CardValue card, CardValue? next)
    {
        ColorSetting color = CardRarityTypeMap.Rarities[card.CardType].RarityColor;
        TextData level = TextData.Value(card.Level), bonus = BonusOf(card);
        // Math.Max keeps the total from falling below the level: level 3 with a MaxLevel of 0
        // gives 3 and 3.
        _level.Children = [next is null ? new OutOf(card.Level, Math.Max(card.MaxLevel, card.Level), TextStyle.Score) : new NowAndNext(level, TextData.Value(next.Level))];
        _bonus.Children = [next is null ? new LocalizedText(bonus, TextStyle.Score, color) : new NowAndNext(bonus, BonusOf(next)) { NextColor = color }];
        // Taken from the card's own numbers, because LevelUp.Of also gives no next card while the
        // price is unknown. A MaxLevel of 0 never counts as highest.
        bool isHighest = card.MaxLevel > 0 && card.Level >= card.MaxLevel;
        _caption.TextData = isHighest ? Texts.Card_HighestLevel : Texts.Card_Level;
        (_marks.Lit, _marks.Active) = (next?.Level ?? card.Level, !isHighest);
        _from.TextData = card.Ability is { } ability ? CardLocalizationHelper.GetPointsFrom(ability.Name) : default;
    }

    /// <summary>
    /// Whole hundredths of the ability's value: 0.15 gives 15, no ability gives 0, and a half goes
    /// to the even neighbour, so 0.125 gives 12.
    /// </summary>
    private static TextData BonusOf(CardValue card) => Texts.Modifier_Bonus(TextData.Value((int)Math.Round(100 * (card.Ability?.Value ?? 0))));
}

using Zarn.Store.Cards;

namespace Zarn.DevTools.Windows.Client;

/// <summary>Describes cards in a line of text.</summary>
internal static class CardTexts
{
    /// <summary>Rarity, name and ability.</summary>
    public static string Describe(this CardValue card) => $"{card.CardType} {card.Name} {card.DescribeAbility()}";

    /// <summary>The ability, such as "PassingTouchdown 0.15"; 0 when the card has none.</summary>
    public static string DescribeAbility(this CardValue card) => $"{card.Ability?.Name} {card.Ability?.Value ?? 0}";
}

using Zarn.Store.Cards;

namespace Zarn.DevTools.Windows.Client;

/// <summary>Cards in a line of text.</summary>
internal static class CardTexts
{
    /// <summary>Rarity, name, and what the card is good at.</summary>
    public static string Describe(this CardValue card) => $"{card.CardType} {card.Name} {card.DescribeAbility()}";

    /// <summary>"PassingTouchdown 0.15"; 0 for a card that is good at nothing in particular.</summary>
    public static string DescribeAbility(this CardValue card) => $"{card.Ability?.Name} {card.Ability?.Value ?? 0}";
}

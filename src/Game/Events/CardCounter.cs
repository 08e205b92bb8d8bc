using Zarn.Store;
using Zarn.Store.Cards;

namespace Zarn.Events;

/// <summary>Counts cards by rarity and position.</summary>
public sealed class CardCounter
{
    private readonly Dictionary<CardRarity, int> _rarities = [];
    private readonly Dictionary<CardPosition, int> _positions = [];

    /// <summary>The number of all counted cards.</summary>
    public int NbAllCards => _rarities.Values.Sum();

    public int GetCardCountForRarity(CardRarity rarity) => _rarities.GetValueOrDefault(rarity);

    public int GetCardCountForPosition(CardPosition position) => _positions.GetValueOrDefault(position);

    /// <summary>Counts a card once, or once for each copy.</summary>
    public void CardCount(CardValue card, bool includeDuplicates)
    {
        int copies = includeDuplicates ? Math.Max(card.Quantity, 0) : 1;
        _rarities[card.CardType] = GetCardCountForRarity(card.CardType) + copies;
        _positions[card.Position] = GetCardCountForPosition(card.Position) + copies;
    }

    /// <summary>Sets all counts to zero.</summary>
    public void ResetCardCount()
    {
        _rarities.Clear();
        _positions.Clear();
    }
}

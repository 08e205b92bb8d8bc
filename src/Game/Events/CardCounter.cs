using Zarn.Store;
using Zarn.Store.Cards;

namespace Zarn.Events;

/// <summary>Counts cards by what they are.</summary>
public sealed class CardCounter
{
    private readonly Dictionary<CardRarity, int> _rarities = [];
    private readonly Dictionary<CardPosition, int> _positions = [];

    /// <summary>All of them.</summary>
    public int NbAllCards => _rarities.Values.Sum();

    public int GetCardCountForRarity(CardRarity rarity) => _rarities.GetValueOrDefault(rarity);

    public int GetCardCountForPosition(CardPosition position) => _positions.GetValueOrDefault(position);

    /// <summary>Adds a card, once or as often as there are copies.</summary>
    public void CardCount(CardValue card, bool includeDuplicates)
    {
        int copies = includeDuplicates ? Math.Max(card.Quantity, 0) : 1;
        _rarities[card.CardType] = GetCardCountForRarity(card.CardType) + copies;
        _positions[card.Position] = GetCardCountForPosition(card.Position) + copies;
    }

    /// <summary>Begins anew.</summary>
    public void ResetCardCount()
    {
        _rarities.Clear();
        _positions.Clear();
    }
}

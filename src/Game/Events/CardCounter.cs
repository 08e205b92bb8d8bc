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

    /// <summary>The number of counted cards that can be collected: all but free agents.</summary>
    public int NbAllCollectionsCards => NbAllCards - GetCardCountForRarity(CardRarity.FreeAgent);

    public int GetCardCountForRarity(CardRarity rarity) => _rarities.GetValueOrDefault(rarity);

    public int GetCardCountForPosition(CardPosition position) => _positions.GetValueOrDefault(position);

    /// <summary>Counts a card once, or once for each copy.</summary>
    public void CardCount(CardValue card, bool includeDuplicates)
    {
        int copies = includeDuplicates ? Math.Max(card.Quantity, 0) : 1;
        IncrementRarityCard(card, copies);
        IncrementPositionCard(card, copies);
    }

    /// <summary>Counts a card by its rarity alone. One that this version doesn't know counts nowhere.</summary>
    public void IncrementRarityCard(CardValue card, int copies = 1)
    {
        if (card.CardType != CardRarity.Undefined && Enum.IsDefined(card.CardType))
            _rarities[card.CardType] = GetCardCountForRarity(card.CardType) + copies;
    }

    /// <summary>Counts a card by its position alone. One that this version doesn't know counts nowhere.</summary>
    public void IncrementPositionCard(CardValue card, int copies = 1)
    {
        if (card.Position != CardPosition.None && Enum.IsDefined(card.Position))
            _positions[card.Position] = GetCardCountForPosition(card.Position) + copies;
    }

    /// <summary>Sets all counts to zero.</summary>
    public void ResetCardCount()
    {
        _rarities.Clear();
        _positions.Clear();
    }
}

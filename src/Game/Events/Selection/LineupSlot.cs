using Zarn.Store;
using Zarn.Store.Cards;

namespace Zarn.Events.Selection;

/// <summary>A slot of a line-up that is being changed.</summary>
public sealed class LineupSlot
{
    internal LineupSlot(int id, bool isBenchPlayer, CardPosition requiredPosition = CardPosition.None) =>
        (Id, IsBenchPlayer, RequiredPosition) = (id, isBenchPlayer, requiredPosition);

    /// <summary>Its index in its row, as the league counts.</summary>
    public int Id { get; }

    public bool IsBenchPlayer { get; }

    /// <summary>The position that it takes; None if it is open to all.</summary>
    public CardPosition RequiredPosition { get; }

    public CardValue? Card { get; private set; }

    /// <summary>The salary of the card in the event; 0 when the slot is empty.</summary>
    public int Salary { get; private set; }

    /// <summary>The id of the card in the line-up's scores; 0 for one that isn't registered yet.</summary>
    public int CardHash { get; private set; }

    public bool IsEmpty => Card is null;

    /// <summary>"QB", or "FLX" if the slot is open to all positions.</summary>
    public TextData PositionText => RequiredPosition == CardPosition.None ? Texts.Position_Short_Flex : CardLocalizationHelper.GetShortPosition(RequiredPosition);

    public bool Fits(CardPosition position) => RequiredPosition == CardPosition.None || RequiredPosition == position;

    internal void SetPlayerCard(CardValue? card, int salary = 0, int cardHash = 0) => (Card, Salary, CardHash) = (card, salary, cardHash);

    internal void Exchange(LineupSlot other)
    {
        (CardValue? card, int salary, int hash) = (Card, Salary, CardHash);
        SetPlayerCard(other.Card, other.Salary, other.CardHash);
        other.SetPlayerCard(card, salary, hash);
    }
}

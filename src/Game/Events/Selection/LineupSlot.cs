using Zarn.Store;
using Zarn.Store.Cards;

namespace Zarn.Events.Selection;

/// <summary>A place in a line-up that is being made or changed.</summary>
public sealed class LineupSlot
{
    internal LineupSlot(int id, bool isBenchPlayer, CardPosition requiredPosition = CardPosition.None) =>
        (Id, IsBenchPlayer, RequiredPosition) = (id, isBenchPlayer, requiredPosition);

    /// <summary>Its place in its row, as the league counts.</summary>
    public int Id { get; }

    public bool IsBenchPlayer { get; }

    /// <summary>None where anybody may play.</summary>
    public CardPosition RequiredPosition { get; }

    public CardValue? Card { get; private set; }

    /// <summary>What the card costs in the event; 0 without one.</summary>
    public int Salary { get; private set; }

    /// <summary>By which scores name the card; 0 for one that isn't registered yet.</summary>
    public int CardHash { get; private set; }

    public bool IsEmpty => Card is null;

    /// <summary>"QB", or "FLX" where anybody may play.</summary>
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

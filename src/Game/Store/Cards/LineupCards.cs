namespace Zarn.Store.Cards;

/// <summary>The cards of a line-up, which the store locks so that they can't be used otherwise.</summary>
/// <param name="EventId">The line-up's event. An event has one line-up.</param>
/// <param name="Cards">The cards of all slots, first those on the field. A card in two slots is listed twice.</param>
public sealed record LineupCards(Guid EventId, IReadOnlyList<Guid> Cards)
{
    /// <summary>Whether the cards were returned already.</summary>
    public bool Redeemed { get; init; }

    /// <summary>Whether the event lends all athletes, so that no card is locked.</summary>
    public bool IsOfFreeAgents { get; init; }
}

namespace Zarn.Store.Cards;

/// <summary>What the store must know of a line-up: whose copies it keeps from being used otherwise.</summary>
/// <param name="EventId">One line-up for each event.</param>
/// <param name="Cards">The cards of all slots, first those on the field; a card in two slots comes twice.</param>
public sealed record LineupCards(Guid EventId, IReadOnlyList<Guid> Cards)
{
    /// <summary>Whether it gave its cards back already.</summary>
    public bool Redeemed { get; init; }

    /// <summary>Whether the event lends all athletes; then no card is kept.</summary>
    public bool IsOfFreeAgents { get; init; }
}

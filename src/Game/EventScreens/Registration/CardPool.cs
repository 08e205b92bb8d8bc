using Zarn.Events;
using Zarn.SportsData;
using Zarn.Store;
using Zarn.Store.Cards;

namespace Zarn.EventScreens.Registration;

/// <summary>Finds the cards that may play in an event: the player's own cards of its teams, and the free agents.</summary>
internal static class CardPool
{
    /// <summary>All copies that can be lined up or are in this line-up; after them the player's copies that play in other events.</summary>
    public static IReadOnlyList<CardDetails> Gather(ZarnEvent zarnEvent, ISecondaryStoreManager store, IEnumerable<CardValue> freeAgents)
    {
        IEnumerable<CardDetails> lent = zarnEvent.Rules.Forbid(CardRarity.FreeAgent) ? [] : CopiesOf(zarnEvent, freeAgents.Select(static card => card with { Quantity = 1 }));
        if (zarnEvent.IsOfFreeAgents)
            return [.. lent];
        IEnumerable<CardValue> elsewhere = store.LockedCards.Value.Where(lineup => lineup.Key != zarnEvent.Id).SelectMany(static lineup => lineup.Value);
        return
        [
            .. CopiesOf(zarnEvent, GetOwnCards(zarnEvent, store)),
            .. lent,
            .. CopiesOf(zarnEvent, Count([], elsewhere)).Select(static copy => copy with { IsInOtherLineup = true }),
        ];
    }

    /// <summary>The player's own cards that may play, once for each copy.</summary>
    public static IReadOnlyList<CardValue> GetFittingCards(ZarnEvent zarnEvent, ISecondaryStoreManager store) =>
        zarnEvent.IsOfFreeAgents ? [] : [.. CopiesOf(zarnEvent, GetOwnCards(zarnEvent, store)).Where(copy => Counts(zarnEvent, copy)).Select(static copy => copy.Card)];

    /// <summary>Whether a copy is counted among those that may play: unless it plays elsewhere or the rules forbid its rarity.</summary>
    public static bool Counts(ZarnEvent zarnEvent, CardDetails copy) => !copy.IsInOtherLineup && !zarnEvent.Rules.Forbid(copy.Card.CardType);

    /// <summary>The cards that decide whether the player can take part.</summary>
    public static IEnumerable<CardValue> GetCardsForRules(ZarnEvent zarnEvent, ISecondaryStoreManager store, IEnumerable<CardValue> freeAgents)
    {
        IEnumerable<CardValue> own = GetOwnCards(zarnEvent, store);
        // Free agents count like own cards, unless a rule limits or demands their number.
        return zarnEvent.Rules.Rarities.Exists(static rule => rule.Rarity == CardRarity.FreeAgent) ? own : own.Concat(freeAgents.Select(static card => card with { Quantity = 1 }));
    }

    /// <summary>The player's cards that aren't in the line-up of another event.</summary>
    private static IEnumerable<CardValue> GetOwnCards(ZarnEvent zarnEvent, ISecondaryStoreManager store) =>
        Count(store.CardsInInventory.Value.Values, store.LockedCards.Value.GetValueOrDefault(zarnEvent.Id, []));

    private static IEnumerable<CardDetails> CopiesOf(ZarnEvent zarnEvent, IEnumerable<CardValue> cards)
    {
        HashSet<TeamId> teams = zarnEvent.GetCurrentTeamsIdInEvent();
        return
            from card in cards
            where teams.Contains(card.Team)
            let salary = zarnEvent.GetSalaryForPlayer(card)
            where salary is not null
            from copy in Enumerable.Range(0, card.Quantity)
            select new CardDetails(card, copy, salary.Value);
    }

    /// <summary>Adds up the copies of each card. The second list holds one entry for each copy.</summary>
    private static IEnumerable<CardValue> Count(IEnumerable<CardValue> counted, IEnumerable<CardValue> single) =>
        counted.Concat(single.Select(static card => card with { Quantity = 1 }))
            .GroupBy(static card => card.Id)
            .Select(static same => same.First() with { Quantity = same.Sum(static card => card.Quantity), IsLocked = false });
}

/// <summary>One copy of a card that may play in the event.</summary>
/// <param name="Card">The card.</param>
/// <param name="Copy">The number of the copy, from 0. All copies are alike.</param>
/// <param name="Salary">Its salary in the event.</param>
/// <param name="IsInOtherLineup">Whether it plays in another event, so that it can't be chosen.</param>
public sealed record CardDetails(CardValue Card, int Copy, int Salary, bool IsInOtherLineup = false);

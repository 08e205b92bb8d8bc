using Zarn.Events;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.UI.Football;
using Zarn.UI.Stadium;

namespace Zarn.App.Menu;

/// <summary>
/// Sends three athletes of the player into the stadium beside the menu: the best of the line-up that plays now or next, or else played last, and
/// where it has too few, the best of his other cards.
/// </summary>
internal sealed class BestAthletes : Behaviour
{
    private const int Places = 3;

    private readonly IEventManager _events;
    private readonly ISecondaryStoreManager _store;

    public BestAthletes(IEventManager events, ISecondaryStoreManager store)
    {
        (_events, _store) = (events, store);
        Follow(events.AvailableEvents, _ => Send());
        Follow(store.CardsInInventory, _ => Send());
    }

    private void Send() => HomeStadium.Instance?.Athletes =
        [.. Choose().Select(static card => card.GetFace()).Select(static face => new AthleteFigure(face.Kit, face.Number, AthleteLight.Stadium) { Look = face.Athlete })];

    /// <summary>
    /// Chooses among the cards that he has now, as he may have recycled one since its game. One that was levelled up still has its athlete and
    /// rarity. Of equal ones those on the field come before those on the bench.
    /// </summary>
    private IEnumerable<CardValue> Choose()
    {
        List<(Guid, CardRarity)> lineup = [.. (FindLineup()?.Slots ?? []).Select(static slot => slot.CardValue).OfType<CardValue>().Select(KindOf)];
        return _store.CardsInInventory.Value.Values.Concat(_store.LockedCards.Value.Values.SelectMany(static cards => cards))
            .OrderByDescending(card => lineup.Contains(KindOf(card)))
            .ThenByDescending(static card => card.CardType).ThenByDescending(static card => card.Level)
            .ThenBy(card => lineup.IndexOf(KindOf(card))).ThenBy(static card => card.ZarnId)
            .DistinctBy(static card => card.ZarnId).Take(Places);
    }

    private static (Guid Athlete, CardRarity Rarity) KindOf(CardValue card) => (card.ZarnId, card.CardType);

    private EventLineup? FindLineup()
    {
        ZarnEvent[] entered = [.. _events.AvailableEvents.Value.Where(static one => one.Lineup is not null)];
        ZarnEvent? next = entered.Where(static one => one.EventStatus is EventStatus.Live or EventStatus.Upcoming).MinBy(static one => one.GetKickoff());
        return (next ?? entered.MaxBy(static one => one.GetKickoff()))?.Lineup;
    }
}

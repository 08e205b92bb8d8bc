/*
 * Tracks which cards are bound in event line-ups and moves copies between them and the inventory.
 * Locked maps an event to its bound cards, while _inventory counts only the free copies. Entering,
 * changing or leaving a line-up first adjusts both here, then publishes the inventory through
 * Become and has Compare check it against the league. Spent modifiers and adrenaline take the same
 * path. UpdateLockedCards differs: it replaces only the map, and compares just when the map has
 * changed.
 */
using System.Collections.Immutable;
using Zarn.Store.Cards;
using Zarn.Store.Currencies;

namespace Zarn.Store;

// Cards in line-ups. The league takes them out of the inventory when it accepts a line-up, and we do the same when its answer arrives.
internal sealed partial class SecondaryStoreManager
{
    private readonly Live<IReadOnlyDictionary<Guid, IReadOnlyList<CardValue>>> _lockedCards = new(ImmutableDictionary<Guid, IReadOnlyList<CardValue>>.Empty);

    public ILive<IReadOnlyDictionary<Guid, IReadOnlyList<CardValue>>> LockedCards => _lockedCards;

    private ImmutableDictionary<Guid, IReadOnlyList<CardValue>> Locked
    {
        // The cast holds because the field starts with an ImmutableDictionary and the setter
        // accepts nothing else.
        get => (ImmutableDictionary<Guid, IReadOnlyList<CardValue>>)_lockedCards.Value;
        set => Tell(_lockedCards, value);
    }

    public void UpdateLockedCards(IReadOnlyList<LineupCards> lineups)
    {
        ImmutableDictionary<Guid, IReadOnlyList<CardValue>> before = Locked;
        // Line-ups without owned cards drop out. An event may come only once with cards, as
        // ToImmutableDictionary throws on a second, different list for the same key. If event A is
        // replaced by B, the counts are equal, but B is compared with an empty list and so counts
        // as a change.
        Locked = lineups.Select(lineup => KeyValuePair.Create<Guid, IReadOnlyList<CardValue>>(lineup.EventId, GetOwnedCards(lineup)))
            .Where(lineup => lineup.Value.Count > 0).ToImmutableDictionary();
        // A line-up that was changed on another device has also changed the inventory there.
        if (before.Count != Locked.Count || Locked.Any(lineup => !before.GetValueOrDefault(lineup.Key, []).SequenceEqual(lineup.Value)))
            Compare();
    }

    public void AddEventLineupToLockedCards(LineupCards lineup)
    {
        // The event's earlier cards go back first, so that changing a line-up doesn't use up a
        // second copy: with 2 free copies and 1 bound, the card goes to 3 and then back to 2.
        Inventory inventory = GiveBack(lineup.EventId);
        List<CardValue> owned = GetOwnedCards(lineup);
        foreach (CardValue card in owned)
            inventory = inventory.With(card with { IsLocked = false }, (inventory.Cards.GetValueOrDefault(card.Id)?.Quantity ?? 0) - 1);
        // Without owned cards nothing is left to do, since GiveBack has already removed the event.
        if (owned.Count > 0)
            Locked = Locked.SetItem(lineup.EventId, owned);
        Become(inventory);
        Compare();
    }

    public void UnlockCardsFromLineup(Guid eventId)
    {
        Become(GiveBack(eventId));
        Compare();
    }

    public void UnlockCards(IEnumerable<Guid> redeemedEventIds, IReadOnlyDictionary<Guid, int> redeemedCards)
    {
        // The locked lists are only dropped here, not given back. What returns to the inventory is
        // told by redeemedCards, so using GiveBack as well would count cards twice.
        Locked = Locked.RemoveRange(redeemedEventIds);
        Inventory inventory = _inventory;
        foreach ((Guid id, int quantity) in redeemedCards)
        {
            if (cards.CreateCardFromCatalog<CardValue>(id) is not { } card)
                Logger.ErrorAll(LogCategory.Store, "Could not find locked cards in catalog, was the card {0} deleted ?", id);
            else if (card.CardType != CardRarity.FreeAgent)
                inventory = inventory.With(card, (inventory.Cards.GetValueOrDefault(id)?.Quantity ?? 0) + quantity);
        }
        Become(inventory);
        Compare();
    }

    public void RemoveModifier(Guid modifierId)
    {
        if (_inventory.Modifiers.TryGetValue(modifierId, out ModifierValue? modifier))
            Become(_inventory.With(modifier, modifier.Quantity - 1));
        Compare();
    }

    public void ConsumeAdrenaline(int quantity)
    {
        PlayerCurrencies held = _inventory.Currencies;
        Become(_inventory with { Currencies = held with { AdrenalineQuantity = held.AdrenalineQuantity - quantity } });
        Compare();
    }

    /// <summary>The inventory together with the cards of an event's line-up, which are no longer locked.</summary>
    private Inventory GiveBack(Guid eventId)
    {
        // Only Locked is changed here. The caller must pass the result to Become, or the cards
        // would be in neither place.
        Inventory inventory = _inventory;
        foreach (CardValue card in Locked.GetValueOrDefault(eventId, []))
            inventory = inventory.With(card with { IsLocked = false }, (inventory.Cards.GetValueOrDefault(card.Id)?.Quantity ?? 0) + 1);
        Locked = Locked.Remove(eventId);
        return inventory;
    }

    /// <summary>The player's own cards in a line-up, none if the event lends the athletes.</summary>
    private List<CardValue> GetOwnedCards(LineupCards lineup)
    {
        if (lineup.Redeemed || lineup.IsOfFreeAgents)
            return [];
        List<CardValue> owned = [];
        // Free agents are left out, so they are neither taken from the inventory nor returned to
        // it. A card that the catalog doesn't know is logged and skipped, and the others still
        // count.
        foreach (Guid id in lineup.Cards)
        {
            if (cards.CreateCardFromCatalog<CardValue>(id) is not { } card)
                Logger.WarningAll(LogCategory.Store, "Cannot find locked card {0}", id);
            else if (card.CardType != CardRarity.FreeAgent)
                owned.Add(card with { IsLocked = true });
        }
        return owned;
    }
}

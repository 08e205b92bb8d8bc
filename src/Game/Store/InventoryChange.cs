using Zarn.Online.Sdk;
using Zarn.Store.Cards;
using Zarn.Store.Currencies;

namespace Zarn.Store;

/// <summary>What the player has gained and lost by a purchase, a claim or the like.</summary>
public sealed class InventoryChange
{
    private readonly Dictionary<Guid, CardValue> _newCards = [];
    private readonly Dictionary<Guid, ModifierValue> _newModifiers = [];
    private readonly HashSet<Guid> _lostCards = [];

    /// <summary>The cards that were gained, with the number of new copies.</summary>
    public IReadOnlyDictionary<Guid, CardValue> NewCards => _newCards;

    public IReadOnlyDictionary<Guid, ModifierValue> NewModifiers => _newModifiers;

    /// <summary>The gain of each currency. Spent amounts aren't subtracted.</summary>
    public PlayerCurrencies NewCurrencies { get; private set; } = PlayerCurrencies.None;

    /// <summary>How many of the requested offers the league has applied.</summary>
    public int OffersApplied { get; internal set; }

    /// <summary>Whether some packs are still closed. The store opens them by itself as soon as it can.</summary>
    public bool HasClosedPacks { get; internal set; }

    /// <summary>Cards of which the player has lost copies.</summary>
    internal IReadOnlyCollection<Guid> LostCards => _lostCards;

    /// <summary>Whether the league's old quantities differ from ours: there was a change that we haven't heard of yet.</summary>
    internal bool IsSurprising { get; private set; }

    /// <summary>The increase of an item, from the league's old quantity if it sends one, else from ours.</summary>
    internal int Compare(InventoryItem item, int known)
    {
        IsSurprising |= item.QuantityBefore is { } before && before != known;
        return item.Quantity - (item.QuantityBefore ?? known);
    }

    /// <summary>Adds a later change to this one.</summary>
    internal void Add(InventoryChange next)
    {
        foreach (CurrencyType currency in Enum.GetValues<CurrencyType>())
            Add(currency, next.NewCurrencies[currency]);
        foreach (CardValue card in next._newCards.Values)
            Add(card, card.Quantity);
        foreach (ModifierValue modifier in next._newModifiers.Values)
            Add(modifier, modifier.Quantity);
        _lostCards.UnionWith(next._lostCards);
    }

    internal void Add(CurrencyType currency, int gained)
    {
        if (gained > 0)
            NewCurrencies = NewCurrencies.With(currency, NewCurrencies[currency] + gained);
    }

    internal void Add(CardValue card, int gained)
    {
        if (gained > 0)
            _newCards[card.Id] = card with { Quantity = gained + (_newCards.GetValueOrDefault(card.Id)?.Quantity ?? 0) };
        else if (gained < 0)
            _lostCards.Add(card.Id);
    }

    internal void Add(ModifierValue modifier, int gained)
    {
        if (gained > 0)
            _newModifiers[modifier.Id] = modifier with { Quantity = gained + (_newModifiers.GetValueOrDefault(modifier.Id)?.Quantity ?? 0) };
    }
}

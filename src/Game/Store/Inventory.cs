using System.Collections.Immutable;
using Zarn.Online.Sdk;
using Zarn.Store.Cards;
using Zarn.Store.Catalog;
using Zarn.Store.Currencies;

namespace Zarn.Store;

/// <summary>
/// The player's possessions at one moment. It is immutable: each change makes a new inventory. The league sends the quantities after a
/// change, so this inventory equals the league's once all changes have arrived.
/// </summary>
internal sealed record Inventory
{
    public static readonly Inventory Empty = new();

    public PlayerCurrencies Currencies { get; init; } = PlayerCurrencies.None;

    /// <summary>Copies that aren't in a line-up, by card.</summary>
    public ImmutableDictionary<Guid, CardValue> Cards { get; init; } = None<CardValue>();

    public ImmutableDictionary<Guid, ModifierValue> Modifiers { get; init; } = None<ModifierValue>();

    public ImmutableDictionary<Guid, StoreToken> Tokens { get; init; } = ImmutableDictionary<Guid, StoreToken>.Empty;

    /// <summary>A copy of the inventory with this quantity of one card. With quantity 0 the card is removed.</summary>
    public Inventory With(CardValue card, int quantity) => this with { Cards = Hold(Cards, card, quantity) };

    public Inventory With(ModifierValue modifier, int quantity) => this with { Modifiers = Hold(Modifiers, modifier, quantity) };

    /// <summary>A copy of the inventory with new quantities from the league.</summary>
    /// <param name="items">The items and their new quantities.</param>
    /// <param name="catalog">Describes the items. Items that it doesn't have are left out.</param>
    /// <param name="cards">Makes the cards.</param>
    /// <param name="change">Collects what was gained and lost.</param>
    public Inventory With(IEnumerable<InventoryItem> items, CatalogManager catalog, CardManager cards, InventoryChange change)
    {
        Inventory now = this;
        foreach (InventoryItem item in items)
        {
            if (catalog.GetItemForId(item.ItemId) is { } entry)
                now = now.With(item, entry, cards, change);
        }
        return now;
    }

    private Inventory With(InventoryItem item, ExtractedCatalogItem entry, CardManager cards, InventoryChange change)
    {
        if (entry.Type == EZarnItemType.Currency)
        {
            if (CurrencyTypeMap.GetCurrencyTypeFromItem(entry) is not { } currency)
                return this;
            change.Add(currency, change.Compare(item, Currencies[currency]));
            return this with { Currencies = Currencies.With(currency, item.Quantity) };
        }
        if (entry.Type == EZarnItemType.Modifier)
        {
            if (cards.CreateCardFromCatalog<ModifierValue>(item.ItemId) is not { } modifier)
                return this;
            change.Add(modifier, change.Compare(item, Modifiers.GetValueOrDefault(item.ItemId)?.Quantity ?? 0));
            return With(modifier, item.Quantity);
        }
        if (entry.HasTag(EZarnItemTag.Player) && !entry.IsPaidToken)
        {
            if (cards.CreateCardFromCatalog<CardValue>(item.ItemId) is not { } card)
                return this;
            change.Add(card, change.Compare(item, Cards.GetValueOrDefault(item.ItemId)?.Quantity ?? 0));
            return With(card, item.Quantity);
        }
        if (entry.HasTag(EZarnItemTag.Token))
        {
            change.Compare(item, Tokens.GetValueOrDefault(item.ItemId)?.Quantity ?? 0);
            return this with
            {
                Tokens = item.Quantity > 0 ? Tokens.SetItem(item.ItemId, new StoreToken(item.ItemId, item.Quantity, item.ExpirationDate)) : Tokens.Remove(item.ItemId),
            };
        }
        Logger.InfoAll(LogCategory.Store, "Unmanaged associated item {0}", entry.Name);
        return this;
    }

    /// <summary>Compares values by reference: cards are equal whatever their quantity, so a new quantity would not count as a change.</summary>
    private static ImmutableDictionary<Guid, T> None<T>() where T : BaseCard =>
        ImmutableDictionary.Create<Guid, T>(keyComparer: null, ReferenceEqualityComparer.Instance);

    private static ImmutableDictionary<Guid, T> Hold<T>(ImmutableDictionary<Guid, T> all, T card, int quantity) where T : BaseCard =>
        quantity > 0 ? all.SetItem(card.Id, (T)((BaseCard)card with { Quantity = quantity })) : all.Remove(card.Id);
}

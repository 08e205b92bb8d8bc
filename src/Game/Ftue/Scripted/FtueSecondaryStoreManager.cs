/*
 * Holds the cards and money of a lesson in one Inventory, _held, which each change replaces with a
 * new one. Give fills it, ApplyOffers recycles or levels up cards through Craft and Pay, and
 * ConsumeAdrenaline takes adrenaline. The live values that screens follow are set in Tell, so a
 * change to _held stays unseen until Tell runs. Offers aren't stored but made anew from the held
 * cards each time. Much of the remaining interface answers with fixed empty values or does
 * nothing.
 */
using Zarn.Online;
using Zarn.Online.Sdk;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.Store.Catalog;
using Zarn.Store.Crafting;
using Zarn.Store.Currencies;
using Zarn.Store.Offers;

namespace Zarn.Ftue.Scripted;

/// <summary>
/// The inventory of a lesson: its own cards and money. Recycling and levelling up change only this, not the player's real inventory.
/// </summary>
/// <param name="dust">How much dust each card gives.</param>
/// <param name="levels">The prices of the next levels.</param>
internal sealed class FtueSecondaryStoreManager(ILive<DustConfig?> dust, ILive<LevelupConfig?> levels) : ISecondaryStoreManager
{
    private readonly Live<PlayerCurrencies> _currencies = new(Store.Currencies.PlayerCurrencies.None);
    private readonly Live<IReadOnlyDictionary<Guid, CardValue>> _cards = new(Inventory.Empty.Cards);
    private readonly Live<IReadOnlyDictionary<Guid, StoreOffer>> _offers = new(new Dictionary<Guid, StoreOffer>());

    /// <summary>
    /// The current state, ahead of the live values while a request is being worked off.
    /// </summary>
    private Inventory _held = Inventory.Empty;
    /// <summary>
    /// Cards that levelling up can lead to. They don't belong to the inventory until Craft adds
    /// them.
    /// </summary>
    private IReadOnlyList<CardValue> _higher = [];

    public event Action<Guid>? OnOffersApplied;

    /// <summary>
    /// Handlers are dropped, because this inventory doesn't raise the event.
    /// </summary>
    event Action<PlayerCurrencies>? ISecondaryStoreManager.OnNewCurrency { add { } remove { } }

    event Action<InventoryChange, IReadOnlyList<StoreOfferBuyRequest>>? ISecondaryStoreManager.OnNewCards { add { } remove { } }

    public bool InventoryReceived => true;

    public bool DelayedOffersReady => true;

    public ILive<PlayerCurrencies> PlayerCurrencies => _currencies;

    public ILive<IReadOnlyDictionary<Guid, CardValue>> CardsInInventory => _cards;

    public ILive<IReadOnlyDictionary<Guid, ModifierValue>> ModifiersInInventory { get; } = new Live<IReadOnlyDictionary<Guid, ModifierValue>>(Inventory.Empty.Modifiers);

    public ILive<IReadOnlyDictionary<Guid, StoreToken>> Tokens { get; } = new Live<IReadOnlyDictionary<Guid, StoreToken>>(Inventory.Empty.Tokens);

    public ILive<IReadOnlyDictionary<Guid, IReadOnlyList<CardValue>>> LockedCards { get; } = new Live<IReadOnlyDictionary<Guid, IReadOnlyList<CardValue>>>(new Dictionary<Guid, IReadOnlyList<CardValue>>());

    /// <summary>One offer for each card that can be recycled, and one for each that can be levelled up in this lesson.</summary>
    public ILive<IReadOnlyDictionary<Guid, StoreOffer>> Offers => _offers;

    public ILive<IReadOnlySet<Guid>> OnTheirWay { get; } = new Live<IReadOnlySet<Guid>>(new HashSet<Guid>());

    /// <summary>Replaces the whole inventory.</summary>
    /// <param name="money">The currencies, and the slots for cards.</param>
    /// <param name="cards">The cards, with their number of copies.</param>
    /// <param name="higher">The higher levels of some of these cards.</param>
    public void Give(PlayerCurrencies money, IEnumerable<CardValue> cards, params IReadOnlyList<CardValue> higher)
    {
        // Must be set before Tell, which looks here to decide which cards get an offer to level
        // up.
        _higher = higher;
        // Begins with the empty inventory, so nothing from an earlier call remains. With sets the
        // number of copies and doesn't add to it.
        _held = cards.Aggregate(Inventory.Empty with { Currencies = money }, static (held, card) => held.With(card, card.Quantity));
        Tell();
    }

    public IReadOnlyList<StoreOffer> GetLinkedOffersByToken(Guid tokenId) => [];

    public Task<OnlineAsyncResult> RequestInventoryAsync(CancellationToken cancellationToken = default) => Task.FromResult(OnlineAsyncResult.Done);

    public Task<OnlineAsyncResult> RequestOffersAsync() => Task.FromResult(OnlineAsyncResult.Done);

    public Task<OnlineAsyncResult> RequestDeleteInventoryAsync(CancellationToken cancellationToken = default) => Task.FromResult(OnlineAsyncResult.Done);

    /// <summary>
    /// Works off the requests in their order, each on the result of the one before, and publishes
    /// once at the end. Listeners of OnOffersApplied therefore run while the live values still show
    /// the state before the request.
    /// </summary>
    public Task<OnlineAsyncResult<InventoryChange>> ApplyOffers(IReadOnlyList<StoreOfferBuyRequest> offers)
    {
        PlayerCurrencies before = _held.Currencies;
        foreach (StoreOfferBuyRequest offer in offers)
        {
            Craft(offer.OfferId);
            Guard.Raise(OnOffersApplied, offer.OfferId);
        }
        InventoryChange change = new() { OffersApplied = offers.Count };
        // The change is new minus old: dust that goes from 100 to 150 is reported as 50, and from
        // 100 to 70 as -30.
        foreach (CurrencyType currency in new[] { CurrencyType.DustCurrency, CurrencyType.MainCurrency })
            change.Add(currency, _held.Currencies[currency] - before[currency]);
        Tell();
        return Task.FromResult<OnlineAsyncResult<InventoryChange>>(change);
    }

    public Task<InventoryChange> OpenTokens() => Task.FromResult(new InventoryChange());

    public void AddClaimRewards(IReadOnlyList<InventoryItem> items, Guid? offerId) { }

    public void AddTiersRewards(IReadOnlyList<SecondaryStoreItem> rewards) { }

    public void UpdateLockedCards(IReadOnlyList<LineupCards> lineups) { }

    public void AddEventLineupToLockedCards(LineupCards lineup) { }

    public void UnlockCardsFromLineup(Guid eventId) { }

    public void UnlockCards(IEnumerable<Guid> redeemedEventIds, IReadOnlyDictionary<Guid, int> redeemedCards) { }

    /// <summary>
    /// Modifiers aren't counted here, as ModifiersInInventory stays empty, so there is nothing to
    /// take away.
    /// </summary>
    public void RemoveModifier(Guid modifierId) { }

    public void ConsumeAdrenaline(int quantity)
    {
        // Stops at zero: taking 50 from 30 leaves 0.
        _held = _held with { Currencies = _held.Currencies with { AdrenalineQuantity = Math.Max(0, _held.Currencies.AdrenalineQuantity - quantity) } };
        Tell();
    }

    /// <summary>
    /// The same athlete and card type, exactly one level higher. Null when the lesson has no such
    /// card, and then the card can't be levelled up.
    /// </summary>
    private CardValue? FindNext(CardValue card) => _higher.FirstOrDefault(one => one.ZarnId == card.ZarnId && one.CardType == card.CardType && one.Level == card.Level + 1);

    /// <summary>Recycles a copy of a card, or levels it up.</summary>
    private void Craft(Guid offer)
    {
        // An offer is known by the id that its card carries, so an id that fits no held card
        // changes nothing.
        if (_held.Cards.Values.FirstOrDefault(card => card.DustId == offer || card.LevelUpId == offer) is not { } card)
            return;
        // Pay subtracts, so the negative amounts add the dust and coins that the card is worth.
        if (card.DustId == offer && dust.Value?.GetDustInfoByCardValue(card.CardType, card.Level) is { } worth)
            Pay(card, -(int)worth.DustValue, -(int)worth.SoftValue);
        else if (FindNext(card) is { } next && levels.Value?.GetLevelInfoByCardRarity(card.CardType)?.FirstOrDefault(level => level.CardLevel == card.Level) is { } cost)
        {
            // The price stands in the entry of the card's present level. One copy is used up and
            // one of the next level is added: 3 copies at level 1 become 2, and a level 2 card
            // goes from 0 copies to 1.
            Pay(card, (int)cost.NextLevelValue, (int)cost.NextLevelSoftValue);
            _held = _held.With(next, (_held.Cards.GetValueOrDefault(next.Id)?.Quantity ?? 0) + 1);
        }
    }

    private void Pay(CardValue card, int dustTaken, int coinsTaken)
    {
        PlayerCurrencies money = _held.Currencies;
        _held = (_held with { Currencies = money with { DustQuantity = money.DustQuantity - dustTaken, SoftQuantity = money.SoftQuantity - coinsTaken } }).With(card, card.Quantity - 1);
    }

    private void Tell()
    {
        // Offers come first, so that a listener to the cards or the money already finds offers
        // that match them. ToDictionary throws on a duplicate key, so no two held cards may share
        // an offer id.
        _offers.Value = _held.Cards.Values.SelectMany(MakeOffers).ToDictionary(static offer => offer.Id);
        _cards.Value = _held.Cards;
        _currencies.Value = _held.Currencies;
    }

    /// <summary>
    /// Gives a card up to two offers. An empty id means that the card has no such offer, and
    /// levelling up also needs the next level in _higher.
    /// </summary>
    private IEnumerable<StoreOffer> MakeOffers(CardValue card)
    {
        if (card.DustId != Guid.Empty)
            yield return MakeOffer(card.DustId);
        if (card.LevelUpId != Guid.Empty && FindNext(card) is { } next)
            yield return MakeOffer(card.LevelUpId, new SpaceOfferItem { ItemId = next.Id, Quantity = 1 });
    }

    /// <summary>
    /// The offer gets a catalog item that has just its id, so the real catalog isn't asked. A
    /// recycling offer gives no items.
    /// </summary>
    private static StoreOffer MakeOffer(Guid id, params List<SpaceOfferItem> gives) => new(new Offer { OfferId = id, Items = gives }, static item => new ExtractedCatalogItem { Id = item });
}

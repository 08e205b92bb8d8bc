/*
 * Supplies fixed sample cards and currencies, and an in-memory inventory for code that expects an
 * ISecondaryStoreManager. A caller fills a Purse with Give and Offer, sets Answer and OffersAnswer
 * to choose what requests return, and raises gains itself with Gain. ApplyOffers only records the
 * requests and raises OnOffersApplied, so what the player holds stays as it was. Locked cards are
 * copied from the inventory when a lineup is locked, so the cards must be given before the
 * lineups.
 */
using Zarn.Online;
using Zarn.Online.Sdk;
using Zarn.SportsData;
using Zarn.Store.Cards;
using Zarn.Store.Currencies;
using Zarn.Store.Offers;

namespace Zarn.Store;

/// <summary>Cards and an inventory for pictures and tests.</summary>
internal static class StoreExamples
{
    public static PlayerCurrencies Currencies { get; } = new() { SoftQuantity = 12400, HardQuantity = 340, DustQuantity = 720, AdrenalineQuantity = 85, CollectionCardSlotQuantity = 100 };

    /// <summary>One card of each kind.</summary>
    public static IReadOnlyList<CardValue> Cards { get; } =
    [
        Card("Rafael Quintero", CardPosition.QB, TeamId.KC, CardRarity.Unique, 4, AbilityType.PassingTouchdown, 0.4),
        Card("Isaiah Thorne", CardPosition.RB, TeamId.PHI, CardRarity.Legendary, 3, AbilityType.RushingYards, 0.25),
        Card("Marcus Okonkwo", CardPosition.WR, TeamId.SF, CardRarity.Premium, 2, AbilityType.Reception, 0.15),
        Card("Dante Holloway", CardPosition.QB, TeamId.SEA, CardRarity.Common, 1, AbilityType.PassingYards, 0.08),
        Card("Teo Marchetti", CardPosition.K, TeamId.LV, CardRarity.FreeAgent, 1) with { Abilities = [] },
    ];

    /// <summary>
    /// The ids are built from the name's length, rarity, level and position, so they are the same
    /// in every run. ZarnId leaves out rarity and level, so two versions of one player share it.
    /// "Rafael Quintero" has 15 characters, which makes his number 15 too. Two cards alike in name
    /// length, rarity, level and position would get the same Id, and Give would then throw on the
    /// duplicate key.
    /// </summary>
    private static CardValue Card(string name, CardPosition position, TeamId team, CardRarity rarity, int level, AbilityType ability = default, double value = 0) => new()
    {
        Id = new Guid(name.Length, (short)rarity, (short)level, [0, 0, 0, 0, 0, 0, 0, (byte)position]),
        ZarnId = new Guid(name.Length, 0, 0, [0, 0, 0, 0, 0, 0, 0, (byte)position]),
        Name = name,
        Position = position,
        Team = team,
        Number = $"{name.Length}",
        CardType = rarity,
        Level = level,
        MaxLevel = 5,
        Tier = 2,
        Abilities = [new Ability { Name = ability, Value = value }],
    };
}

/// <summary>A player's inventory without a league. It holds what it is given, and raises the same events as the real one.</summary>
internal sealed class Purse : ISecondaryStoreManager
{
    /// <summary>
    /// These values start out empty, not null. An update assigns a new object instead of changing
    /// the old one, so a reader that kept the earlier dictionary still sees it unchanged.
    /// </summary>
    private readonly Live<PlayerCurrencies> _currencies = new(Store.Currencies.PlayerCurrencies.None);
    private readonly Live<IReadOnlyDictionary<Guid, CardValue>> _cards = new(new Dictionary<Guid, CardValue>());
    private readonly Live<IReadOnlyDictionary<Guid, ModifierValue>> _modifiers = new(new Dictionary<Guid, ModifierValue>());
    private readonly Live<IReadOnlyDictionary<Guid, StoreToken>> _tokens = new(new Dictionary<Guid, StoreToken>());
    private readonly Live<IReadOnlyDictionary<Guid, IReadOnlyList<CardValue>>> _locked = new(new Dictionary<Guid, IReadOnlyList<CardValue>>());
    private readonly Live<IReadOnlyDictionary<Guid, StoreOffer>> _offers = new(new Dictionary<Guid, StoreOffer>());

    public event Action<PlayerCurrencies>? OnNewCurrency;

    public event Action<InventoryChange, IReadOnlyList<StoreOfferBuyRequest>>? OnNewCards;

    public event Action<Guid>? OnOffersApplied;

    /// <summary>
    /// True from the start, so RequestInventoryAsync answers at once. Set it to false to get the
    /// slow answer; the request doesn't set it back.
    /// </summary>
    public bool InventoryReceived { get; set; } = true;

    public bool DelayedOffersReady { get; set; } = true;

    public ILive<PlayerCurrencies> PlayerCurrencies => _currencies;

    public ILive<IReadOnlyDictionary<Guid, CardValue>> CardsInInventory => _cards;

    public ILive<IReadOnlyDictionary<Guid, ModifierValue>> ModifiersInInventory => _modifiers;

    public ILive<IReadOnlyDictionary<Guid, StoreToken>> Tokens => _tokens;

    public ILive<IReadOnlyDictionary<Guid, IReadOnlyList<CardValue>>> LockedCards => _locked;

    public ILive<IReadOnlyDictionary<Guid, StoreOffer>> Offers => _offers;

    /// <summary>The offers that have no answer yet.</summary>
    public Live<IReadOnlySet<Guid>> OnTheirWay { get; } = new(new HashSet<Guid>());

    /// <summary>
    /// Implemented explicitly because the interface wants the read-only ILive, while callers of
    /// Purse get the Live that they can set. ApplyOffers leaves it untouched.
    /// </summary>
    ILive<IReadOnlySet<Guid>> ISecondaryStoreManager.OnTheirWay => OnTheirWay;

    /// <summary>The offers that were applied, in order.</summary>
    public List<StoreOfferBuyRequest> Applied { get; } = [];

    /// <summary>The result of the next purchases.</summary>
    public OnlineAsyncResult<InventoryChange> Answer { get; set; } = new InventoryChange();

    /// <summary>The result when the offers are read again.</summary>
    public Task<OnlineAsyncResult> OffersAnswer { get; set; } = Task.FromResult(OnlineAsyncResult.Done);

    /// <summary>Sets the player's currencies.</summary>
    public void Give(PlayerCurrencies currencies) => _currencies.Value = currencies;

    /// <summary>Replaces the player's cards.</summary>
    public void Give(params IEnumerable<CardValue> cards) => _cards.Value = cards.ToDictionary(card => card.Id);

    /// <summary>
    /// Replaces what was there instead of adding to it, and an empty sequence clears it. Two
    /// modifiers with the same Id throw.
    /// </summary>
    public void Give(params IEnumerable<ModifierValue> modifiers) => _modifiers.Value = modifiers.ToDictionary(modifier => modifier.Id);

    /// <summary>
    /// Keyed by ItemId, the id that GetLinkedOffersByToken compares with. A second entry for the
    /// same item throws, so a larger amount belongs in Quantity.
    /// </summary>
    public void Give(params IEnumerable<StoreToken> tokens) => _tokens.Value = tokens.ToDictionary(token => token.ItemId);

    /// <summary>Replaces the offers.</summary>
    public void Offer(params IEnumerable<StoreOffer> offers) => _offers.Value = offers.ToDictionary(offer => offer.Id);

    /// <summary>Raises the event of a gain.</summary>
    public void Gain(PlayerCurrencies currencies) => OnNewCurrency?.Invoke(currencies);

    /// <summary>
    /// Raises the event alone and adds nothing to the inventory. If listeners look the new cards up
    /// there, call Give first.
    /// </summary>
    public void Gain(InventoryChange change, params IReadOnlyList<StoreOfferBuyRequest> by) => OnNewCards?.Invoke(change, by);

    /// <summary>
    /// An offer counts as linked if it takes the token, which shows as a negative quantity: an item
    /// with this id and -1 matches, one with +1 doesn't.
    /// </summary>
    public IReadOnlyList<StoreOffer> GetLinkedOffersByToken(Guid tokenId) => [.. _offers.Value.Values.Where(offer => offer.Items.Any(item => item.Id == tokenId && item.Quantity < 0))];

    /// <summary>
    /// Cancelling during the wait throws instead of returning a failed result. When the inventory
    /// has been received, the cancellation token isn't looked at.
    /// </summary>
    public async Task<OnlineAsyncResult> RequestInventoryAsync(CancellationToken cancellationToken = default)
    {
        // Without an inventory yet, the answer is slow as from a real league.
        if (!InventoryReceived)
            await Task.Delay(TimeSpan.FromSeconds(1), Time.Provider, cancellationToken);
        return OnlineAsyncResult.Done;
    }

    /// <summary>
    /// Hands out the very task that was set, so an unfinished one keeps the caller waiting until
    /// the test completes it.
    /// </summary>
    public Task<OnlineAsyncResult> RequestOffersAsync() => OffersAnswer;

    public Task<OnlineAsyncResult> RequestDeleteInventoryAsync(CancellationToken cancellationToken = default) => Task.FromResult(OnlineAsyncResult.Done);

    public Task<OnlineAsyncResult<InventoryChange>> ApplyOffers(IReadOnlyList<StoreOfferBuyRequest> offers)
    {
        // The whole batch is recorded before the first event, so a listener already finds all its
        // offers in Applied.
        Applied.AddRange(offers);
        foreach (StoreOfferBuyRequest offer in offers)
            OnOffersApplied?.Invoke(offer.OfferId);
        // Answer is read after the events, so a listener can still change it. The events are
        // raised even if the answer is a failure.
        return Task.FromResult(Answer);
    }

    public Task<InventoryChange> OpenTokens() => Task.FromResult(new InventoryChange());

    public void AddClaimRewards(IReadOnlyList<InventoryItem> items, Guid? offerId) { }

    public void AddTiersRewards(IReadOnlyList<SecondaryStoreItem> rewards) { }

    /// <summary>
    /// Drops all earlier locks. Two lineups for the same event throw here, whereas
    /// AddEventLineupToLockedCards lets the later one win.
    /// </summary>
    public void UpdateLockedCards(IReadOnlyList<LineupCards> lineups) => _locked.Value = lineups.ToDictionary(lineup => lineup.EventId, CardsOf);

    /// <summary>
    /// Works on a copy, because the current dictionary may be in readers' hands.
    /// </summary>
    public void AddEventLineupToLockedCards(LineupCards lineup) => _locked.Value = new Dictionary<Guid, IReadOnlyList<CardValue>>(_locked.Value) { [lineup.EventId] = CardsOf(lineup) };

    public void UnlockCardsFromLineup(Guid eventId) => UnlockCards([eventId], new Dictionary<Guid, int>());

    /// <summary>
    /// Goes by the event ids alone; redeemedCards has no influence. Ids without a lock are ignored.
    /// </summary>
    public void UnlockCards(IEnumerable<Guid> redeemedEventIds, IReadOnlyDictionary<Guid, int> redeemedCards) =>
        _locked.Value = _locked.Value.ExceptBy(redeemedEventIds, lineup => lineup.Key).ToDictionary();

    public void RemoveModifier(Guid modifierId) => Give(_modifiers.Value.Values.Where(modifier => modifier.Id != modifierId));

    /// <summary>
    /// Takes the quantity off the current adrenaline and sets the result through Give: 20 from 85
    /// leaves 65.
    /// </summary>
    public void ConsumeAdrenaline(int quantity) =>
        Give(_currencies.Value.With(CurrencyType.AdrenalineCurrency, _currencies.Value.AdrenalineQuantity - quantity));

    /// <summary>
    /// A card that isn't in the inventory becomes a bare one with only its id, so the list stays as
    /// long as the lineup. The copy made by "with" is what gets locked; the card in the inventory
    /// keeps its quantity and lock state.
    /// </summary>
    private IReadOnlyList<CardValue> CardsOf(LineupCards lineup) => [.. lineup.Cards.Select(id => (_cards.Value.GetValueOrDefault(id) ?? new CardValue { Id = id }) with { Quantity = 1, IsLocked = true })];
}

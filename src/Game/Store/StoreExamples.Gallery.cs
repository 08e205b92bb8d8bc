using Zarn.Engine;
using Zarn.Online;
using Zarn.Online.Sdk;

namespace Zarn.Store;

/// <summary>What a player may have, for pictures and tests.</summary>
internal static class StoreExamples
{
    public static PlayerCurrencies Currencies { get; } = new() { SoftQuantity = 12400, HardQuantity = 340, DustQuantity = 720, AdrenalineQuantity = 85, CollectionCardSlotQuantity = 100 };
}

/// <summary>A player's inventory without a league: it has what it is given, and says so like the real one.</summary>
internal sealed class Purse : ISecondaryStoreManager
{
    private readonly Live<PlayerCurrencies> _currencies = new(Store.PlayerCurrencies.None);

    public event Action? OnInventoryReady;

    public event Action<PlayerCurrencies>? OnNewCurrency;

    public event Action<InventoryChange, IReadOnlyList<StoreOfferBuyRequest>>? OnNewCards;

    public event Action? OnNewLockedCards;

    public event Action? OnNewOffers;

    public bool InventoryReceived { get; set; } = true;

    public ILive<PlayerCurrencies> PlayerCurrencies => _currencies;

    public Dictionary<Guid, CardValue> Cards { get; } = [];

    public Dictionary<Guid, ModifierValue> Modifiers { get; } = [];

    public Dictionary<Guid, StoreToken> Tokens { get; } = [];

    public Dictionary<Guid, IReadOnlyList<CardValue>> Locked { get; } = [];

    public Dictionary<Guid, StoreOffer> KnownOffers { get; } = [];

    /// <summary>What was asked for, in order.</summary>
    public List<StoreOfferBuyRequest> Applied { get; } = [];

    /// <summary>How the next offers end.</summary>
    public OnlineAsyncResult<InventoryChange> Answer { get; set; } = new InventoryChange();

    public bool DelayedOffersReady { get; set; } = true;

    IReadOnlyDictionary<Guid, CardValue> ISecondaryStoreManager.CardsInInventory => Cards;

    IReadOnlyDictionary<Guid, ModifierValue> ISecondaryStoreManager.ModifiersInInventory => Modifiers;

    IReadOnlyDictionary<Guid, IReadOnlyList<CardValue>> ISecondaryStoreManager.LockedCards => Locked;

    IReadOnlyDictionary<Guid, StoreOffer> ISecondaryStoreManager.Offers => KnownOffers;

    /// <summary>The player has this much money now.</summary>
    public void Give(PlayerCurrencies currencies) => _currencies.Value = currencies;

    /// <summary>The player has these cards now, and no others.</summary>
    public void Give(params IEnumerable<CardValue> cards)
    {
        Cards.Clear();
        foreach (CardValue card in cards) Cards.Add(card.Id, card);
        OnInventoryReady?.Invoke();
    }

    public void Gain(PlayerCurrencies currencies) => OnNewCurrency?.Invoke(currencies);

    public void Gain(InventoryChange change, params IReadOnlyList<StoreOfferBuyRequest> by) => OnNewCards?.Invoke(change, by);

    public void Offer(params IEnumerable<StoreOffer> offers)
    {
        foreach (StoreOffer offer in offers) KnownOffers[offer.Id] = offer;
        OnNewOffers?.Invoke();
    }

    public StoreToken? GetTokenDetails(Guid tokenId) => Tokens.GetValueOrDefault(tokenId);

    public IReadOnlyList<StoreOffer> GetLinkedOffersByToken(Guid tokenId) => [.. KnownOffers.Values.Where(offer => offer.Consumes(tokenId))];

    public Task<OnlineAsyncResult> RequestInventoryAsync(CancellationToken cancellationToken = default) => Task.FromResult(OnlineAsyncResult.Done);

    public Task<OnlineAsyncResult<InventoryChange>> ApplyOffers(IReadOnlyList<StoreOfferBuyRequest> offers, CancellationToken cancellationToken = default)
    {
        Applied.AddRange(offers);
        return Task.FromResult(Answer);
    }

    public void AddClaimRewards(IReadOnlyList<InventoryItem> items, Guid? offerId) => OnInventoryReady?.Invoke();

    public void AddTiersRewards(IReadOnlyList<SecondaryStoreItem> rewards) => OnInventoryReady?.Invoke();

    public void UpdateLockedCards(IReadOnlyList<LineupCards> lineups)
    {
        Locked.Clear();
        foreach (LineupCards lineup in lineups) Lock(lineup);
        OnNewLockedCards?.Invoke();
    }

    public void AddEventLineupToLockedCards(LineupCards lineup)
    {
        Lock(lineup);
        OnNewLockedCards?.Invoke();
    }

    public void UnlockCardsFromLineup(Guid eventId) => Locked.Remove(eventId);

    public void UnlockCards(IEnumerable<Guid> redeemedEventIds, IReadOnlyDictionary<Guid, int> redeemedCards)
    {
        foreach (Guid id in redeemedEventIds) Locked.Remove(id);
    }

    public void RemoveModifier(Guid modifierId) => Modifiers.Remove(modifierId);

    public void ConsumeAdrenaline(int quantity) => Give(_currencies.Value.With(CurrencyType.AdrenalineCurrency, _currencies.Value.AdrenalineQuantity - quantity));

    private void Lock(LineupCards lineup) => Locked[lineup.EventId] = [.. lineup.Cards.Select(id => Cards.GetValueOrDefault(id) ?? new CardValue { Id = id })];
}

using Zarn.Online;
using Zarn.Online.Sdk;
using Zarn.Store.Cards;
using Zarn.Store.Currencies;
using Zarn.Store.Offers;

namespace Zarn.Store;

/// <summary>The player's inventory and the offers for it. Everything is on the main thread.</summary>
public interface ISecondaryStoreManager : IOnlineManager
{
    /// <summary>Raised with what was gained, when something was.</summary>
    event Action<PlayerCurrencies>? OnNewCurrency;

    /// <summary>Raised with the cards and modifiers that were gained, and with the offers that they came by.</summary>
    event Action<InventoryChange, IReadOnlyList<StoreOfferBuyRequest>>? OnNewCards;

    /// <summary>Raised with each offer that was applied.</summary>
    event Action<Guid>? OnOffersApplied;

    /// <summary>Whether it is known what the player has.</summary>
    bool InventoryReceived { get; }

    ILive<PlayerCurrencies> PlayerCurrencies { get; }

    /// <summary>The cards that can be used, with their number of copies. What stands in a line-up isn't among them.</summary>
    ILive<IReadOnlyDictionary<Guid, CardValue>> CardsInInventory { get; }

    ILive<IReadOnlyDictionary<Guid, ModifierValue>> ModifiersInInventory { get; }

    /// <summary>What is held and opened, exchanged or only remembered. <see cref="GetTokenDetails"/> knows what has run out.</summary>
    ILive<IReadOnlyDictionary<Guid, StoreToken>> Tokens { get; }

    /// <summary>By event the cards in its line-up, one for each slot that holds an owned card.</summary>
    ILive<IReadOnlyDictionary<Guid, IReadOnlyList<CardValue>>> LockedCards { get; }

    /// <summary>The offers that aren't bought with play money. First there are those that the game can't do without, soon all of them.</summary>
    ILive<IReadOnlyDictionary<Guid, StoreOffer>> Offers { get; }

    /// <summary>Whether all offers are known.</summary>
    bool DelayedOffersReady { get; }

    /// <summary>How much the player has of a currency; absent while that isn't known.</summary>
    int? GetBalance(CurrencyType currency) => InventoryReceived ? PlayerCurrencies.Value[currency] : null;

    /// <summary>All copies of all cards, those in line-ups too.</summary>
    int CardCount => CardsInInventory.Value.Values.Sum(card => card.Quantity) + LockedCards.Value.Values.Sum(cards => cards.Count);

    /// <summary>Whether the player has more cards than fit into the collection.</summary>
    bool IsCardCollectionOverloaded => CardCount > PlayerCurrencies.Value.CollectionCardSlotQuantity;

    IEnumerable<CardValue> GetOwnedCardsWithAthleteId(Guid athleteId) => CardsInInventory.Value.Values.Where(card => card.ZarnId == athleteId);

    bool IsCardWithAthleteIdOwned(Guid athleteId) => GetOwnedCardsWithAthleteId(athleteId).Any();

    /// <summary>The token as long as it is held and hasn't run out.</summary>
    StoreToken? GetTokenDetails(Guid tokenId) => Tokens.Value.GetValueOrDefault(tokenId) is { HasExpired: false } token ? token : null;

    /// <summary>The offers that take this token in exchange. Packs of a game have one for each game.</summary>
    IReadOnlyList<StoreOffer> GetLinkedOffersByToken(Guid tokenId);

    /// <summary>Reads everything that the player has once more.</summary>
    Task<OnlineAsyncResult> RequestInventoryAsync(CancellationToken cancellationToken = default);

    /// <summary>Reads all offers once more.</summary>
    Task<OnlineAsyncResult> RequestOffersAsync();

    /// <summary>Puts the player back to what a new one has. For developers.</summary>
    Task<OnlineAsyncResult> RequestDeleteInventoryAsync(CancellationToken cancellationToken = default);

    /// <summary>The offers of which nobody knows yet whether they were applied.</summary>
    ILive<IReadOnlySet<Guid>> OnTheirWay { get; }

    /// <summary>
    /// Applies offers one after the other, and opens the packs in them. A failure means that nothing has happened, but to the offers that
    /// <see cref="InventoryChange.OffersApplied"/> counts; packs that can't be opened at once are none.
    /// </summary>
    Task<OnlineAsyncResult<InventoryChange>> ApplyOffers(IReadOnlyList<StoreOfferBuyRequest> offers);

    /// <summary>Opens all packs and boxes that the player holds, such as those of a claim. What can't be opened within a few seconds comes later.</summary>
    Task<InventoryChange> OpenTokens();

    /// <summary>Takes over what an accepted claim gave.</summary>
    /// <param name="items">The league's quantities after the claim.</param>
    /// <param name="offerId">The offer that was carried out with it, if any.</param>
    void AddClaimRewards(IReadOnlyList<InventoryItem> items, Guid? offerId);

    /// <summary>Takes over what reaching a tier gave, told by how much it grew: currencies, and packs that are still closed.</summary>
    void AddTiersRewards(IReadOnlyList<SecondaryStoreItem> rewards);

    /// <summary>The league has the line-ups as they stand now: locks their cards, and no others.</summary>
    void UpdateLockedCards(IReadOnlyList<LineupCards> lineups);

    /// <summary>A line-up was registered: its cards leave the inventory and are locked. What its event's earlier line-up held comes back.</summary>
    void AddEventLineupToLockedCards(LineupCards lineup);

    /// <summary>A line-up was withdrawn: its cards come back.</summary>
    void UnlockCardsFromLineup(Guid eventId);

    /// <summary>Finished line-ups gave their cards back.</summary>
    /// <param name="redeemedEventIds">The events.</param>
    /// <param name="redeemedCards">By card how many copies came back, as the league says.</param>
    void UnlockCards(IEnumerable<Guid> redeemedEventIds, IReadOnlyDictionary<Guid, int> redeemedCards);

    /// <summary>One copy of a modifier was used in a line-up.</summary>
    void RemoveModifier(Guid modifierId);

    /// <summary>A modifier was paid with adrenaline.</summary>
    void ConsumeAdrenaline(int quantity);
}

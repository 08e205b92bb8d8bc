using Zarn.Online;
using Zarn.Online.Sdk;
using Zarn.Store.Cards;
using Zarn.Store.Catalog;
using Zarn.Store.Currencies;
using Zarn.Store.Offers;

namespace Zarn.Store;

/// <summary>The player's inventory and the offers that change it. Used and raised on the main thread only.</summary>
public interface ISecondaryStoreManager : IOnlineManager
{
    /// <summary>Raised with the currencies that the player has gained.</summary>
    event Action<PlayerCurrencies>? OnNewCurrency;

    /// <summary>Raised with the cards and modifiers that the player has gained, and with the offers that gave them.</summary>
    event Action<InventoryChange, IReadOnlyList<StoreOfferBuyRequest>>? OnNewCards;

    /// <summary>Raised with each offer that was applied, before the inventory changes. So whoever shows a card hears what becomes of it before it is gone.</summary>
    event Action<Guid>? OnOffersApplied;

    /// <summary>Whether the league has sent the inventory.</summary>
    bool InventoryReceived { get; }

    ILive<PlayerCurrencies> PlayerCurrencies { get; }

    /// <summary>The cards that can be used, with their number of copies. Copies in a line-up aren't among them.</summary>
    ILive<IReadOnlyDictionary<Guid, CardValue>> CardsInInventory { get; }

    ILive<IReadOnlyDictionary<Guid, ModifierValue>> ModifiersInInventory { get; }

    /// <summary>The player's tokens, also those that have run out: <see cref="GetTokenDetails"/> leaves these out.</summary>
    ILive<IReadOnlyDictionary<Guid, StoreToken>> Tokens { get; }

    /// <summary>By event the cards in its line-up, one for each slot that holds an owned card.</summary>
    ILive<IReadOnlyDictionary<Guid, IReadOnlyList<CardValue>>> LockedCards { get; }

    /// <summary>The offers that don't cost play money: first only those that the game can't do without, a little later all of them.</summary>
    ILive<IReadOnlyDictionary<Guid, StoreOffer>> Offers { get; }

    /// <summary>Whether all offers are known.</summary>
    bool DelayedOffersReady { get; }

    /// <summary>How much the player has of a currency; null while the inventory isn't known.</summary>
    int? GetBalance(CurrencyType currency) => InventoryReceived ? PlayerCurrencies.Value[currency] : null;

    /// <summary>The number of all copies of all cards, those in line-ups included.</summary>
    int CardCount => CardsInInventory.Value.Values.Sum(card => card.Quantity) + LockedCards.Value.Values.Sum(cards => cards.Count);

    /// <summary>Whether the player has more cards than fit into the collection.</summary>
    bool IsCardCollectionOverloaded => CardCount > PlayerCurrencies.Value.CollectionCardSlotQuantity;

    IEnumerable<CardValue> GetOwnedCardsWithAthleteId(Guid athleteId) => CardsInInventory.Value.Values.Where(card => card.ZarnId == athleteId);

    bool IsCardWithAthleteIdOwned(Guid athleteId) => GetOwnedCardsWithAthleteId(athleteId).Any();

    /// <summary>The token if the player has it and it hasn't run out.</summary>
    StoreToken? GetTokenDetails(Guid tokenId) => Tokens.Value.GetValueOrDefault(tokenId) is { HasExpired: false } token ? token : null;

    /// <summary>The token that an offer has left with the player, and which lasts until he can have it again; null when he can have it now.</summary>
    StoreToken? FindTaken(StoreOffer offer) =>
        offer.Items.Where(static item => item is { Type: EZarnItemType.Token, Quantity: > 0 }).Select(item => GetTokenDetails(item.Id)).FirstOrDefault();

    /// <summary>The offers that take this token in exchange. A pack for a single game has one offer for each game.</summary>
    IReadOnlyList<StoreOffer> GetLinkedOffersByToken(Guid tokenId);

    /// <summary>Reads the whole inventory again.</summary>
    Task<OnlineAsyncResult> RequestInventoryAsync(CancellationToken cancellationToken = default);

    /// <summary>Reads all offers again.</summary>
    Task<OnlineAsyncResult> RequestOffersAsync();

    /// <summary>Resets the inventory to that of a new player. For developers.</summary>
    Task<OnlineAsyncResult> RequestDeleteInventoryAsync(CancellationToken cancellationToken = default);

    /// <summary>The offers that were sent to the league and have no answer yet.</summary>
    ILive<IReadOnlySet<Guid>> OnTheirWay { get; }

    /// <summary>
    /// Applies offers one after the other, and opens the packs in them. After a failure only the first
    /// <see cref="InventoryChange.OffersApplied"/> offers have been applied. Packs that can't be opened at once are no failure.
    /// </summary>
    Task<OnlineAsyncResult<InventoryChange>> ApplyOffers(IReadOnlyList<StoreOfferBuyRequest> offers);

    /// <summary>
    /// Opens all packs and boxes that the player holds, such as those of a claim. After a few seconds the rest are opened in the background.
    /// </summary>
    Task<InventoryChange> OpenTokens();

    /// <summary>Adds the rewards of an accepted claim to the inventory.</summary>
    /// <param name="items">The league's quantities after the claim.</param>
    /// <param name="offerId">The offer that the claim applied, if any.</param>
    void AddClaimRewards(IReadOnlyList<InventoryItem> items, Guid? offerId);

    /// <summary>Adds the rewards of a tier to the inventory: currencies and closed packs. Unlike a claim, a tier tells only the increase.</summary>
    void AddTiersRewards(IReadOnlyList<SecondaryStoreItem> rewards);

    /// <summary>Locks the cards of these line-ups, which are all that the league has, and unlocks all others.</summary>
    void UpdateLockedCards(IReadOnlyList<LineupCards> lineups);

    /// <summary>
    /// Moves the cards of a registered line-up from the inventory to the locked ones, and returns those of the event's earlier line-up.
    /// </summary>
    void AddEventLineupToLockedCards(LineupCards lineup);

    /// <summary>Returns the cards of a line-up that was withdrawn.</summary>
    void UnlockCardsFromLineup(Guid eventId);

    /// <summary>Returns the cards of finished line-ups.</summary>
    /// <param name="redeemedEventIds">The events of the line-ups.</param>
    /// <param name="redeemedCards">By card the number of copies that came back, as the league says.</param>
    void UnlockCards(IEnumerable<Guid> redeemedEventIds, IReadOnlyDictionary<Guid, int> redeemedCards);

    /// <summary>Removes one copy of a modifier that was used in a line-up.</summary>
    void RemoveModifier(Guid modifierId);

    /// <summary>Takes the adrenaline that a modifier cost.</summary>
    void ConsumeAdrenaline(int quantity);
}

using Zarn.Core;
using Zarn.Engine;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Sdk;
using Zarn.Online.Tracking;

namespace Zarn.Store;

/// <summary>The player's inventory and the offers for it.</summary>
internal sealed partial class SecondaryStoreManager(OnlineSDK online, CatalogManager catalog, CardManager cards) : ISecondaryStoreManager
{
    private static readonly OnlineCall _read = new(FeatureCode.Store, FeatureStoreCode.Generic, LogCategory.Store) { FailureLevel = LogLevel.Warning };

    private readonly Live<PlayerCurrencies> _currencies = new(Store.PlayerCurrencies.None);

    private Inventory _inventory = Inventory.Empty;

    /// <summary>Rises with every change, so that an older answer is known when it comes late.</summary>
    private int _revision;
    private bool _isReadingAgain;

    public event Action? OnInventoryReady;

    public event Action<PlayerCurrencies>? OnNewCurrency;

    public event Action<InventoryChange, IReadOnlyList<StoreOfferBuyRequest>>? OnNewCards;

    public bool InventoryReceived { get; private set; }

    public ILive<PlayerCurrencies> PlayerCurrencies => _currencies;

    public IReadOnlyDictionary<Guid, CardValue> CardsInInventory => _inventory.Cards;

    public IReadOnlyDictionary<Guid, ModifierValue> ModifiersInInventory => _inventory.Modifiers;

    public async Task StartGameplay()
    {
        await Task.WhenAll(FetchMandatoryOffers(), RequestInventoryAsync());
        online.SetConfigFlag(OnlineRequiredConfig.Store);
    }

    public void Shutdown()
    {
        (OnInventoryReady, OnNewCurrency, OnNewCards, OnNewLockedCards, OnNewOffers) = (null, null, null, null, null);
    }

    public StoreToken? GetTokenDetails(Guid tokenId) =>
        _inventory.Tokens.TryGetValue(tokenId, out StoreToken? token) && (token.ExpirationDate is null || token.IsValid) ? token : null;

    public async Task<OnlineAsyncResult> RequestInventoryAsync(CancellationToken cancellationToken = default)
    {
        while (true)
        {
            int revision = _revision;
            OnlineAsyncResult<List<InventoryItem>> all = await online.Send(online.Services.PlayerInventory.RequestInventoryAll(), _read, cancellationToken);
            if (all.Failed)
                return all.Error;
            // Something has changed while the answer was on its way, and nobody can tell whether it knows of that.
            if (revision != _revision)
                continue;
            Become(Inventory.Empty.With(all.Result, catalog, cards, new InventoryChange()));
            InventoryReceived = true;
            PlayerCurrencies held = _inventory.Currencies;
            TrackingEvents.SendWalletSnapshot(held.SoftQuantity, held.HardQuantity, held.AdrenalineQuantity, held.CollectionCardSlotQuantity, held.DustQuantity);
            return OnlineAsyncResult.Done;
        }
    }

    public void AddClaimRewards(IReadOnlyList<InventoryItem> items, Guid? offerId) =>
        UpdateInventory(items, offerId is { } id ? [new StoreOfferBuyRequest(id, 0)] : []);

    public void AddTiersRewards(IReadOnlyList<SecondaryStoreItem> rewards)
    {
        PlayerCurrencies held = _inventory.Currencies;
        List<InventoryItem> items = [];
        foreach (SecondaryStoreItem reward in rewards)
        {
            if (catalog.GetItemForId(reward.ItemId) is not { } entry || CurrencyTypeMap.GetCurrencyTypeFromItem(entry) is not { } currency)
            {
                Logger.WarningAll(LogCategory.Store, "Reward item is not a currency item {0}", reward.ItemId);
                continue;
            }
            held = held.With(currency, held[currency] + reward.Quantity);
            items.Add(new InventoryItem { ItemId = reward.ItemId, Quantity = held[currency] });
        }
        UpdateInventory(items, []);
        // The league tells only by how much they grew. Whatever else happens at the same time may or may not be in what we know.
        ReadAgain();
    }

    /// <summary>Takes over quantities that the league tells after a change, and tells everybody.</summary>
    private InventoryChange UpdateInventory(IReadOnlyList<InventoryItem> items, IReadOnlyList<StoreOfferBuyRequest> offers)
    {
        InventoryChange change = new();
        Inventory now = _inventory.With(items, catalog, cards, change);
        bool hasNewCards = change.NewCards.Count > 0 || change.NewModifiers.Count > 0;
        _inventory = now;
        if (hasNewCards)
            OnNewCards?.Invoke(change, offers);
        if (change.NewCurrencies != Store.PlayerCurrencies.None)
            Guard.Raise(OnNewCurrency, change.NewCurrencies);
        Become(now);
        if (change.IsSurprising)
            ReadAgain();
        return change;
    }

    private void Become(Inventory inventory)
    {
        _inventory = inventory;
        _revision++;
        _currencies.Value = inventory.Currencies;
        Guard.Raise(OnInventoryReady);
    }

    /// <summary>Compares with the league once the answers that are on their way have come.</summary>
    private void ReadAgain()
    {
        if (_isReadingAgain)
            return;
        _isReadingAgain = true;
        Background.Observe(Read());

        async Task Read()
        {
            try
            {
                await RequestInventoryAsync();
            }
            finally
            {
                _isReadingAgain = false;
            }
        }
    }
}

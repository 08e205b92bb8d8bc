/*
 * Holds the player's inventory in memory and keeps it in step with the league. A new state enters
 * through Become, which replaces _inventory, raises _revision and publishes the parts as Live
 * values. Changes that the league sends go through UpdateInventory, which also announces gains;
 * full reads go through RequestInventoryAsync, which doesn't. When the state is in doubt, Compare
 * starts a full read, and CatchUp repeats it later if it failed. Init must run before going online
 * can start CatchUp, and Shutdown undoes its subscriptions.
 */
using Zarn.Core.Json;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Notifications;
using Zarn.Online.Parameters;
using Zarn.Online.Sdk;
using Zarn.Online.Tracking;
using Zarn.Online.Utils;
using Zarn.Store.Billing;
using Zarn.Store.Cards;
using Zarn.Store.Catalog;
using Zarn.Store.Currencies;
using Zarn.Store.Offers;

namespace Zarn.Store;

/// <summary>The player's inventory and the offers for it.</summary>
internal sealed partial class SecondaryStoreManager(
    OnlineSDK online, Errands errands, CatalogManager catalog, CardManager cards, GameChoices games, ServerTimeManager serverTime, PlayerNotificationService notices,
    IFeatureSwitchesManager switches) : ISecondaryStoreManager
{
    private static readonly TimeSpan _catchUpPeriod = TimeSpan.FromMinutes(1);

    private static readonly OnlineCall _read = new(FeatureCode.Store, FeatureStoreCode.Generic, LogCategory.Store) { FailureLevel = LogLevel.Warning };

    private readonly Live<PlayerCurrencies> _currencies = new(Store.Currencies.PlayerCurrencies.None);
    private readonly Live<IReadOnlyDictionary<Guid, CardValue>> _cards = new(Inventory.Empty.Cards);
    private readonly Live<IReadOnlyDictionary<Guid, ModifierValue>> _modifiers = new(Inventory.Empty.Modifiers);
    private readonly Live<IReadOnlyDictionary<Guid, StoreToken>> _tokens = new(Inventory.Empty.Tokens);

    private Inventory _inventory = Inventory.Empty;

    /// <summary>Counts the changes and the doubts. An answer that was requested before the latest of them is out of date.</summary>
    private int _revision;
    /// <summary>
    /// Set by Compare and by a failed read, and cleared by a full read that no change has
    /// overtaken. While it is set, CatchUp reads again.
    /// </summary>
    private bool _isDoubtful;
    private bool _isComparing;
    private PeriodicExecuter? _catchingUp;
    private bool _isCatchingUp;
    /// <summary>
    /// Keeps CatchUp from searching the inventory on every turn. Take clears it when an offer
    /// appears for a paid product that had none.
    /// </summary>
    private bool _hasLookedForUnopened;

    public event Action<PlayerCurrencies>? OnNewCurrency;

    public event Action<InventoryChange, IReadOnlyList<StoreOfferBuyRequest>>? OnNewCards;

    /// <summary>
    /// Set by the first full read that succeeds. Gains that arrive before it don't set it, as they
    /// show only a part of the inventory.
    /// </summary>
    public bool InventoryReceived { get; private set; }

    public ILive<PlayerCurrencies> PlayerCurrencies => _currencies;

    public ILive<IReadOnlyDictionary<Guid, CardValue>> CardsInInventory => _cards;

    public ILive<IReadOnlyDictionary<Guid, ModifierValue>> ModifiersInInventory => _modifiers;

    public ILive<IReadOnlyDictionary<Guid, StoreToken>> Tokens => _tokens;

    public void Init()
    {
        // Created here but not started: OnOnline does that, once there is a connection.
        _catchingUp = new PeriodicExecuter(LogCategory.Store, CatchUp, _catchUpPeriod);
        online.OnOnlineChange += OnOnline;
        serverTime.OnServerTimeUpdated += OnServerTimeUpdated;
        notices.AddListener(NotificationSource.PlayerInventory, StoreSync.Update, OnInventorySync);
    }

    public async Task StartGameplay()
    {
        // A failed request returns instead of throwing, so the flag is set even then. CatchUp
        // later fetches what is missing.
        await Task.WhenAll(FetchMandatoryOffers(), RequestInventoryAsync());
        online.SetConfigFlag(OnlineRequiredConfig.Store);
    }

    public void Shutdown()
    {
        // Cancelling comes first, so that reads and waits which hold this token end. Work that
        // still finishes afterwards finds the events without listeners.
        _leaving.Cancel();
        _catchingUp?.Dispose();
        online.OnOnlineChange -= OnOnline;
        serverTime.OnServerTimeUpdated -= OnServerTimeUpdated;
        notices.RemoveListener(NotificationSource.PlayerInventory, StoreSync.Update, OnInventorySync);
        (OnNewCurrency, OnNewCards, OnOffersApplied) = (null, null, null);
    }

    public async Task<OnlineAsyncResult> RequestInventoryAsync(CancellationToken cancellationToken = default)
    {
        while (true)
        {
            // Noted before the request. If it is 7 here and a purchase makes it 8 before the
            // answer is processed, the answer is dropped and the loop asks again.
            int revision = _revision;
            OnlineAsyncResult<List<InventoryItem>> all = await online.Send(online.Services.PlayerInventory.RequestInventoryAll(), _read, cancellationToken);
            if (all.Failed)
            {
                _isDoubtful = true;
                return all.Error;
            }
            // Built from the empty inventory, so that items missing from the answer disappear. The
            // InventoryChange is thrown away, because a full read isn't a gain to announce.
            Inventory now = await Task.Run(() => Inventory.Empty.With(all.Result, catalog, cards, new InventoryChange()), CancellationToken.None);
            // The inventory has changed since the request, and the answer may be from before or after that.
            if (revision != _revision)
                continue;
            _isDoubtful = false;
            InventoryReceived = true;
            // This raises the revision too, so another read still under way will ask once more.
            Become(now);
            PlayerCurrencies held = _inventory.Currencies;
            TrackingEvents.SendWalletSnapshot(held.SoftQuantity, held.HardQuantity, held.AdrenalineQuantity, held.CollectionCardSlotQuantity, held.DustQuantity);
            return OnlineAsyncResult.Done;
        }
    }

    public async Task<OnlineAsyncResult> RequestDeleteInventoryAsync(CancellationToken cancellationToken = default)
    {
        OnlineAsyncResult<EmptyResult> deleted = await online.Send(online.Services.PlayerInventory.DeleteInventory(), _read, cancellationToken);
        if (deleted.Failed)
            return deleted.Error;
        Logger.InfoAll(LogCategory.Store, "Inventory Deleted");
        // The inventory is read again rather than emptied here, so the result may be the error of
        // this read although the deletion succeeded.
        return await RequestInventoryAsync(cancellationToken);
    }

    /// <summary>
    /// Nothing is applied here: the request, with revision 0, only tells the listeners and the
    /// tracking which offer the items came from. The quantities must be new totals, not increases.
    /// </summary>
    public void AddClaimRewards(IReadOnlyList<InventoryItem> items, Guid? offerId) =>
        UpdateInventory(items, offerId is { } id ? [new StoreOfferBuyRequest(id, 0)] : []);

    public void AddTiersRewards(IReadOnlyList<SecondaryStoreItem> rewards)
    {
        // Rewards are increases, but UpdateInventory expects totals, so this keeps a running
        // balance. With 500 coins, rewards of 100 and 50 give entries of 600 and 650, and the last
        // is the right total.
        PlayerCurrencies held = _inventory.Currencies;
        List<InventoryItem> items = [];
        foreach (SecondaryStoreItem reward in rewards)
        {
            ExtractedCatalogItem? entry = catalog.GetItemForId(reward.ItemId);
            if (entry is not null && CurrencyTypeMap.GetCurrencyTypeFromItem(entry) is { } currency)
            {
                held = held.With(currency, held[currency] + reward.Quantity);
                items.Add(new InventoryItem { ItemId = reward.ItemId, Quantity = held[currency] });
            }
            else if (entry is { IsClaimableToken: true })
            {
                items.Add(new InventoryItem { ItemId = reward.ItemId, Quantity = (Self.GetTokenDetails(reward.ItemId)?.Quantity ?? 0) + reward.Quantity });
            }
            else
            {
                Logger.WarningAll(LogCategory.Store, "Reward item is neither currency nor pack {0}", reward.ItemId);
            }
        }
        UpdateInventory(items, []);
        // A tier tells only the increase, so a change at the same time may be missing or counted twice.
        Compare();
    }

    /// <summary>Takes over the quantities that the league sends after a change, and raises the events.</summary>
    private InventoryChange UpdateInventory(IEnumerable<InventoryItem> items, IReadOnlyList<StoreOfferBuyRequest> offers)
    {
        InventoryChange change = new();
        // The new state comes before the events, because their listeners show the gain beside the new balance.
        Become(_inventory.With(items, catalog, cards, change));
        if (change.NewCards.Count > 0 || change.NewModifiers.Count > 0)
            Guard.Raise(OnNewCards, change, offers);
        if (change.NewCurrencies != Store.Currencies.PlayerCurrencies.None)
            Guard.Raise(OnNewCurrency, change.NewCurrencies);
        if (change.IsSurprising)
            Compare();
        Track(offers, change);
        return change;
    }

    private void Become(Inventory inventory)
    {
        using WatchDogMarker.AutoScope mark = WatchDogMarker.Auto();
        // The field and the revision change before anything is published, so that code reacting to
        // a Live value already finds the new inventory.
        _inventory = inventory;
        _revision++;
        // The currencies come first: they include the collection slots, without which the new cards would seem too many for a moment.
        Tell(_currencies, inventory.Currencies);
        Tell(_cards, inventory.Cards);
        Tell(_modifiers, inventory.Modifiers);
        Tell(_tokens, inventory.Tokens);
    }

    private static void Tell<T>(Live<T> known, T now) where T : class
    {
        // Currencies are a record and compared by content, so an unchanged balance isn't published
        // again.
        if (!Equals(known.Value, now))
            known.Value = now;
    }

    /// <summary>Reads the inventory until it agrees with ours, as answers may have arrived in the wrong order.</summary>
    private void Compare()
    {
        _isDoubtful = true;
        // What is being read may be from before the change that raised the doubt.
        _revision++;
        // One read is enough: the revision raised above makes the running one ask again.
        if (_isComparing)
            return;
        // Set before Read is called, because Read runs at once up to its first wait. If it
        // finished there, setting the flag afterwards would leave it on and block later
        // comparisons.
        _isComparing = true;
        Background.Observe(Read());

        async Task Read()
        {
            try
            {
                await RequestInventoryAsync(_leaving.Token);
            }
            finally
            {
                _isComparing = false;
            }
        }
    }

    private void OnInventorySync(string type, string content)
    {
        if (!switches.GetFeatureSwitch(FeatureSwitch.PrimaryStore))
            return;
        // Only a notice with an empty error list and at least one purchase passes; a missing list
        // fails the pattern as well.
        if (JsonHelper.ParseJson<StoreSyncNotice>(content)?.PrimaryStore is { Errors: [], Transactions: { Count: > 0 } purchases })
            UpdateInventory(purchases.SelectMany(purchase => purchase.Items), []);
    }

    private void OnOnline(bool isOnline)
    {
        if (!isOnline)
            return;
        _catchingUp?.Start();
        Background.Observe(CatchUp());
    }

    private void OnServerTimeUpdated()
    {
        // The week is reckoned from the server time, so a new time may mean that the offers belong
        // to another week.
        if (online.State == EOnlineSDKState.Ready)
            Background.Observe(CatchUp());
    }

    /// <summary>Does what is due after the start, at the beginning of a week, and after a failure.</summary>
    private async Task CatchUp()
    {
        // The timer, a new connection and a new server time can all call this. An overlapping call
        // is dropped, and what it would have done is left to the running or the next one.
        if (_isCatchingUp)
            return;
        _isCatchingUp = true;
        try
        {
            if (_isDoubtful)
                await RequestInventoryAsync(_leaving.Token);
            // Only a complete read records its week, so a failed one is repeated on the next turn.
            if (!DelayedOffersReady || _weekOfOffers != Week)
                await RequestOffersAsync();
            // Both are needed: the inventory holds the tokens, and the offers tell which of them
            // are paid products.
            if (DelayedOffersReady && InventoryReceived && !_hasLookedForUnopened)
            {
                _hasLookedForUnopened = true;
                RememberUnopened();
            }
            // Tokens that were refused for a passing reason stay marked, and so are tried again
            // here on a later turn.
            if (DelayedOffersReady && _unopened.Count > 0)
                await OpenLeftovers();
        }
        finally
        {
            _isCatchingUp = false;
        }
    }
}

/*
 * Shows the player's store inventory and lets a tester refresh it, buy offers and look up linked
 * ones. Everything is read from the inventory manager at each draw; the window itself keeps only
 * the typed offer id, a toggle and two answers. Purchases from both the daily offers and the slot
 * offers go through Apply into _applied, which is drawn near the top and not beside the button
 * that was pressed.
 */
using Zarn.DevTools.Host;
using Zarn.DevTools.Menu;
using Zarn.Online;
using Zarn.Storage;
using Zarn.Store;
using Zarn.Store.Catalog;
using Zarn.Store.Offers;

namespace Zarn.DevTools.Windows.Online;

/// <summary>The player's inventory, and the offers for coins and diamonds.</summary>
internal sealed class ImGuiSecondaryStore : ImGuiBaseDebugWindow
{
    private const int OFFERID_MAX_LENGTH = 256;
    private const string BannerKey = "BannerPlanAheadShown";

    /// <summary>
    /// Shared by all Buy buttons, so it stands for the latest purchase and not for a certain offer.
    /// </summary>
    private readonly Answer<InventoryChange> _applied = new();
    private readonly Answer<Nothing> _refreshed = new();
    private string _offerId = "";
    private bool _displayLinkedOffers;

    private static SecondaryStoreManager Store => World.Store.Inventory;

    public override string GetDebugName() => "SecondaryStore";

    protected override void ShowDebugUI()
    {
        Gui.Text($"Delayed Offers Ready: {Store.DelayedOffersReady}");
        Gui.NewLine();
        // The environment is tested first, so outside uat the button isn't even drawn. The
        // deletion has no answer in this window: Background.Observe only logs its failure.
        if (OnlineBuildSettings.Env == OnlineServiceEnv.uat && Gui.Button("Delete player Inventory"))
            Background.Observe(ImGuiMenu.DeleteInventory());
        if (Gui.Button("Refresh inventory"))
            _refreshed.Take(Nothing.Of(Store.RequestInventoryAsync()));
        _refreshed.Show();
        _applied.Show();
        if (Gui.Header("Daily offers"))
            DisplayDailyOffers();
        if (Gui.Header("Card collection size"))
            DisplayCardCollectionSize();
        if (Gui.Header("Linked offers"))
            DisplayLinkedOffers();
    }

    /// <summary>
    /// Buys a single offer, as a list of one request.
    /// </summary>
    private void Apply(StoreOffer offer) => _applied.Take(Store.ApplyOffers([new StoreOfferBuyRequest(offer)]));

    private void DisplayDailyOffers()
    {
        // Daily offers are recognised as bought by the token among their items. One without a
        // token item is skipped, as there is nothing to look up.
        foreach (StoreOffer offer in Store.Offers.Value.Values.Where(static offer => offer.IsDailyOffer))
        {
            if (offer.Items.FirstOrDefault(static item => item.Type == EZarnItemType.Token) is not { } tokenItem)
                continue;
            using Scope indent = Gui.Indent();
            // ImGui takes the id from what follows ###, so offers of the same name stay apart. The
            // header of the items adds _items to have an id of its own.
            if (!Gui.Header($"{offer.Name}###offer_{offer.Id}"))
                continue;
            if (Gui.Button($"Buy###buy_offer_{offer.Id}"))
                Apply(offer);
            Gui.Text($"Id : {offer.Id}");
            Gui.Text($"Name : {offer.Name}");
            // An expired token counts as none. With no valid token the lines below read False and
            // 00:00:00; with one that ends in an hour, True and about 01:00:00; with one that has
            // no end, True and an empty time.
            StoreToken? token = Store.Tokens.Value.GetValueOrDefault(tokenItem.Id) is { HasExpired: false } held ? held : null;
            Gui.Text($"Already bought? : {token is not null}");
            // A token without an end locks the offer for ever, so no time is shown.
            Gui.Text($"Lock time remaining : {(token is { ExpirationDate: null } ? "" : $"{(token?.ExpirationDate is { } end ? TimeUtils.GetRemainingTime(end) : TimeSpan.Zero):c}")}");
            if (!Gui.Header($"Items###offer_{offer.Id}_items"))
                continue;
            // The token only marks the purchase and was used above, so it isn't listed among the
            // goods.
            foreach (StoreOfferItem item in offer.Items.Where(static item => item.Type != EZarnItemType.Token))
            {
                using Scope inner = Gui.Indent();
                Gui.Text($"Id : {item.Id}");
                // The name stays empty when the catalog returns no item for this id.
                Gui.Text($"Name : {World.Store.Catalog.GetItemForId(item.Id)?.Name}");
                Gui.Text($"Quantity : {item.Quantity}");
            }
        }
    }

    private void DisplayCardCollectionSize()
    {
        Gui.Text("Your Collection (TotalCards / CollectionMaxSize)");
        // Counts copies and not different cards: two cards with quantities 3 and 2 make 5.
        int total = Store.CardsInInventory.Value.Values.Sum(static card => card.Quantity), slots = Store.PlayerCurrencies.Value.CollectionCardSlotQuantity;
        Gui.Text($"{total} / {slots}");
        // Goes below zero when the player has more cards than slots: 120 cards in 100 slots give
        // -20.
        Gui.Text($"Available slots : {slots - total}");
        Gui.Text($"Is collection overloaded : {((ISecondaryStoreManager)Store).IsCardCollectionOverloaded}");
        // Only a stored 1 counts as shown, so the reset below writes 0.
        Gui.Text($"BannerPlanAheadShown? : {LiteLocalStorageManager.GetInt(BannerKey) == 1}");
        if (Gui.Button("Reset for plan ahead banner"))
            LiteLocalStorageManager.SaveInt(BannerKey, 0);
        if (!Gui.Header("CollectionSlots Offers :"))
            return;
        using Scope indent = Gui.Indent();
        // Put into an array once, so that the check for none and the loop work on the same offers.
        StoreOffer[] offers = [.. Store.Offers.Value.Values.Where(static offer => offer.HasTag(OfferTag.Collection_card_slot_currency))];
        if (offers.Length == 0)
            Gui.Text("No CollectionSlots offers available.");
        foreach (StoreOffer offer in offers)
        {
            if (!Gui.Header($"{offer.Name}###{offer.Id}"))
                continue;
            using Scope inner = Gui.Indent();
            Gui.Text($"Id: {offer.Id}");
            Gui.Text($"Name: {offer.Name}");
            // Takes the first item with the slot tag. Without one the quantity is left empty.
            Gui.Text($"Slots quantity: {offer.Items.FirstOrDefault(static item => item.HasTag(EZarnItemTag.Collection_card_slot_currency))?.Quantity}");
            if (Gui.Button($"Buy {offer.Id}"))
                Apply(offer);
        }
    }

    private void DisplayLinkedOffers()
    {
        Gui.Field("OfferId: ", ref _offerId, OFFERID_MAX_LENGTH);
        // With a blank field neither the button nor the results are drawn, but the toggle keeps
        // its state.
        if (string.IsNullOrWhiteSpace(_offerId))
            return;
        if (!Guid.TryParse(_offerId, out Guid id))
            Gui.Text("Could not parse offer id");
        // The button is true only in the frame of the click, so the choice is kept in a field for
        // the frames that follow.
        if (Gui.Button("Show/Hide LinkedOffers"))
            _displayLinkedOffers = !_displayLinkedOffers;
        if (!_displayLinkedOffers)
            return;
        if (!Store.HasLinkedOffers(id))
            Gui.Text("No linked offers");
        foreach (StoreOffer offer in Store.GetLinkedOffers(id))
            Gui.Text($"Offer {offer.Id}");
    }
}

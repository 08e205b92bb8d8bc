/*
 * Draws the Data menu's entry and the store window with balances, filters and a table of offers.
 * The three filter texts live in fields, because the window is described anew in each frame. Each
 * frame filters the store's current offers again, so typing takes effect at once. "Apply" sends a
 * single offer to the store and hands the pending result to the field that is shown above the
 * table.
 */
using Zarn.DevTools.Host;
using Zarn.Store;
using Zarn.Store.Currencies;
using Zarn.Store.Offers;

namespace Zarn.DevTools.Menu;

// All offers of the store. Each can be applied.
internal sealed partial class ImGuiMenu
{
    private const int TAGS_MAX_LENGTH = 256;

    private static bool _isStoreMenuOpen;

    private readonly Answer<InventoryChange> _applied = new();

    /// <summary>
    /// Empty texts filter nothing, so at first the table lists all offers.
    /// </summary>
    private string _offersIncludedTags = "", _offersExcludedTags = "", _offerId = "";

    private static void AddDataMenu()
    {
        using Scope menu = Gui.Menu("Data");
        if (menu.IsOpen && Gui.MenuItem("Store", _isStoreMenuOpen))
            _isStoreMenuOpen = !_isStoreMenuOpen;
    }

    /// <summary>The offers that pass all three filters. Text that isn't a tag or a complete id filters nothing.</summary>
    internal static IEnumerable<StoreOffer> Filter(IEnumerable<StoreOffer> offers, string offerId, string includedTags, string excludedTags)
    {
        // An id that is still being typed doesn't parse and leaves the list whole, so the table
        // doesn't go blank meanwhile.
        if (Guid.TryParse(offerId, out Guid id))
            offers = offers.Where(offer => offer.Id == id);
        OfferTag[] included = ReadTags(includedTags), excluded = ReadTags(excludedTags);
        // An offer needs all the included tags and none of the excluded ones. Without included
        // tags, All is true for every offer; without excluded ones, Any is false.
        return offers.Where(offer => included.All(offer.Tags.Contains) && !excluded.Any(offer.Tags.Contains));
    }

    private void ShowStoreMenu()
    {
        using Scope window = Gui.Window("Store", ref _isStoreMenuOpen);
        if (!window.IsOpen || ImGuiBaseDebugWindow.Game is not { } game)
            return;
        SecondaryStoreManager store = game.Universe.Store.Inventory;
        using (Gui.Pane("Header", new(0, 75)))
        {
            PlayerCurrencies balance = store.PlayerCurrencies.Value;
            Gui.Text($"Soft Currency: {balance.SoftQuantity}");
            Gui.Text($"Hard Currency: {balance.HardQuantity}");
            Gui.Text($"Dust Currency: {balance.DustQuantity}");
        }
        Gui.Separator();
        Gui.Text("Store Offers");
        Gui.Separator();
        Gui.Field("Included tags (comma separated): ", ref _offersIncludedTags, TAGS_MAX_LENGTH);
        Gui.Field("Excluded tags (comma separated): ", ref _offersExcludedTags, TAGS_MAX_LENGTH);
        Gui.Field("OfferId: ", ref _offerId, TAGS_MAX_LENGTH);
        _applied.Show();
        using (Gui.Pane("Offers Scrollview"))
        using (Gui.Columns(3, "Offers", hasBorder: false))
        {
            ShowRow("Offer Name", "Cost");
            // The heading fills two of the three columns; this skips the one for the buttons.
            Gui.NextColumn();
            Gui.Separator();
            int row = 0;
            foreach (StoreOffer offer in Filter(store.Offers.Value.Values, _offerId, _offersIncludedTags, _offersExcludedTags))
            {
                // A cost in hard currency takes precedence: an offer with both costs shows only
                // the diamonds.
                ShowRow(offer.Name, offer.HardCurrencyCost > 0 ? $"{offer.HardCurrencyCost} diamonds" : $"{offer.MainCurrencyCost}");
                // All buttons have the same label, so the row number has to tell them apart.
                using (Gui.Id(row++))
                    if (Gui.Button("Apply"))
                        _applied.Take(store.ApplyOffers([new StoreOfferBuyRequest(offer)]));
                Gui.NextColumn();
            }
        }
    }

    private static void ShowRow(string name, string cost)
    {
        // Ends in the third column, where the caller puts the button or moves on. Without that
        // step, the next row would start in the wrong column.
        Gui.Text(name);
        Gui.NextColumn();
        Gui.Text(cost);
        Gui.NextColumn();
    }

    /// <summary>
    /// Unknown and empty pieces are dropped, so a trailing comma does no harm. Case and spaces
    /// around a piece don't matter.
    /// </summary>
    private static OfferTag[] ReadTags(string text) =>
        [.. text.Split(',', StringSplitOptions.TrimEntries).Where(static piece => Enum.TryParse<OfferTag>(piece, ignoreCase: true, out _)).Select(static piece => Enum.Parse<OfferTag>(piece, ignoreCase: true))];
}

using Zarn.Online.Sdk;
using Zarn.Store;
using Zarn.Store.Billing;
using Zarn.Store.Catalog;
using Zarn.Store.Currencies;
using Zarn.Store.Offers;
using Zarn.Store.Rewards;

namespace Zarn.DevTools.Toolbox.Mocks;

/// <summary>Simulates purchases with play money, without a payment platform.</summary>
internal static class PrimaryStoreMock
{
    /// <summary>Creates a product for each offer that can be bought with play money.</summary>
    public static IReadOnlyList<PrimaryStoreProduct> CreateMockPrimaryStoreProducts(SecondaryStoreManager store) =>
        [.. store.PrimaryStoreOffers.Select(static offer => CreateMockProductFromOffer(offer.Key, offer.Value))];

    /// <param name="tokenId">The item that buying it gives.</param>
    /// <param name="offer">The offer for which the item is exchanged.</param>
    public static PrimaryStoreProduct CreateMockProductFromOffer(Guid tokenId, StoreOffer offer)
    {
        string title = $"MOCK - {offer.Name}";
        TextData price = TextData.Literal("MOCK");
        return new PrimaryStoreProduct(new Product($"zarn.{offer.Name}.mock", IsDurable: false, title, title, price, price, "CAD", 0), tokenId, offer);
    }

    /// <summary>
    /// Gives the player what a purchase would give: money, cards, modifiers and tokens. The league isn't told, so the next refresh of the
    /// inventory removes it again.
    /// </summary>
    public static void MockPrimarySync(ISecondaryStoreManager store, CatalogManager catalog, IReadOnlyList<SecondaryStoreItem> granted) => store.AddClaimRewards(
        [.. PrizeRewards.Sum(granted).Select(item => new InventoryItem { ItemId = item.ItemId, Quantity = CountHeld(store, catalog, item.ItemId) + item.Quantity })], offerId: null);

    private static int CountHeld(ISecondaryStoreManager store, CatalogManager catalog, Guid itemId) =>
        catalog.GetItemForId(itemId) is { } item && CurrencyTypeMap.GetCurrencyTypeFromItem(item) is { } currency ? store.PlayerCurrencies.Value[currency]
        : store.CardsInInventory.Value.GetValueOrDefault(itemId)?.Quantity
            ?? store.ModifiersInInventory.Value.GetValueOrDefault(itemId)?.Quantity
            ?? store.Tokens.Value.GetValueOrDefault(itemId)?.Quantity
            ?? 0;
}

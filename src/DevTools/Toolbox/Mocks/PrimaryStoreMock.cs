using Zarn.Store;
using Zarn.Store.Billing;
using Zarn.Store.Offers;

namespace Zarn.DevTools.Toolbox.Mocks;

/// <summary>Play money without a platform that sells for it.</summary>
internal static class PrimaryStoreMock
{
    /// <summary>A product for everything that play money can buy.</summary>
    public static IReadOnlyList<PrimaryStoreProduct> CreateMockPrimaryStoreProducts(SecondaryStoreManager store) =>
        [.. store.PrimaryStoreOffers.Select(static offer => CreateMockProductFromOffer(offer.Key, offer.Value))];

    /// <param name="tokenId">What buying it would grant.</param>
    /// <param name="offer">What that is exchanged for.</param>
    public static PrimaryStoreProduct CreateMockProductFromOffer(Guid tokenId, StoreOffer offer)
    {
        string title = $"MOCK - {offer.Name}";
        TextData price = TextData.Literal("MOCK");
        return new PrimaryStoreProduct(new Product($"zarn.{offer.Name}.mock", IsDurable: false, title, title, price, price, "CAD", 0), tokenId, offer);
    }

    /// <summary>Shows what a purchase would bring, told by how much it is. The league knows nothing of it, so the next inventory takes it back.</summary>
    public static void MockPrimarySync(ISecondaryStoreManager store, IReadOnlyList<SecondaryStoreItem> granted) => store.AddTiersRewards(granted);
}

/*
 * Offers the catalog's products for play money and rewards watched advertisements. A purchase
 * takes two calls: recordPurchase pays and saves the order through PurchaseBook.Record, and
 * requestStoreSyncFromTransaction then hands out its token through PurchaseBook.Give. Rewards skip
 * the purse and take an offer directly from OfferDesk. Begin settles purchases whose products have
 * left the catalog.
 */
using System.Buffers.Text;
using System.Globalization;
using Zarn.League.Hosting;
using Zarn.League.Parameters;
using Zarn.League.Storage;
using Zarn.League.Store;
using Zarn.League.World;

namespace Zarn.League.Purchases;

/// <summary>The shop for play money, and rewards for watching advertisements.</summary>
internal sealed class PurchasesArea(PurchaseBook purchases, Catalog catalog, OfferDesk offers, LeagueOptions options) : IArea
{
    private const int DesktopPlatform = 6;
    /// <summary>
    /// Prices are also sent in millionths: 4.99 becomes 4990000. Decimal keeps the product exact
    /// before the cast to long.
    /// </summary>
    private const decimal Micros = 1_000_000;

    public string Tables => PurchaseBook.Tables + Purse.Tables;

    public void Begin(Db db) => purchases.GiveUnsold(db);

    public void Map(Routes routes)
    {
        // Maps each product to one piece of its token item, which matches the single token that
        // PurchaseBook.Give hands out.
        routes.Gateway.Get("v1/spaces/{spaceId}/secondaryprimarymapping", (_, _) => new
        {
            Mappings = catalog.Content.Products.Select(product => new
            {
                PrimaryStoreItemId = product.Id,
                Name = product.Title,
                PlatformType = DesktopPlatform,
                PrimaryStoreItemType = TypeOf(product),
                Items = new[] { new { product.ItemId, Multiplier = 1 } },
            }),
        });
        routes.Services.Ask("primaryStore/requestProducts", (_, _) => new
        {
            Products = catalog.Content.Products.Select(product => new
            {
                product.Id,
                Type = TypeOf(product),
                product.Title,
                product.Description,
                product.Tier,
                Currency = "US dollar",
                CurrencySign = "$",
                CurrencyIso = "USD",
                Price = Dollars(product.Price),
                IntroPrice = product.FormerPrice is { } former ? Dollars(former) : null,
                PriceDecimal = product.Price,
                PriceAmountMicros = (long)(product.Price * Micros),
            }),
        });
        routes.Services.Ask("primaryStore/requestPurse", (call, db) => new { Money = Purse.Money(db, call.ProfileId) });
        // Without a price in the order, the current one is accepted unseen; with one, a new order
        // is refused if it differs. Sending an order again doesn't take the money twice.
        routes.Services.Post("primaryStore/recordPurchase", (call, db) =>
        {
            Order order = call.Body<Order>();
            return purchases.Record(db, call.ProfileId, order.ProductId, order.OrderId, order.Price);
        });
        // Despite their name, TransactionIds are looked up in the id column of purchases, not in
        // transaction_id. Each result reaches the player as a notice, so the answer is the same
        // even if an id is unknown.
        routes.Services.Post("primaryStore/requestStoreSyncFromTransaction", (call, db) =>
        {
            purchases.Give(db, call.ProfileId, call.Body<Sync>().TransactionIds);
            return Answer.Done;
        });
        routes.Services.Post("ads/completeView", (call, db) =>
        {
            // With the switch off, the view is still answered as done, but CustomData isn't read
            // and nothing is given.
            if (FeatureSwitches.With(options.Switches)["AdsSSV"])
                Reward(db, call.ProfileId, call.Body<View>().CustomData);
            return Answer.Done;
        });
    }

    /// <summary>Gives the reward for watching an advertisement. Only offers that are meant for it can be named.</summary>
    private void Reward(Db db, Guid profile, string customData)
    {
        // Checked first because decoding invalid text would throw a FormatException instead of a
        // refusal.
        if (!Base64Url.IsValid(customData))
            throw Refusal.Unreadable("CustomData is not base64");
        // The decoded bytes are JSON that names the offer.
        Guid id = Json.Read<Watched>(Base64Url.DecodeFromChars(customData)).OfferId;
        if (catalog.Offer(id) is not { } offer || !offer.Has("Ads"))
            throw Refusal.Rule(4100, "No offer for advertisements");
        // The client names no revision, so the offer's current one is passed.
        offers.Take(db, profile, id, offer.Revision);
    }

    /// <summary>
    /// Always two decimals and a point, whatever the culture of the machine: 0.5 becomes $0.50.
    /// </summary>
    private static string Dollars(decimal price) => price.ToString("$0.00", CultureInfo.InvariantCulture);

    private static string TypeOf(Product product) => product.Durable ? "Durable" : "Consumable";

    private sealed record Order(string ProductId, string OrderId, decimal? Price = null);

    private sealed record Sync(string[] TransactionIds);

    private sealed record View(string CustomData);

    private sealed record Watched(Guid OfferId);
}

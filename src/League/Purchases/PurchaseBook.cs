using Zarn.League.Hosting;
using Zarn.League.Notifications;
using Zarn.League.Storage;
using Zarn.League.Store;
using Zarn.League.World;

namespace Zarn.League.Purchases;

/// <summary>Keeps players' purchases with play money.</summary>
internal sealed class PurchaseBook(Catalog catalog, Inventory inventory, Notices notices, LeagueClock clock)
{
    public const string Tables = """
        create table if not exists purchases (
            order_id text primary key, id text not null unique, transaction_id text not null, product text not null,
            profile text references profiles on delete set null, at integer not null, given integer not null default 0, goods text) without rowid;
        create index if not exists purchases_by_profile on purchases (profile);
        """;

    private const int AlreadyGiven = 4008;
    private const int SomebodyElses = 5008;

    /// <summary>Saves an order and takes its price. A repeated order is paid once, and gets the same ids again.</summary>
    /// <param name="agreed">The price that the player has seen; null to accept any.</param>
    public object Record(Db db, Guid profile, string product, string order, decimal? agreed)
    {
        bool known = db.Any($"select 1 from purchases where order_id = {order}");
        if (!known)
        {
            Product wanted = Product(product) ?? throw Refusal.Unknown("product");
            if (OfferOf(wanted) is { } offer && catalog.OneTimeToken(offer) is { } token && inventory.Held(db, profile, token) > 0)
                throw Refusal.Rule(4104, "The product can be bought only once");
            if (agreed is { } price && price != wanted.Price)
                throw Refusal.Rule(4101, "The product has another price");
            Purse.Pay(db, profile, wanted.Price);
            db.Run($"""
                insert into purchases (order_id, id, transaction_id, product, profile, at, goods)
                values ({order}, {Guid.NewGuid().ToString()}, {Guid.NewGuid().ToString()}, {product}, {profile}, {clock.Now}, {Kept.Text(GoodsOf(wanted))})
                """);
        }
        return db.First($"select product, transaction_id, id from purchases where order_id = {order}", row => new
        {
            Status = "Valid",
            ProductId = row.Text(0),
            TransactionId = row.Text(1),
            VelmoraTransactionId = row.Text(2),
            WasPreviouslyValidated = known,
        })!;
    }

    /// <summary>Gives the tokens of some purchases and tells the player the result of each.</summary>
    public void Give(Db db, Guid profile, IEnumerable<string> purchases)
    {
        foreach (string id in purchases)
        {
            (string Product, Guid? Owner, bool Given)? purchase = db.First<(string, Guid?, bool)?>(
                $"select product, profile, given from purchases where id = {id}", row => (row.Text(0), row.IdOrNull(1), row.Bool(2)));
            if (purchase is not { } found)
                Tell("InventorySyncError", errors: [new { ErrorMessage = "Unknown purchase", Code = 404 }]);
            else if (found.Owner != profile)
                Tell("InventorySyncError", errors: [new { ErrorMessage = "The purchase belongs to another profile", Code = SomebodyElses }]);
            else if (found.Given)
                Tell("InventorySyncUpdate", details: [new { PrimaryStoreItemId = found.Product, Code = AlreadyGiven, Description = "Already synchronised" }]);
            else
            {
                db.Run($"update purchases set given = 1 where id = {id}");
                Holding item = inventory.Change(db, profile, Product(found.Product)!.ItemId, 1, QuantityPolicy.FillUp);
                Tell("InventorySyncUpdate", transactions: [new { PrimaryStoreItemId = found.Product, Items = new[] { item } }]);
            }
        }

        void Tell(string type, object[]? transactions = null, object[]? errors = null, object[]? details = null) =>
            notices.Push(db, profile, "playerInventory", type, Json.Text(new
            {
                PrimaryStore = new { Transactions = transactions ?? [], Errors = errors ?? [], AdditionalDetails = details ?? [] },
            }));
    }

    /// <summary>Gives the goods of purchases whose product isn't sold any more, because their tokens can't be exchanged now.</summary>
    public void GiveUnsold(Db db)
    {
        IEnumerable<string> sold = catalog.Content.Products.Select(product => product.Id);
        List<(string Id, Guid Profile, bool Given, Goods Goods)> unsold = db.All(
            $"""
            select id, profile, given, goods from purchases
            where goods is not null and profile is not null and product not in (select value from json_each({sold}))
            """,
            row => (row.Text(0), row.Id(1), row.Bool(2), Kept.Read<Goods>(row.Text(3))));
        foreach ((string id, Guid profile, bool given, Goods goods) in unsold)
        {
            // A token that was given and is gone has been exchanged already.
            if (!given || inventory.Held(db, profile, goods.Token) > 0)
                inventory.Give(db, profile, given ? [new(goods.Token, -1), .. goods.Items] : goods.Items);
            db.Run($"update purchases set given = 1, goods = null where id = {id}");
        }
    }

    private Goods GoodsOf(Product product) => new(product.ItemId, [.. OfferOf(product)?.Items.Where(static item => item.Quantity > 0) ?? []]);

    /// <summary>The offer that exchanges the product's token for its goods.</summary>
    private Offer? OfferOf(Product product) =>
        catalog.Content.Offers.FirstOrDefault(offer => offer.Items.Any(item => item.ItemId == product.ItemId && item.Quantity < 0));

    private Product? Product(string id) => catalog.Content.Products.FirstOrDefault(product => product.Id == id);

    /// <summary>What a purchase gives, kept in case the product isn't sold any more.</summary>
    /// <param name="Token">Given first, and then exchanged for the items.</param>
    private sealed record Goods(Guid Token, ItemAmount[] Items);
}

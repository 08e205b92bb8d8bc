using Zarn.League.Hosting;
using Zarn.League.Notifications;
using Zarn.League.Storage;
using Zarn.League.Store;
using Zarn.League.World;

namespace Zarn.League.Purchases;

/// <summary>Products that players have "bought". No money is involved, but each order counts once all the same.</summary>
internal sealed class PurchaseBook(Catalog catalog, Inventory inventory, Notices notices, LeagueClock clock)
{
    public const string Tables = """
        create table if not exists purchases (
            order_id text primary key, id text not null unique, transaction_id text not null, product text not null,
            profile text references profiles on delete set null, at integer not null, given integer not null default 0) without rowid;
        create index if not exists purchases_by_profile on purchases (profile);
        """;

    private const int AlreadyGiven = 4008;
    private const int SomebodyElses = 5008;

    /// <summary>Writes an order down. The same order has the same ids for ever.</summary>
    public object Record(Db db, Guid profile, string product, string order)
    {
        if (Product(product) is null)
            throw Refusal.Unknown("product");
        bool known = db.Run($"""
            insert or ignore into purchases (order_id, id, transaction_id, product, profile, at)
            values ({order}, {Guid.NewGuid().ToString()}, {Guid.NewGuid().ToString()}, {product}, {profile}, {clock.Now})
            """) == 0;
        return db.First($"select product, transaction_id, id from purchases where order_id = {order}", row => new
        {
            Status = "Valid",
            ProductId = row.Text(0),
            TransactionId = row.Text(1),
            VelmoraTransactionId = row.Text(2),
            WasPreviouslyValidated = known,
        })!;
    }

    /// <summary>Gives what the purchases hold and tells the player how it went, each on its own.</summary>
    public void Give(Db db, Guid profile, IEnumerable<string> purchases)
    {
        foreach (string id in purchases.Distinct())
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

    private Product? Product(string id) => catalog.Content.Products.FirstOrDefault(product => product.Id == id);
}

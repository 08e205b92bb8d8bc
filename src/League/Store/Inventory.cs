using Zarn.League.Hosting;
using Zarn.League.Storage;
using Zarn.League.World;

namespace Zarn.League.Store;

/// <summary>What players hold. Cards in line-ups are not here: registering takes them out, redeeming gives them back.</summary>
internal sealed class Inventory(Catalog catalog, LeagueClock clock, IEnumerable<IInventoryWatcher> watchers) : INewcomer
{
    public const string Tables = """
        create table if not exists inventory (
            profile text not null references profiles on delete cascade, item text not null,
            quantity integer not null check (quantity >= 0), expires integer,
            primary key (profile, item)) without rowid;
        """;

    private const int SlotsOfNewcomer = 100;
    private const int AdrenalineOfNewcomer = 30;

    public void Welcome(Db db, Guid profile)
    {
        Change(db, profile, catalog.Currency(CurrencyTag.CardSlots), SlotsOfNewcomer);
        Change(db, profile, catalog.Currency(CurrencyTag.Adrenaline), AdrenalineOfNewcomer);
    }

    public int Held(Db db, Guid profile, Guid item) => Row(db, profile, item).Quantity;

    /// <summary>How many copies of an item each of some players holds. Players who hold nothing at all, as rivals do, are left out.</summary>
    public static Dictionary<Guid, int> Held(Db db, IReadOnlyCollection<Guid> profiles, Guid item) => db.All(
        $"select profile, max(iif(item = {item}, quantity, 0)) from inventory where profile in (select value from json_each({profiles})) group by profile",
        row => (Profile: row.Id(0), Quantity: row.Int(1))).ToDictionary(one => one.Profile, one => one.Quantity);

    public List<Holding> All(Db db, Guid profile) => db.All(
        $"select item, quantity, expires from inventory where profile = {profile} and quantity > 0 and ifnull(expires > {clock.Now}, 1)",
        row => new Holding(row.Id(0), row.Int(1), null, row.TimeOrNull(2)));

    /// <summary>
    /// Adds copies of an item, or takes some when the number is negative. Refused when there aren't enough, or when the
    /// player would hold more than the item allows, unless the policy is content with less.
    /// </summary>
    public Holding Change(Db db, Guid profile, Guid id, int by, QuantityPolicy policy = QuantityPolicy.Strict)
    {
        CatalogItem item = catalog.Item(id) ?? (policy.HasFlag(QuantityPolicy.FillUp) ? Gone(id) : throw Refusal.Unknown("item"));
        (int before, DateTime? expires) = Row(db, profile, id);
        long after = (long)before + by;
        if (after < 0)
            after = policy.HasFlag(QuantityPolicy.TakeWhatIsThere) ? 0 : throw Refusal.Rule(4102, $"Not enough of {item.NameId}");
        int most = item.MaximumQuantity ?? int.MaxValue;
        if (by > 0 && after > most)
            after = policy.HasFlag(QuantityPolicy.FillUp) ? Math.Max(before, most) : throw Refusal.Rule(4103, $"No more than {most} of {item.NameId}");

        if (by > 0 && item.Duration is { } seconds)
            expires = clock.Now.AddSeconds(seconds);
        var holding = new Holding(id, (int)after, before, expires);
        db.Run($"""
            insert or replace into inventory (profile, item, quantity, expires)
            values ({profile}, {id}, {holding.Quantity}, {holding.ExpirationDate})
            """);
        foreach (IInventoryWatcher watcher in watchers)
            watcher.Changed(db, profile, item, holding);
        return holding;
    }

    /// <summary>Gives what a player has earned. It is never refused: what an item's maximum forbids is left out.</summary>
    public List<Holding> Give(Db db, Guid profile, IEnumerable<ItemAmount> items) =>
        [.. items.Select(item => Change(db, profile, item.ItemId, item.Quantity, QuantityPolicy.FillUp))];

    /// <summary>Takes everything from a player and gives what a new player gets. Experience stays, because it isn't a possession.</summary>
    public void Reset(Db db, Guid profile)
    {
        foreach (Holding holding in All(db, profile).Where(held => catalog.Item(held.ItemId)?.Type != ItemType.Experience))
            db.Run($"delete from inventory where profile = {profile} and item = {holding.ItemId}");
        Welcome(db, profile);
    }

    /// <summary>Stands for an item that isn't in the store's files any more. Its owner keeps it in case it comes back.</summary>
    private static CatalogItem Gone(Guid id) => new() { ItemId = id, NameId = "", Type = "", Tags = [] };

    private (int Quantity, DateTime? Expires) Row(Db db, Guid profile, Guid item) => db.First(
        $"select quantity, expires from inventory where profile = {profile} and item = {item} and ifnull(expires > {clock.Now}, 1)",
        row => (row.Int(0), row.TimeOrNull(1)));
}

/// <summary>How many copies of an item a player holds and, when a change is told, how many there were before it.</summary>
internal sealed record Holding(Guid ItemId, int Quantity, int? QuantityBefore = null, DateTime? ExpirationDate = null);

/// <summary>Hears of every change of what a player holds, inside the same transaction.</summary>
internal interface IInventoryWatcher
{
    void Changed(Db db, Guid profile, CatalogItem item, Holding holding);
}

/// <summary>An area that keeps items it has taken out of the inventory and would give back later.</summary>
internal interface IInventoryReset
{
    /// <summary>The player's inventory has been reset: the area must not give those items back.</summary>
    void Reset(Db db, Guid profile);
}

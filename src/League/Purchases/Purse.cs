using Zarn.League.Hosting;
using Zarn.League.Storage;

namespace Zarn.League.Purchases;

/// <summary>
/// Play money, which replaces real money: every player has a little at first, and gets a little more with each week of the season. Kept
/// in cents. A player without a row has never paid and never seen a week end, so he has the first amount.
/// </summary>
internal static class Purse
{
    public const string Tables = """
        create table if not exists purses (profile text primary key references profiles on delete cascade, cents integer not null) without rowid;
        """;

    private const int AtFirst = 100, EachWeek = 25, Most = 1_000;
    private const decimal CentsInDollar = 100;

    public static decimal Money(Db db, Guid profile) => Cents(db, profile) / CentsInDollar;

    public static void Pay(Db db, Guid profile, decimal price)
    {
        int left = Cents(db, profile) - (int)(price * CentsInDollar);
        if (left < 0)
            throw Refusal.Rule(4102, "Not enough play money");
        Set(db, profile, left);
    }

    public static void Fill(Db db, Guid profile) => Set(db, profile, Most);

    /// <summary>Pays all players for a week. Rivals have no inventory, and so get nothing.</summary>
    public static void PayOut(Db db) => db.Run($"""
        insert into purses (profile, cents) select distinct profile, {AtFirst + EachWeek} from inventory where true
        on conflict do update set cents = min(cents + {EachWeek}, {Most})
        """);

    private static int Cents(Db db, Guid profile) => db.First<int?>($"select cents from purses where profile = {profile}", row => row.Int(0)) ?? AtFirst;

    private static void Set(Db db, Guid profile, int cents) => db.Run($"insert or replace into purses (profile, cents) values ({profile}, {cents})");
}

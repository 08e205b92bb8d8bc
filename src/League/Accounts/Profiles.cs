using System.Globalization;
using System.Security.Cryptography;
using Zarn.League.Hosting;
using Zarn.League.Storage;

namespace Zarn.League.Accounts;

/// <summary>The players' profiles. All data of a player refers to the row here and is deleted with it.</summary>
internal sealed class Profiles(LeagueClock clock, IEnumerable<INewcomer> areas)
{
    public const string Tables = """
        create table if not exists profiles (
            id text primary key, platform_name text not null, created integer not null,
            last_notice integer not null default 0) without rowid;
        create table if not exists devices (
            id text primary key, profile text not null references profiles on delete cascade) without rowid;
        create index if not exists devices_by_profile on devices (profile);
        """;

    /// <summary>Makes a profile with everything that a new player gets.</summary>
    public Guid Create(Db db)
    {
        var id = Guid.NewGuid();
        string name = string.Create(CultureInfo.InvariantCulture, $"Guest_{RandomNumberGenerator.GetInt32(10_000, 100_000)}");
        db.Run($"insert into profiles (id, platform_name, created) values ({id}, {name}, {clock.Now})");
        foreach (INewcomer area in areas)
            area.Welcome(db, id);
        return id;
    }

    /// <param name="device">The device's id as <see cref="Secret.Hidden"/> changes it.</param>
    public static Guid? OfDevice(Db db, Guid device) =>
        db.First($"select profile from devices where id = {device}", row => row.IdOrNull(0));

    public static void Bind(Db db, Guid device, Guid profile) =>
        db.Run($"insert or replace into devices (id, profile) values ({device}, {profile})");

    /// <summary>The names from the platform, of those profiles that exist.</summary>
    public static List<(Guid Id, string Name)> PlatformNames(Db db, IReadOnlyCollection<Guid> profiles) => db.All(
        $"select id, platform_name from profiles where id in (select value from json_each({profiles}))",
        row => (row.Id(0), row.Text(1)));

    /// <summary>When the profile was made, in league time.</summary>
    public static DateTime Created(Db db, Guid profile) => db.First($"select created from profiles where id = {profile}", row => row.Time(0));

    public static bool Exists(Db db, Guid profile) => db.Any($"select 1 from profiles where id = {profile}");

    /// <summary>Whether anybody has ever signed in.</summary>
    public static bool AnyExists(Db db) => db.Any($"select 1 from profiles");
}

/// <summary>An area that needs to put something in order before a player's account is deleted, such as the club he leads.</summary>
internal interface IFarewell
{
    void Leave(Db db, Guid profile);
}

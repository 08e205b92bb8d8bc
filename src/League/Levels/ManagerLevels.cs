using Zarn.League.Notifications;
using Zarn.League.Personas;
using Zarn.League.Storage;
using Zarn.League.Store;
using Zarn.League.World;

namespace Zarn.League.Levels;

/// <summary>
/// Managers' levels. Experience is an item like any other, so levels rise whatever grants it, an event or an offer. Level 1 begins at
/// zero; each level's reward waits until its manager banks it.
/// </summary>
internal sealed class ManagerLevels(Catalog catalog, Notices notices, LeagueClock clock) : IInventoryWatcher, IManagerLevels
{
    public const string Tables = """
        create table if not exists levels_banked (
            profile text primary key references profiles on delete cascade, level integer not null, at integer not null) without rowid;
        """;

    public static readonly Guid Season = new("5d1a0c52-6f7e-4f0b-9d3c-2b8e4f6a7c10");

    public IReadOnlyList<Level> All => catalog.Content.Levels;

    /// <summary>The item that counts experience.</summary>
    public Guid Experience { get; } = catalog.Content.Items.Single(item => item.Type == ItemType.Experience).ItemId;

    /// <summary>The level that this much experience reaches, from 1, and the experience left over in it.</summary>
    public (int Level, int Left) At(int experience)
    {
        int level = 1;
        while (level < All.Count && experience >= All[level - 1].Experience)
            experience -= All[level++ - 1].Experience;
        return (level, experience);
    }

    public Dictionary<Guid, int> Of(Db db, IReadOnlyCollection<Guid> profiles) =>
        Inventory.Held(db, profiles, Experience).ToDictionary(one => one.Key, one => At(one.Value).Level);

    public static (int Level, DateTime? At) Banked(Db db, Guid profile) =>
        db.First($"select level, at from levels_banked where profile = {profile}", row => (row.Int(0), row.TimeOrNull(1)));

    /// <summary>Marks the levels' rewards as paid and tells the client what they were.</summary>
    public void Bank(Db db, Guid profile, IReadOnlyList<int> levels)
    {
        if (levels.Count > 0)
            db.Run($"insert or replace into levels_banked (profile, level, at) values ({profile}, {levels[^1]}, {clock.Now})");
        // The client adds up the rewards of all levels but expects each item only once, so the last level carries the sum.
        ItemAmount[] sum = Rewards(levels);
        notices.PushEnvelope(db, profile, "battlepass", "TiersBanked", new
        {
            SeasonId = Season,
            Tiers = levels.Select(level => new
            {
                SeasonRepetition = 0,
                TierNumber = level,
                TierRepetition = 0,
                Rewards = (level == levels[^1] ? sum : []).Select(reward => new { reward.ItemId, reward.Quantity, Track = 0 }),
            }),
        });
    }

    /// <summary>The sum of the levels' rewards, each item once.</summary>
    public ItemAmount[] Rewards(IEnumerable<int> levels) =>
    [
        .. levels.SelectMany(level => All[level - 1].Rewards)
            .GroupBy(reward => reward.ItemId, (item, rewards) => new ItemAmount(item, rewards.Sum(reward => reward.Quantity))),
    ];

    public void Changed(Db db, Guid profile, CatalogItem item, Holding holding)
    {
        if (item.ItemId == Experience && At(holding.Quantity).Level > At(holding.QuantityBefore ?? 0).Level)
            notices.PushEnvelope(db, profile, "battlepass", "TiersReached", new { SeasonId = Season });
    }
}

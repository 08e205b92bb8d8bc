using Zarn.League.Entities;
using Zarn.League.Store;
using Zarn.League.World;

namespace Zarn.League.Events;

/// <summary>What managers win: by points in every event, by rank where there is a ranking.</summary>
internal sealed class Prizes : IEntitySource
{
    private readonly Catalog _catalog;
    private readonly Dictionary<Difficulty, RankPrize[]> _ranking;

    public Prizes(Catalog catalog)
    {
        _catalog = catalog;
        DifficultyPlan[] ranked = [.. DifficultyPlan.All.Where(plan => plan.Mode == Contest.Ranked)];
        _ranking = ranked.ToDictionary(plan => plan.Type, plan => Ranking(plan.PrizeShare));
        Entities = [.. ranked.Select(Entity)];
    }

    /// <summary>The prizes of the rankings, which the client shows before an event.</summary>
    public IEnumerable<Entity> Entities { get; }

    /// <summary>For bronze, silver and gold.</summary>
    public ItemAmount[][] ForTargets(Difficulty type) => type switch
    {
        Difficulty.Exhibition => [[Coins(200)], [Coins(450), Adrenaline(5)], [Diamonds(5), Pack(PackGrade.Classic)]],
        Difficulty.Rookie => [[Coins(250)], [Coins(600), Adrenaline(5)], [Diamonds(10), Pack(PackGrade.ClassicPlus)]],
        Difficulty.Pro => [[Coins(250)], [Coins(600), Adrenaline(10)], [Diamonds(25), Pack(PackGrade.Dynasty)]],
        _ => [[Coins(400)], [Coins(1_000), Adrenaline(15)], [Diamonds(50), Pack(PackGrade.Dynasty)]],
    };

    /// <summary>What a rank wins; nothing below the last bracket and in events without a ranking.</summary>
    public ItemAmount[] ForRank(Difficulty type, int rank) =>
        Array.Find(_ranking.GetValueOrDefault(type, []), prize => rank >= prize.RankStart && rank <= prize.RankEnd)?.Rewards ?? [];

    private RankPrize[] Ranking(double share) =>
    [
        new(1, 1, Together(Coins(22_500 * share), Diamonds(500 * share), Pack(PackGrade.Dynasty, 5))),
        new(2, 3, Together(Coins(10_000 * share), Diamonds(200 * share), Pack(PackGrade.Dynasty, 2))),
        new(4, 10, Together(Coins(5_500 * share), Diamonds(50 * share), Pack(PackGrade.ClassicPlus, 2))),
        new(11, 50, Together(Coins(2_200 * share), Diamonds(15 * share), Pack(PackGrade.Classic, 2))),
        new(51, 100, Together(Coins(1_000 * share), Pack(PackGrade.Classic))),
    ];

    private Entity Entity(DifficultyPlan plan)
    {
        Guid id = NamedId.Of($"prizes {plan.Type}");
        return new Entity(id, $"prizes {plan.Type}", "zarn.event.rewards.leaderboard", ["boot_config", "EventConfig"],
            new { Id = id, plan.Rarity, plan.Type, Ranking = _ranking[plan.Type] });
    }

    private ItemAmount Coins(double amount) => new(_catalog.Currency(CurrencyTag.Soft), (int)amount);

    private ItemAmount Diamonds(double amount) => new(_catalog.Currency(CurrencyTag.Hard), (int)amount);

    private ItemAmount Adrenaline(double amount) => new(_catalog.Currency(CurrencyTag.Adrenaline), (int)amount);

    /// <summary>The token that opens a league pack. A store without one gives what the packs cost.</summary>
    private ItemAmount Pack(PackGrade grade, int count = 1)
    {
        CatalogItem? token = _catalog.WithTags(["Claimable", "LeaguePack", grade.Metal]).FirstOrDefault();
        return token is null ? Coins(grade.Price * count) : new(token.ItemId, count);
    }

    /// <summary>Each item once.</summary>
    private static ItemAmount[] Together(params IEnumerable<ItemAmount> prizes) =>
        [.. prizes.GroupBy(prize => prize.ItemId, (item, same) => new ItemAmount(item, same.Sum(prize => prize.Quantity)))];

    private sealed record PackGrade(string Metal, int Price)
    {
        public static readonly PackGrade Classic = new("Bronze", 600);
        public static readonly PackGrade ClassicPlus = new("Silver", 1_500);
        public static readonly PackGrade Dynasty = new("Gold", 14_500);
    }

    private sealed record RankPrize(int RankStart, int RankEnd, ItemAmount[] Rewards);
}

using Zarn.League.Entities;
using Zarn.League.Store;
using Zarn.League.World;

namespace Zarn.League.Events;

/// <summary>The prizes of events: for points in every event, for the rank where there is a ranking.</summary>
internal sealed class Prizes : IEntitySource
{
    // The metals by which the store's packs are tagged.
    private const string Classic = "Bronze";
    private const string ClassicPlus = "Silver";
    private const string Dynasty = "Gold";

    private readonly Catalog _catalog;
    private readonly Dictionary<Difficulty, RankPrize[]> _ranking;

    /// <summary>The old prizes, for events that were announced when the first places still won most of them.</summary>
    private readonly Dictionary<Difficulty, RankPrize[]> _forTheFirst;

    public Prizes(Catalog catalog)
    {
        _catalog = catalog;
        DifficultyPlan[] ranked = [.. DifficultyPlan.All.Where(plan => plan.Mode == Contest.Ranked)];
        _ranking = ranked.ToDictionary(plan => plan.Type, plan => Ranking(plan.PrizeShare, plan.LastPrize));
        _forTheFirst = new() { [Difficulty.Rookie] = ForTheFirst(0.4), [Difficulty.Pro] = ForTheFirst(1), [Difficulty.AllStar] = ForTheFirst(1.6) };
        Entities = [.. ranked.Select(Entity)];
    }

    /// <summary>The prizes of the rankings, which the client shows before an event.</summary>
    public IEnumerable<Entity> Entities { get; }

    /// <summary>The rewards for bronze, silver and gold.</summary>
    public ItemAmount[][] ForTargets(Difficulty type) => type switch
    {
        Difficulty.Exhibition => [[Coins(250)], [Coins(550), Adrenaline(5)], [Diamonds(5), .. Pack(Classic)]],
        Difficulty.Rookie => [[Coins(250)], [Coins(600), Adrenaline(5)], [Diamonds(10), .. Pack(ClassicPlus)]],
        Difficulty.Pro => [[Coins(250)], [Coins(600), Adrenaline(10)], [Diamonds(25), .. Pack(Dynasty)]],
        _ => [[Coins(400)], [Coins(1_000), Adrenaline(15)], [Diamonds(50), .. Pack(Dynasty)]],
    };

    /// <summary>The rewards for each tier of a club's weekly chest. Every member gets them.</summary>
    public ItemAmount[][] ForChest => [[Coins(300)], [Coins(300), Adrenaline(5)], [.. Pack(Classic)], [Coins(600), Diamonds(10)], [Diamonds(20), .. Pack(ClassicPlus)]];

    /// <summary>The prize for a rank; none below the last bracket and in events without a ranking.</summary>
    public ItemAmount[] ForRank(Difficulty type, int rank) => Find(_ranking, type, rank) ?? [];

    /// <summary>The prize as it was announced for this event. Ranks for which an old event announced none get today's.</summary>
    public ItemAmount[] ForRank(Contest contest, int rank) =>
        (contest.PaysTheFirst ? Find(_forTheFirst, contest.Type, rank) : null) ?? ForRank(contest.Type, rank);

    private static ItemAmount[]? Find(Dictionary<Difficulty, RankPrize[]> ranking, Difficulty type, int rank) =>
        Array.Find(ranking.GetValueOrDefault(type, []), prize => rank >= prize.RankStart && rank <= prize.RankEnd)?.Rewards;

    private RankPrize[] Ranking(double share, int last) =>
    [
        new(1, 1, [Coins(3_000 * share), Diamonds(50 * share), .. Pack(Dynasty)]),
        new(2, 2, [Coins(2_500 * share), Diamonds(30 * share), .. Pack(ClassicPlus)]),
        new(3, 3, [Coins(2_000 * share), Diamonds(20 * share), .. Pack(ClassicPlus)]),
        new(4, 10, [Coins(1_600 * share), Diamonds(10 * share), .. Pack(Classic)]),
        new(11, 50, [Coins(1_300 * share), Diamonds(5 * share), .. Pack(Classic)]),
        new(51, last, [Coins(900 * share)]),
    ];

    private RankPrize[] ForTheFirst(double share) =>
    [
        new(1, 1, [Coins(22_500 * share), Diamonds(500 * share), .. Pack(Dynasty, 5)]),
        new(2, 2, [Coins(12_500 * share), Diamonds(250 * share), .. Pack(Dynasty, 3)]),
        new(3, 3, [Coins(8_500 * share), Diamonds(150 * share), .. Pack(Dynasty, 2)]),
        new(4, 10, [Coins(5_500 * share), Diamonds(50 * share), .. Pack(ClassicPlus, 2)]),
        new(11, 50, [Coins(2_200 * share), Diamonds(15 * share), .. Pack(Classic, 2)]),
        new(51, 100, [Coins(1_000 * share), .. Pack(Classic)]),
    ];

    private Entity Entity(DifficultyPlan plan)
    {
        Guid id = NamedId.Of($"prizes {plan.Type}");
        return new Entity(id, $"prizes {plan.Type}", "zarn.event.rewards.leaderboard", ["boot_config", "EventConfig"],
            new { Id = id, plan.Rarity, plan.Type, Ranking = _ranking[plan.Type] })
        {
            Revision = 2,
        };
    }

    private ItemAmount Coins(double amount) => new(_catalog.Currency(CurrencyTag.Soft), (int)amount);

    private ItemAmount Diamonds(double amount) => new(_catalog.Currency(CurrencyTag.Hard), (int)amount);

    private ItemAmount Adrenaline(double amount) => new(_catalog.Currency(CurrencyTag.Adrenaline), (int)amount);

    /// <summary>The token that opens a league pack, if the store has one.</summary>
    private IEnumerable<ItemAmount> Pack(string metal, int count = 1) =>
        _catalog.WithTags(["Claimable", "LeaguePack", metal]).Take(1).Select(token => new ItemAmount(token.ItemId, count));

    private sealed record RankPrize(int RankStart, int RankEnd, ItemAmount[] Rewards);
}

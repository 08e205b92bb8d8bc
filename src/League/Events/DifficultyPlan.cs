using Zarn.League.Football;
using Zarn.League.World;

namespace Zarn.League.Events;

/// <summary>The rules and prizes that all events of one difficulty share.</summary>
internal sealed record DifficultyPlan(Difficulty Type, string Mode, string Rarity)
{
    public const int ActiveSlots = 5;
    public const int BenchedSlots = 2;
    public const int Adrenaline = 20;

    public static readonly DifficultyPlan[] All =
    [
        new(Difficulty.Exhibition, Contest.FreeAgents, "common")
        {
            CapShare = 0.78,
            Rarities = [new(ItemType.FreeAgent, Min: ActiveSlots)],
            Targets = [0.95, 1.22, 1.52],
            Experience = 60,
        },
        new(Difficulty.Rookie, Contest.Ranked, "common")
        {
            CapShare = 0.78,
            Rarities = [new(ItemType.Premium, Max: 2), new(ItemType.Legendary, Max: 0)],
            Targets = [1.01, 1.29, 1.61],
            Experience = 90,
            PrizeShare = 0.6,
        },
        new(Difficulty.Pro, Contest.Ranked, "premium")
        {
            CapShare = 0.80,
            Rarities = [new(ItemType.Premium, Min: 1), new(ItemType.Legendary, Max: 2)],
            AllowBenchingFreeAgent = false,
            Targets = [1.05, 1.33, 1.65],
            Experience = 120,
            PrizeShare = 1,
        },
        new(Difficulty.AllStar, Contest.Ranked, "legendary")
        {
            CapShare = 0.82,
            Rarities = [new(ItemType.Premium, Min: 1), new(ItemType.Legendary, Min: 1)],
            AllowBenchingFreeAgent = false,
            Targets = [1.10, 1.37, 1.68],
            Experience = 160,
            PrizeShare = 1.2,
            LastPrize = 250,
        },
    ];

    public static DifficultyPlan Of(Difficulty type) => All[(int)type];

    /// <summary>The salary cap, as a share of what the five dearest athletes cost. Below 1, so that managers must choose.</summary>
    public required double CapShare { get; init; }
    public required RarityRule[] Rarities { get; init; }
    public bool AllowBenchingFreeAgent { get; init; } = true;

    /// <summary>
    /// Points for bronze, silver and gold, as shares of what managers can expect of the line-ups that they choose and of their coach.
    /// Found by simulation: half of them reach bronze, one in five silver, one in twenty gold.
    /// </summary>
    public required double[] Targets { get; init; }

    /// <summary>
    /// The same shares in a part of the season. In the preseason scores lie further apart, because the best athletes rest, and so silver
    /// and gold lie further above bronze.
    /// </summary>
    public IEnumerable<double> TargetsIn(SeasonType part)
    {
        const double preseason = 1.35;
        double stretch = part == SeasonType.PRE ? preseason : 1;
        return Targets.Select(share => Targets[0] + ((share - Targets[0]) * stretch));
    }

    /// <summary>The experience that every participant gets.</summary>
    public required int Experience { get; init; }

    /// <summary>The share of the full prizes that the ranking pays.</summary>
    public double PrizeShare { get; init; }

    /// <summary>The last place that wins a prize. Two managers of three do.</summary>
    public int LastPrize { get; init; } = 500;
}

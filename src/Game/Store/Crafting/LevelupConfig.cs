using Zarn.Store.Cards;

namespace Zarn.Store.Crafting;

/// <summary>What it costs to level cards up.</summary>
public sealed record LevelupConfig
{
    /// <summary>Which of the league's configurations it is.</summary>
    public Guid Id { get; init; }

    public LevelData LevelUp { get; init; } = new();

    /// <summary>The costs, level by level; absent for cards that have no levels.</summary>
    public IReadOnlyList<LevelInfo>? GetLevelInfoByCardRarity(CardRarity cardRarity) => cardRarity switch
    {
        CardRarity.Common => LevelUp.Common,
        CardRarity.Premium => LevelUp.Premium,
        CardRarity.Legendary => LevelUp.Legendary,
        _ => null,
    };
}

/// <summary>The costs of levels for each rarity that has them.</summary>
public sealed record LevelData
{
    public List<LevelInfo> Common { get; init; } = [];

    public List<LevelInfo> Premium { get; init; } = [];

    public List<LevelInfo> Legendary { get; init; } = [];
}

/// <summary>What it costs to leave a level for the next.</summary>
public sealed record LevelInfo
{
    /// <summary>The level that the card has.</summary>
    public int CardLevel { get; init; }

    /// <summary>Dust.</summary>
    public uint NextLevelValue { get; init; }

    /// <summary>Coins.</summary>
    public uint NextLevelSoftValue { get; init; }
}

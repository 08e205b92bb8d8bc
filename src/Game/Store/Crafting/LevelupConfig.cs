using Zarn.Store.Cards;

namespace Zarn.Store.Crafting;

/// <summary>The price of levelling up cards.</summary>
public sealed record LevelupConfig
{
    /// <summary>The id of the league's configuration.</summary>
    public Guid Id { get; init; }

    public LevelData LevelUp { get; init; } = new();

    /// <summary>The prices, level by level; null for cards that have no levels.</summary>
    public IReadOnlyList<LevelInfo>? GetLevelInfoByCardRarity(CardRarity cardRarity) => cardRarity switch
    {
        CardRarity.Common => LevelUp.Common,
        CardRarity.Premium => LevelUp.Premium,
        CardRarity.Legendary => LevelUp.Legendary,
        _ => null,
    };
}

/// <summary>The prices for each rarity that has levels.</summary>
public sealed record LevelData
{
    public List<LevelInfo> Common { get; init; } = [];

    public List<LevelInfo> Premium { get; init; } = [];

    public List<LevelInfo> Legendary { get; init; } = [];
}

/// <summary>The price of raising a card from one level to the next.</summary>
public sealed record LevelInfo
{
    /// <summary>The level before it is raised.</summary>
    public int CardLevel { get; init; }

    /// <summary>The amount of dust.</summary>
    public uint NextLevelValue { get; init; }

    /// <summary>The number of coins.</summary>
    public uint NextLevelSoftValue { get; init; }
}

namespace Zarn.Store.Crafting;

/// <summary>What it costs to level cards up.</summary>
public sealed record LevelupConfig
{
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

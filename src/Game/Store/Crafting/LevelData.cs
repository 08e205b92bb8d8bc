namespace Zarn.Store.Crafting;

/// <summary>The costs of levels for each rarity that has them.</summary>
public sealed record LevelData
{
    public List<LevelInfo> Common { get; init; } = [];

    public List<LevelInfo> Premium { get; init; } = [];

    public List<LevelInfo> Legendary { get; init; } = [];
}

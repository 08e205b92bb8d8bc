namespace Zarn.Store.Crafting;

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

namespace Zarn.Store.Crafting;

/// <summary>The worth of cards, level by level, for each rarity.</summary>
public sealed record DustData
{
    public List<DustInfo> Common { get; init; } = [];

    public List<DustInfo> Premium { get; init; } = [];

    public List<DustInfo> Legendary { get; init; } = [];

    public List<DustInfo> Unique { get; init; } = [];
}

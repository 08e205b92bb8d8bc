namespace Zarn.Store.Catalog;

/// <summary>A part of an offer that is drawn.</summary>
public sealed record DynamicItemsGroup
{
    public string DrawMode { get; init; } = "";

    /// <summary>How often is drawn.</summary>
    public uint IterationCount { get; init; }

    public List<PossibleItem> PossibleItems { get; init; } = [];
}

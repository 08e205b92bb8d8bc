namespace Zarn.Store.Catalog;

/// <summary>Items of the catalog.</summary>
public sealed record ItemList
{
    public List<Item> Items { get; init; } = [];
}

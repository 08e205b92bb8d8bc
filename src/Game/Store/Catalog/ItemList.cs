namespace Zarn.Store.Catalog;

/// <summary>Items of the catalog.</summary>
public sealed record ItemList
{
    public List<ExtractedCatalogItem> Items { get; init; } = [];
}

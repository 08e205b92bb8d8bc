using System.Text.Json.Serialization;

namespace Zarn.Store.Catalog;

/// <summary>Items of the catalog.</summary>
public sealed record ItemList
{
    public List<ExtractedCatalogItem> Items { get; init; } = [];
}

/// <summary>The whole catalog as it travels. <see cref="Online.Utils.CompressionHelper"/> turns it into an <see cref="ItemList"/>.</summary>
public sealed record CompressedItems
{
    [JsonPropertyName("compressedItems")]
    public string Items { get; init; } = "";
}

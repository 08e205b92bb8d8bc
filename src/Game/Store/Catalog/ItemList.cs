using System.Text.Json.Serialization;

namespace Zarn.Store.Catalog;

/// <summary>A list of catalog items.</summary>
public sealed record ItemList
{
    public List<ExtractedCatalogItem> Items { get; init; } = [];
}

/// <summary>
/// The whole catalog, compressed for the network. <see cref="Online.Utils.CompressionHelper"/> turns it into an <see cref="ItemList"/>.
/// </summary>
public sealed record CompressedItems : CompressedList
{
    [JsonPropertyName("compressedItems")]
    public string Items { get; init; } = "";
}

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
public sealed record CompressedItems
{
    [JsonPropertyName("compressedItems")]
    public string Items { get; init; } = "";

    /// <summary>When the list has last changed. Like the sums it is for tools that compare it with a copy of their own.</summary>
    public DateTime LastModified { get; init; }

    /// <summary>The sums of the list's JSON, as hexadecimal digits.</summary>
    public string Md5 { get; init; } = "";

    public string Sha1 { get; init; } = "";

    public string Sha256 { get; init; } = "";
}

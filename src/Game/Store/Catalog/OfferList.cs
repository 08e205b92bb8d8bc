using System.Text.Json.Serialization;

namespace Zarn.Store.Catalog;

/// <summary>A list of offers.</summary>
public sealed record OfferList
{
    public List<Offer> Offers { get; init; } = [];
}

/// <summary>
/// All offers, compressed for the network. <see cref="Online.Utils.CompressionHelper"/> turns them into an <see cref="OfferList"/>.
/// </summary>
public sealed record CompressedOffers
{
    [JsonPropertyName("compressedOffers")]
    public string Offers { get; init; } = "";

    /// <summary>When the list has last changed. Like the sums it is for tools that compare it with a copy of their own.</summary>
    public DateTime LastModified { get; init; }

    /// <summary>The sums of the list's JSON, as hexadecimal digits.</summary>
    public string Md5 { get; init; } = "";

    public string Sha1 { get; init; } = "";

    public string Sha256 { get; init; } = "";
}

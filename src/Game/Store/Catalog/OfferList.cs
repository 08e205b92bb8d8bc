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
public sealed record CompressedOffers : CompressedList
{
    [JsonPropertyName("compressedOffers")]
    public string Offers { get; init; } = "";
}

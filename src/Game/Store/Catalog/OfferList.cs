using System.Text.Json.Serialization;

namespace Zarn.Store.Catalog;

/// <summary>Offers of the league.</summary>
public sealed record OfferList
{
    public List<Offer> Offers { get; init; } = [];
}

/// <summary>All offers as they travel. <see cref="Online.Utils.CompressionHelper"/> turns them into an <see cref="OfferList"/>.</summary>
public sealed record CompressedOffers
{
    [JsonPropertyName("compressedOffers")]
    public string Offers { get; init; } = "";
}

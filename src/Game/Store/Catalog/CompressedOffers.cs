using System.Text.Json.Serialization;

namespace Zarn.Store.Catalog;

/// <summary>All offers as they travel. <see cref="Online.Utils.CompressionHelper"/> turns them into an <see cref="OfferList"/>.</summary>
public sealed record CompressedOffers
{
    [JsonPropertyName("compressedOffers")]
    public string Offers { get; init; } = "";
}

using System.Globalization;
using System.Text.Json;

namespace Zarn.Platform.Attribution;

/// <summary>How the game was found.</summary>
/// <param name="IsOrganicInstall">Whether no advert has led here. Nobody knowing of one counts as that.</param>
/// <param name="CostOriginal">What the advert has cost, in the money it was paid in.</param>
/// <param name="Data">All that the service has told; nothing when it can't be read.</param>
internal sealed record AttributionConversionData(
    bool IsOrganicInstall, string? Campaign, string? MediaSource, float CostOriginal, float CostCentsUSD, IReadOnlyDictionary<string, JsonElement>? Data)
{
    public static AttributionConversionData Read(string json)
    {
        IReadOnlyDictionary<string, JsonElement>? data = AttributionJson.Read(json);
        return new AttributionConversionData(
            data.Text("af_status") is null or "Organic", data.Text("campaign"), data.Text("media_source"), Number("orig_cost"), Number("cost_cents_USD"), data);

        float Number(string key) => float.TryParse(data.Text(key), NumberStyles.Float, CultureInfo.InvariantCulture, out float number) ? number : 0;
    }

    public override string ToString() => string.Create(
        CultureInfo.InvariantCulture,
        $"IsOrganicInstall: {IsOrganicInstall}, Campaign: {Campaign}, MediaSource: {MediaSource}, CostCentsUSD: {CostCentsUSD}, CostOriginal: {CostOriginal}");
}

/// <summary>The link that has opened the game.</summary>
/// <param name="FallbackUrl">Where it leads on a machine without the game.</param>
/// <param name="DeepLinkValue">Where in the game it leads.</param>
/// <param name="Data">All that the service has told; nothing when it can't be read.</param>
internal sealed record AttributionDeepLinkData(
    string? FullDeepLink, string? FallbackUrl, string? DeepLinkValue, string? ShortUrl, IReadOnlyDictionary<string, JsonElement>? Data)
{
    public static AttributionDeepLinkData Read(string json)
    {
        IReadOnlyDictionary<string, JsonElement>? data = AttributionJson.Read(json);
        return new AttributionDeepLinkData(data.Text("link"), data.Text("af_dp"), data.Text("deep_link_value"), data.Text("shortlink"), data);
    }

    public override string ToString() => $"FullLink: {FullDeepLink}, FallbackUrl: {FallbackUrl}, DeepLinkValue: {DeepLinkValue}, ShortURL: {ShortUrl}";
}

/// <summary>The service's objects. Nobody promises what is in them.</summary>
internal static class AttributionJson
{
    public static IReadOnlyDictionary<string, JsonElement>? Read(string json)
    {
        try
        {
            return JsonSerializer.Deserialize<Dictionary<string, JsonElement>>(json);
        }
        catch (JsonException error)
        {
            Logger.WarningLocal(LogCategory.Online, "What attribution tells can't be read: {0}", error.Message);
            return null;
        }
    }

    /// <summary>The text under a key; nothing when there is none or it is something else.</summary>
    public static string? Text(this IReadOnlyDictionary<string, JsonElement>? data, string key) =>
        data?.TryGetValue(key, out JsonElement value) == true && value.ValueKind == JsonValueKind.String ? value.GetString() : null;
}

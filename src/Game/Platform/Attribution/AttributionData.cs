using System.Globalization;
using System.Text.Json;

namespace Zarn.Platform.Attribution;

/// <summary>How the player has found the game.</summary>
/// <param name="IsOrganicInstall">Whether that was without an advertisement. True also when it is unknown.</param>
/// <param name="CostOriginal">The price of the advertisement, in the currency in which it was paid.</param>
/// <param name="Data">The service's whole answer; null when it is unreadable.</param>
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
/// <param name="FallbackUrl">The page to open on a device without the game.</param>
/// <param name="DeepLinkValue">The place in the game to which it leads.</param>
/// <param name="Data">The service's whole answer.</param>
internal sealed record AttributionDeepLinkData(
    string? FullDeepLink, string? FallbackUrl, string? DeepLinkValue, string? ShortUrl, IReadOnlyDictionary<string, JsonElement> Data)
{
    /// <summary>Reads the service's answer; null when it is unreadable.</summary>
    public static AttributionDeepLinkData? Read(string json) => AttributionJson.Read(json) is { } data
        ? new AttributionDeepLinkData(data.Text("link"), data.Text("af_dp"), data.Text("deep_link_value"), data.Text("shortlink"), data)
        : null;

    public override string ToString() => $"FullLink: {FullDeepLink}, FallbackUrl: {FallbackUrl}, DeepLinkValue: {DeepLinkValue}, ShortURL: {ShortUrl}";
}

/// <summary>Reads the service's JSON objects, whose content isn't specified.</summary>
internal static class AttributionJson
{
    public static IReadOnlyDictionary<string, JsonElement>? Read(string json)
    {
        try
        {
            return JsonSerializer.Deserialize<Dictionary<string, JsonElement>>(json) ?? throw new JsonException("It is null.");
        }
        catch (JsonException error)
        {
            Logger.WarningLocal(LogCategory.Online, "What attribution tells can't be read: {0}", error.Message);
            return null;
        }
    }

    /// <summary>The text under a key; null when there is none or it isn't a text.</summary>
    public static string? Text(this IReadOnlyDictionary<string, JsonElement>? data, string key) =>
        data?.TryGetValue(key, out JsonElement value) == true && value.ValueKind == JsonValueKind.String ? value.GetString() : null;
}

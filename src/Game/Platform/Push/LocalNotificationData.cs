using System.Text.Json;

namespace Zarn.Platform.Push;

/// <summary>The data that the game adds to its local notifications.</summary>
internal sealed record LocalNotificationData(int UniqueId = 0, string? Link = null, int Type = 0)
{
    /// <summary>Reads the data. Unreadable parts keep their defaults.</summary>
    public static LocalNotificationData Read(string payload)
    {
        LocalNotificationData data = new();
        if (string.IsNullOrEmpty(payload))
            return data;
        try
        {
            using JsonDocument json = JsonDocument.Parse(payload);
            if (json.RootElement.TryGetProperty("id", out JsonElement id))
                data = data with { UniqueId = id.GetInt32() };
            if (json.RootElement.TryGetProperty("link", out JsonElement link))
                data = data with { Link = link.GetString() };
            if (json.RootElement.TryGetProperty("type", out JsonElement type))
                data = data with { Type = type.GetInt32() };
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException or FormatException)
        {
            Logger.ErrorLocal(LogCategory.NotificationService, "What a notice brought can't be read: {0}", error.Message);
        }
        return data;
    }
}

using System.Globalization;
using System.Text.Json;

namespace Zarn.Platform.Push;

/// <summary>What is known of a local notification. The game itself adds only these three; the rest is for libraries that tell more.</summary>
internal sealed record LocalNotificationData(int UniqueId = 0, string? Link = null, int Type = 0)
{
    public DateTime DisplayTime { get; init; }

    /// <summary>How long after its scheduling it is shown.</summary>
    public int DisplayTimeOffsetSeconds { get; init; }

    public string? Title { get; init; }

    public string? Message { get; init; }

    public string? Icon { get; init; }

    /// <summary>Whether it is scheduled again when the game starts.</summary>
    public bool RescheduleOnStart { get; init; }

    /// <summary>The number on the game's icon.</summary>
    public int BadgeNumber { get; init; }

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

    public override string ToString() => string.Create(CultureInfo.InvariantCulture,
        $"UniqueId: {UniqueId} DisplayTime: {DisplayTime} DisplayTimeOffsetSeconds: {DisplayTimeOffsetSeconds} Title: {Title} Message: {Message} Icon: {Icon} Type: {Type} Link: {Link} RescheduleOnStart: {RescheduleOnStart} BadgeNumber: {BadgeNumber}");
}

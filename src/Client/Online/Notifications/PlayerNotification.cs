using System.Text.Json;
using Zarn.Core;
using Zarn.Core.Json;

namespace Zarn.Online.Notifications;

/// <summary>The envelope in which most of the league's notices put their content.</summary>
public sealed record PlayerNotification<T> where T : class
{
    /// <summary>The notice's type, such as "TiersBanked".</summary>
    public string NotificationType { get; init; } = "";

    /// <summary>The space that the notice is about. Those of other spaces aren't for this game.</summary>
    public Guid SpaceId { get; init; }

    /// <summary>The application that has sent it.</summary>
    public Guid SourceApplicationId { get; init; }

    public DateTime DatePosted { get; init; }

    public T? Content { get; init; }
}

/// <summary>Reads notices.</summary>
public static class PlayerNotification
{
    /// <summary>The content of a notice; null when it can't be read.</summary>
    public static T? Read<T>(string content) where T : class => ReadEnvelope<T>(content)?.Content;

    /// <summary>A notice with all that stands around its content; null when it can't be read.</summary>
    public static PlayerNotification<T>? ReadEnvelope<T>(string content) where T : class
    {
        try
        {
            return JsonHelper.ParseJson<PlayerNotification<T>>(content);
        }
        catch (JsonException failure)
        {
            Logger.WarningAll(LogCategory.NotificationService, "A notice can't be read as {0}: {1}", typeof(T).Name, failure.Message);
            return null;
        }
    }
}

using System.Text.Json;
using Zarn.Core;
using Zarn.Core.Json;

namespace Zarn.Online.Notifications;

/// <summary>Reads the envelope in which most of the league's notices put their content.</summary>
public static class PlayerNotification
{
    /// <summary>The content of a notice; null when it can't be read.</summary>
    public static T? Read<T>(string content) where T : class
    {
        try
        {
            return JsonHelper.ParseJson<Envelope<T>>(content)?.Content;
        }
        catch (JsonException failure)
        {
            Logger.WarningAll(LogCategory.NotificationService, "A notice can't be read as {0}: {1}", typeof(T).Name, failure.Message);
            return null;
        }
    }

    private sealed record Envelope<T>
    {
        public T? Content { get; init; }
    }
}

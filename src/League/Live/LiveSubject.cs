using System.Text.RegularExpressions;

namespace Zarn.League.Live;

/// <summary>Something a client can listen to, such as the plays of an event. Read from the name that the client sends.</summary>
internal sealed partial record LiveSubject(LiveTopicKind Kind, Guid Id)
{
    /// <summary>Null when the text names no subject.</summary>
    public static LiveSubject? Read(string text)
    {
        Match match = Form().Match(text);
        if (!match.Success || !Guid.TryParse(match.Groups["space"].ValueSpan, out Guid space) || space != Wire.Space
            || !Guid.TryParse(match.Groups["id"].ValueSpan, out Guid id))
            return null;
        return (match.Groups["version"].Value, match.Groups["topic"].Value) switch
        {
            ("1", "events.plays") => new LiveSubject(LiveTopicKind.Plays, id),
            ("2", "deck.score") => new LiveSubject(LiveTopicKind.Deck, id),
            ("1", "notifications.claims") => new LiveSubject(LiveTopicKind.Claims, id),
            ("1", "notifications") => new LiveSubject(LiveTopicKind.Notifications, id),
            _ => null,
        };
    }

    /// <summary>Whether only the player it is about may listen to it.</summary>
    public bool IsPrivate => Kind is LiveTopicKind.Claims or LiveTopicKind.Notifications;

    [GeneratedRegex(@"^/v(?<version>\d)\.\w+\.(?<space>[\w-]+)\.zarn\.(?<topic>[a-z.]+)/(?<id>[\w-]+)$")]
    private static partial Regex Form();
}

internal enum LiveTopicKind
{
    /// <summary>The plays of an event's games.</summary>
    Plays,

    /// <summary>A line-up's score.</summary>
    Deck,

    /// <summary>There is something to claim.</summary>
    Claims,

    /// <summary>Nothing is sent here yet.</summary>
    Notifications,
}

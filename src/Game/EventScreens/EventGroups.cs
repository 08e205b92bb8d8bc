using Zarn.Events;

namespace Zarn.EventScreens;

/// <summary>Where the player finds a contest.</summary>
public enum EventPanelLocation
{
    /// <summary>One can still register.</summary>
    Upcoming,

    /// <summary>The line-up waits for kick-off.</summary>
    MyEventsRegistered,

    /// <summary>It plays.</summary>
    MyEventsLive,

    /// <summary>It has played.</summary>
    Past,
}

/// <summary>Events of one group are the same contest at different difficulties. A manager takes part in one of them.</summary>
internal static class EventGroups
{
    /// <summary>The events that stand for their contests at a place: the one with the line-up, otherwise the first.</summary>
    public static IEnumerable<ZarnEvent> At(this IReadOnlyList<ZarnEvent> events, params IReadOnlyList<EventPanelLocation> locations) => events
        .Where(static one => one.GroupId is not null)
        .GroupBy(static one => one.GroupId)
        .Select(static group => group.LastOrDefault(HasLineup) ?? group.First())
        .Where(one => GetLocation(one) is { } location && locations.Contains(location));

    /// <summary>All difficulties of the contest, the easiest first; the event alone when it has no others.</summary>
    public static IReadOnlyList<ZarnEvent> GetGroup(this IReadOnlyList<ZarnEvent> events, ZarnEvent zarnEvent) =>
        zarnEvent.GroupId is { } group ? [.. events.Where(one => one.GroupId == group).OrderBy(static one => one.Type)] : [events.FirstOrDefault(zarnEvent.Equals) ?? zarnEvent];

    /// <summary>Whether the player takes part.</summary>
    public static bool HasLineup(this ZarnEvent zarnEvent) => zarnEvent.Lineup is { ActiveSlots.Count: > 0 };

    private static EventPanelLocation? GetLocation(ZarnEvent zarnEvent) => zarnEvent.EventStatus switch
    {
        EventStatus.Upcoming => zarnEvent.HasLineup() ? EventPanelLocation.MyEventsRegistered : EventPanelLocation.Upcoming,
        EventStatus.Live when zarnEvent.HasLineup() => EventPanelLocation.MyEventsLive,
        EventStatus.Past when zarnEvent.HasLineup() => EventPanelLocation.Past,
        // What others play, or have played, is none of the player's business.
        _ => null,
    };
}

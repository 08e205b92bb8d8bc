using Zarn.Events;

namespace Zarn.EventScreens;

/// <summary>The list in which the player finds a contest.</summary>
public enum EventPanelLocation
{
    /// <summary>The player can still register.</summary>
    Upcoming,

    /// <summary>The player has a line-up, and the games haven't begun.</summary>
    MyEventsRegistered,

    /// <summary>The player's line-up is playing.</summary>
    MyEventsLive,

    /// <summary>The player's line-up has played.</summary>
    Past,
}

/// <summary>
/// Groups events into contests. The events of a contest differ only in difficulty. A manager takes part in one of them, unless another device has
/// registered him for a second one.
/// </summary>
internal static class EventGroups
{
    /// <summary>The events in these lists: of each contest those with a line-up of the player, otherwise the first.</summary>
    public static IEnumerable<ZarnEvent> At(this IReadOnlyList<ZarnEvent> events, params IReadOnlyList<EventPanelLocation> locations) => events
        .Where(static one => one.GroupId is not null)
        .GroupBy(static one => one.GroupId)
        .SelectMany(static group => group.Where(HasLineup).DefaultIfEmpty(group.First()))
        .Where(one => GetLocation(one) is { } location && locations.Contains(location));

    /// <summary>All difficulties of the event's contest, the easiest first; only the event itself when it has no others.</summary>
    public static IReadOnlyList<ZarnEvent> GetGroup(this IReadOnlyList<ZarnEvent> events, ZarnEvent zarnEvent) =>
        zarnEvent.GroupId is { } group ? [.. events.Where(one => one.GroupId == group).OrderBy(static one => one.Type)] : [events.FirstOrDefault(zarnEvent.Equals) ?? zarnEvent];

    /// <summary>Whether the player takes part.</summary>
    public static bool HasLineup(this ZarnEvent zarnEvent) => zarnEvent.Lineup is { ActiveSlots.Count: > 0 };

    private static EventPanelLocation? GetLocation(ZarnEvent zarnEvent) => zarnEvent.EventStatus switch
    {
        EventStatus.Upcoming => zarnEvent.HasLineup() ? EventPanelLocation.MyEventsRegistered : EventPanelLocation.Upcoming,
        EventStatus.Live when zarnEvent.HasLineup() => EventPanelLocation.MyEventsLive,
        EventStatus.Past when zarnEvent.HasLineup() => EventPanelLocation.Past,
        // Events that run or are over without the player are in no list.
        _ => null,
    };
}

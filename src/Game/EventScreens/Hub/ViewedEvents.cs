using Zarn.Events;
using Zarn.Events.Claims;
using Zarn.UI.Tabs;

namespace Zarn.EventScreens.Hub;

/// <summary>
/// Marks the tab of a list that holds an event which the player hasn't seen there, such as one that has just ended. The tab of past events also
/// stays marked while there are rewards to take.
/// </summary>
internal sealed class ViewedEvents : Behaviour
{
    private static readonly (ViewedEventsHandler Seen, EventPanelLocation[] Places)[] _views =
    [
        (new("ViewedUpcomingEvents"), [EventPanelLocation.Upcoming]),
        (new("ViewedMyEventsEvents"), [EventPanelLocation.MyEventsLive, EventPanelLocation.MyEventsRegistered]),
        (new("ViewedPastEvents"), [EventPanelLocation.Past]),
    ];

    private readonly SegmentedTabs _tabs;
    private readonly IWaitingClaims _claims;

    public ViewedEvents(IEventManager events, IWaitingClaims claims, SegmentedTabs tabs)
    {
        (_tabs, _claims) = (tabs, claims);
        tabs.Chosen += _ => Mark(events.AvailableEvents.Value);
        Follow(events.AvailableEvents, Mark);
        Follow(claims.PlayerClaims, _ => Mark(events.AvailableEvents.Value));
    }

    private bool HasRewards => _claims.PlayerClaims.Value.Any(static claim => claim is { State: ClaimState.Pending, Event: not null });

    private void Mark(IReadOnlyList<ZarnEvent> events)
    {
        // An empty list would be stored as seen, and later all events would look new.
        if (events.Count == 0)
            return;
        for (int view = 0; view < _views.Length; view++)
        {
            (ViewedEventsHandler seen, EventPanelLocation[] places) = _views[view];
            Guid[] shown = [.. events.At(places).Select(static one => one.Id)];
            bool isCurrent = view == _tabs.Current;
            if (isCurrent)
                seen.SaveViewedEventsLocally(shown);
            ((SegmentedTab)_tabs.SubMenuButtons[view]).HasNews = !isCurrent && (shown.Except(seen.GetViewedEventsFromLocalSave()).Any() || (view == (int)EventViewMode.Past && HasRewards));
        }
    }
}

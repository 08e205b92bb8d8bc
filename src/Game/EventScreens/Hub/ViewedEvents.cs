using Zarn.Events;
using Zarn.Events.Claims;
using Zarn.UI.Tabs;

namespace Zarn.EventScreens.Hub;

/// <summary>
/// Marks the tab of a list that holds an event which the player hasn't seen there, such as one that has just ended. A tab also stays marked while
/// there is something to take: the pack for a first step, or rewards of past events.
/// </summary>
internal sealed class ViewedEvents : Behaviour
{
    private static readonly (ViewedEventsHandler Seen, Milestone Milestone, EventPanelLocation[] Places)[] _views =
    [
        (new("ViewedUpcomingEvents"), Milestone.FirstLineupRegistered, [EventPanelLocation.Upcoming]),
        (new("ViewedMyEventsEvents"), Milestone.FirstLiveEventCompleted, [EventPanelLocation.MyEventsLive, EventPanelLocation.MyEventsRegistered]),
        (new("ViewedPastEvents"), Milestone.FirstLiveEventCompleted, [EventPanelLocation.Past]),
    ];

    private readonly EventScreenServices _services;
    private readonly SegmentedTabs _tabs;

    public ViewedEvents(EventScreenServices services, SegmentedTabs tabs)
    {
        (_services, _tabs) = (services, tabs);
        tabs.Chosen += _ => Mark();
        ILive<object>[] sources = [services.Events.AvailableEvents, services.Claims.PlayerClaims, services.FirstSteps, services.Store.Tokens, services.Store.OnTheirWay];
        foreach (ILive<object> source in sources)
            Follow(source, _ => Mark());
    }

    private bool HasRewards => _services.Claims.PlayerClaims.Value.Any(static claim => claim is { State: ClaimState.Pending, Event: not null });

    private void Mark()
    {
        IReadOnlyList<ZarnEvent> events = _services.Events.AvailableEvents.Value;
        // An empty list would be stored as seen, and later all events would look new.
        if (events.Count == 0)
            return;
        for (int view = 0; view < _views.Length; view++)
        {
            (ViewedEventsHandler seen, Milestone milestone, EventPanelLocation[] places) = _views[view];
            Guid[] shown = [.. events.At(places).Select(static one => one.Id)];
            bool isCurrent = view == _tabs.Current;
            if (isCurrent)
                seen.SaveViewedEventsLocally(shown);
            bool isToTake = milestone.IsToTake(_services) || (view == (int)EventViewMode.Past && HasRewards);
            ((SegmentedTab)_tabs.SubMenuButtons[view]).HasNews = !isCurrent && (isToTake || shown.Except(seen.GetViewedEventsFromLocalSave()).Any());
        }
    }
}

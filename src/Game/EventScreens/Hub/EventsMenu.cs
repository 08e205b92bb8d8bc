using Zarn.Events;
using Zarn.EventScreens.Details;
using Zarn.EventScreens.Panels;
using Zarn.Online.Parameters;
using Zarn.Online.Tracking;
using Zarn.SceneLoading;
using Zarn.SportsData.Schedules;
using Zarn.UI.Lineups;
using Zarn.UI.Overlays;
using Zarn.UI.Sounds;
using Zarn.UI.Tabs;

namespace Zarn.EventScreens.Hub;

/// <summary>The lists of the events tab.</summary>
public enum EventViewMode
{
    Upcoming = 0,

    /// <summary>The events in which the player has a line-up: live ones, and those that haven't begun.</summary>
    Live = 1,
    Past = 2,
}

/// <summary>Finds the list in which an event stands.</summary>
public static class EventViewModeUtils
{
    /// <summary>The list for an event in which the player has a line-up, by its status. For ways that lead to an event in the lists.</summary>
    public static EventViewMode GetEventViewMode(this ZarnEvent zarnEvent) => zarnEvent.EventStatus switch
    {
        EventStatus.Past => EventViewMode.Past,
        EventStatus.Live => EventViewMode.Live,
        _ => EventViewMode.Upcoming,
    };
}

/// <summary>The events tab of the main menu, with three lists: upcoming events, the player's own, and past ones.</summary>
public sealed class EventsMenu : Element
{
    private const string AnalyticsName = "Events";
    private const float TabsHeight = 96;

    private static bool _isFirstTimeOnEventsScreen = true;

    private readonly EventScreenServices _services;
    private readonly SegmentedTabs _tabs = new(Texts.Events_Upcoming, Texts.Events_MyEvents, Texts.Events_Past);
    private readonly PanelStrip _views;

    static EventsMenu() => Statics.OnReset(static () => _isFirstTimeOnEventsScreen = true);

    public EventsMenu(EventScreenServices services, EventViewMode first = EventViewMode.Upcoming)
    {
        _services = services;
        _tabs.OnSwapToMenu((int)first);
        _views = new PanelStrip(_tabs.Current, MakeView)
        {
            Place = Place.Fill(0, TabsHeight, 0, 0),
            Next = side => services.Switches.GetFeatureSwitch(FeatureSwitch.NavigationSwipe) ? _tabs.Next(side) : null,
            Drawn = _tabs.Choose,
        };
        _tabs.Chosen += view =>
        {
            _views.Show(view);
            TrackingEvents.SendSubMenuOpenedEvent(AnalyticsName, $"{(EventViewMode)view}");
        };
        Children = [_tabs, _views];
        Add(new ViewedEvents(services, _tabs));
        Follow(services.Events.AvailableEvents, NoteFinished);
        TrackingEvents.SendSubMenuOpenedEvent(AnalyticsName, $"{first}");
    }

    /// <summary>The list that is open.</summary>
    public EventViewMode ViewMode => (EventViewMode)_tabs.Current;

    /// <summary>The week whose past events are shown; null when another list is open.</summary>
    public WeekInfosBase? SelectedWeek => (_views.CurrentPanel as PastEventView)?.Week;

    /// <summary>
    /// The list to open first: the player's own events after watching a game, or at the first start if one of them is live; else the upcoming
    /// ones.
    /// </summary>
    public static EventViewMode GetFirstView(Scenes previous, IEventManager events)
    {
        bool isFirstTime = _isFirstTimeOnEventsScreen;
        _isFirstTimeOnEventsScreen = false;
        return previous == Scenes.GameCenterScene || (isFirstTime && events.GetRegisteredLiveEvents().Count > 0) ? EventViewMode.Live : EventViewMode.Upcoming;
    }

    /// <summary>Opens one of the lists.</summary>
    public void ShowPage(EventViewMode page) => _tabs.Choose((int)page);

    /// <summary>Opens the player's past events of a week.</summary>
    public void ShowPage(WeekInfosBase page)
    {
        ShowPage(EventViewMode.Past);
        (_views.CurrentPanel as PastEventView)?.SetWeekToView(page);
    }

    private Element MakeView(int view) => (EventViewMode)view switch
    {
        EventViewMode.Live => new MyEventsView(_services, Open, ToUpcoming),
        EventViewMode.Past => new PastEventView(_services, ToUpcoming),
        _ => new UpcomingEventView(_services, Open),
    };

    /// <summary>Forgets whether the closing jingle of finished events was heard, because it won't play again.</summary>
    private static void NoteFinished(IReadOnlyList<ZarnEvent> events)
    {
        foreach (ZarnEvent one in events.At(EventPanelLocation.Past))
            OutroMusic.Forget(one.Id);
    }

    private void ToUpcoming() => ShowPage(EventViewMode.Upcoming);

    /// <summary>Opens an event. Its panel may be out of date, so the event's present state decides what is opened.</summary>
    private void Open(ZarnEvent zarnEvent)
    {
        if (zarnEvent.IsEventStarted() && zarnEvent.HasLineup())
            _services.Destinations.WatchGame(zarnEvent);
        else if (zarnEvent.IsEventStarted())
            ErrorPopup.Refuse(Texts.Register_Popup_Failed_EventStarted);
        else if (!zarnEvent.IsEventRegistrationAvailable())
            ErrorPopup.Refuse(Texts.Register_Popup_Failed_EventUnavailable);
        else
            Pages.Open(new EventDetails(zarnEvent, _services) { LineupSaved = LeaveRegistration });
    }

    /// <summary>After saving a line-up, shows the list of upcoming events if there are more to register for.</summary>
    private void LeaveRegistration(ZarnEvent zarnEvent, bool isNew)
    {
        bool isMore = _services.Events.AvailableEvents.Value.At(EventPanelLocation.Upcoming).Any();
        if (isMore)
            _services.Destinations.GoToUpcomingEvents();
        else
            _services.Destinations.GoToMyEvents();
        if (isNew)
            TellSaved(zarnEvent);
    }

    /// <summary>Shows the line-up on its toast. The registration has already made the sound.</summary>
    internal static void TellSaved(ZarnEvent zarnEvent) => new Toast(Texts.Registration_Saved, zarnEvent.DifficultyText().Before(zarnEvent.NameText()))
    {
        Scene = new SavedLineupScene([.. zarnEvent.GetField().Select(slot => zarnEvent.GetFace(slot.CardValue!))]),
        Signal = null,
    }.Show();
}

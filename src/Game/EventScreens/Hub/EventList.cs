using Zarn.Events;
using Zarn.EventScreens.Panels;
using Zarn.SportsData.Schedules;
using Zarn.UI.Behaviours;

namespace Zarn.EventScreens.Hub;

/// <summary>
/// A list of events under a headline. It shows the known events at once, and loads them anew whenever it becomes visible, unless that was
/// just done.
/// </summary>
internal sealed class EventList : Element
{
    private const float SpaceBelow = 56;

    private readonly IEventManager _source;
    private readonly Func<IReadOnlyList<ZarnEvent>, bool> _show;
    private readonly EventHeadline _headline;
    private readonly ScrollView _view;
    private readonly Fetched<List<ZarnEvent>> _events;

    /// <param name="events">Loads the events.</param>
    /// <param name="show">Shows the events that belong in this list. False when there are none.</param>
    /// <param name="headline">The headline over the list.</param>
    /// <param name="rows">The elements of the list, from top to bottom.</param>
    /// <param name="nothing">Shown when the list is empty.</param>
    /// <param name="weeks">The weeks to load; empty for this week and the next.</param>
    public EventList(
        IEventManager events, Func<IReadOnlyList<ZarnEvent>, bool> show, EventHeadline headline, ElementList rows, EmptyState nothing, params IReadOnlyCollection<WeekInfos> weeks)
    {
        (_source, _show, _headline) = (events, show, headline);
        _view = new ScrollView
        {
            Place = Place.Fill(),
            Content = new Column { Place = Place.Top(), Padding = new Insets(ListRow.SideMargin, 0, ListRow.SideMargin, SpaceBelow), Gap = 24, Children = rows },
        };
        _events = new Fetched<List<ZarnEvent>>(
            stop => weeks.Count == 0 ? events.FetchCurrentWeeks(stop) : events.Fetch(weeks, stop),
            _ => Show(events.AvailableEvents.Value))
        {
            IsNew = () => weeks.Count == 0 && events.AreCurrentWeeksNew,
            // The list keeps its width in a wide window, and stands in the middle.
            Content = new Element { Place = Place.FillCentre(Stage.UsualCanvas.X), Children = [_view, new ListEnd()] },
            Nothing = nothing,
        };
        _view.Add(new PullToRefresh(_events.Refresh));
        Place = Place.Fill();
        Children = [headline, _events];
        ShowHeadline(false);
        Follow(events.AvailableEvents, ShowKnown);
    }

    /// <summary>Whether the list's events were loaded before, so that an empty list is really empty.</summary>
    public Func<IReadOnlyList<ZarnEvent>, bool> IsKnown { get; init; } = static events => events.Count > 0;

    /// <summary>Whether the headline stays over an empty list, because it leads to other lists.</summary>
    public bool KeepsHeadline
    {
        private get;
        init
        {
            field = value;
            ShowHeadline(value);
        }
    }

    /// <summary>Chooses the events again, because something other than the events has changed.</summary>
    public void ShowAnew() => ShowKnown(_source.AvailableEvents.Value);

    private bool Show(IReadOnlyList<ZarnEvent> events)
    {
        bool isAny = false;
        _view.KeepReading(_view.FindAll<HubPanel>().ToArray(), () => isAny = _show(events));
        ShowHeadline(isAny || KeepsHeadline);
        return isAny;
    }

    private void ShowHeadline(bool isShown)
    {
        _headline.Active = isShown;
        _events.Place = Place.Fill(0, isShown ? EventHeadline.LineHeight : 0, 0, 0);
    }

    private void ShowKnown(IReadOnlyList<ZarnEvent> events)
    {
        bool isAny = Show(events);
        if (isAny || IsKnown(events))
            _events.ShowKnown(isAny);
    }
}

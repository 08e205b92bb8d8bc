using Zarn.Events;
using Zarn.EventScreens.Panels;
using Zarn.SportsData.Schedules;
using Zarn.UI.Behaviours;

namespace Zarn.EventScreens.Hub;

/// <summary>Events under a headline. What is known is there at once; whenever the list comes into sight, it asks for what is new, unless somebody has just done so.</summary>
internal sealed class EventList : Element
{
    private const float SpaceBelow = 56;

    private readonly IEventManager _source;
    private readonly Func<IReadOnlyList<ZarnEvent>, bool> _show;
    private readonly EventHeadline _headline;
    private readonly ScrollView _view;
    private readonly Fetched<List<ZarnEvent>> _events;

    /// <param name="events">All events.</param>
    /// <param name="show">Shows those that belong here, and says whether there are any.</param>
    /// <param name="headline">What stands over the list.</param>
    /// <param name="rows">The list, from top to bottom.</param>
    /// <param name="nothing">Stands there when there is none.</param>
    /// <param name="weeks">Whose events are asked for; none for this week and the next.</param>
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
            // In a wide window the list keeps its width and stands in the middle.
            Content = new Element { Place = Place.FillCentre(Stage.UsualCanvas.X), Children = [_view, new ListEnd()] },
            Nothing = nothing,
        };
        _view.Add(new PullToRefresh(_events.Refresh));
        Place = Place.Fill();
        Children = [headline, _events];
        ShowHeadline(false);
        Follow(events.AvailableEvents, ShowKnown);
    }

    /// <summary>Whether the events of this list were fetched before, so that none means none.</summary>
    public Func<IReadOnlyList<ZarnEvent>, bool> IsKnown { get; init; } = static events => events.Count > 0;

    /// <summary>Whether the headline stays when there is nothing, because it leads to other lists.</summary>
    public bool KeepsHeadline
    {
        private get;
        init
        {
            field = value;
            ShowHeadline(value);
        }
    }

    /// <summary>Something else has changed which events belong here.</summary>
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

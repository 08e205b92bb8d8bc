/*
 * Fetches events by week and lists those available, grouped by week, with an EventSection for the
 * details of each opened one. Both fetch buttons go through Fetch into _fetched, while the list is
 * read from Events.AvailableEvents on each pass. The chosen week and the sections persist in
 * fields between passes.
 */
using Zarn.DevTools.Host;
using Zarn.DevTools.Menu;
using Zarn.DevTools.Windows.Online.Events;
using Zarn.Events;
using Zarn.SportsData.Schedules;

namespace Zarn.DevTools.Windows.Online;

/// <summary>All events that have been fetched, with all their data.</summary>
internal sealed class ImGuiEvent : ImGuiBaseDebugWindow
{
    private readonly Answer<List<ZarnEvent>> _fetched = new();
    private readonly Answer<Nothing> _redeemed = new();
    /// <summary>
    /// The same two fields go to each section, so they are shared across events.
    /// </summary>
    private readonly ProfileIdsField _lineupOwners = new(), _scoreOwners = new();
    /// <summary>
    /// One section per event Id, made when its header is first open and then kept, so that its
    /// state outlasts a pass.
    /// </summary>
    private readonly Dictionary<Guid, EventSection> _sections = [];
    private Season _selectedSeason = Season.REG;
    private int _selectedWeek = 1, _selectedYear = 2024;

    private static EventManager Events => World.Events.Events;

    private static SportManager Sport => World.Sports.Season;

    public override string GetDebugName() => "Events";

    public override void RenderMenu() => AddToMenu(base.RenderMenu);

    /// <summary>Adds an entry to the menu that all windows about events share.</summary>
    internal static void AddToMenu(Action renderEntry)
    {
        using Scope menu = Gui.Menu("Event");
        if (menu.IsOpen)
            renderEntry();
    }

    protected override void ShowDebugUI()
    {
        DateTime now = World.Basics.Clock.UtcNow;
        if (Gui.Button("Redeem events"))
            _redeemed.Take(Nothing.Of(Events.RedeemEvents()));
        _redeemed.Show();
        // Asks for the weeks before now plus the next one; when there is no next week, an empty
        // array adds nothing to the list.
        if (Gui.Button("Fetch"))
            Fetch([.. Sport.GetWeekInfosBefore(now), .. Sport.GetWeekInfosNext(now) is { } next ? [next] : Array.Empty<WeekInfos>()]);
        _fetched.Show();
        if (Gui.Header("Week Infos"))
        {
            Gui.Text($"Current Week: {Sport.GetWeekInfosCurrent(now)}");
            Gui.Text($"Next Week: {Sport.GetWeekInfosNext(now)}");
        }
        if (Gui.Header("Week Fetcher"))
            WeekFetcher();
        if (Gui.Header("Events"))
            using (Gui.Indent())
                DisplayEventsInWeeks();
    }

    private void Fetch(IReadOnlyCollection<WeekInfos> weeks) => _fetched.Take(Events.Fetch(weeks, CancellationToken.None));

    private void WeekFetcher()
    {
        Gui.Text("WeekInfos:");
        Gui.Separator();
        Gui.Field("Week", ref _selectedWeek);
        Gui.Field("Year", ref _selectedYear);
        Gui.Choice("Season", ref _selectedSeason);
        if (Gui.Button("Fetch Week"))
            Fetch([new WeekInfos { Week = _selectedWeek, Season = _selectedSeason, SeasonYear = _selectedYear }]);
        // Only a result with zero events gives the text. Without a result, or with events, an
        // empty text is drawn.
        Gui.Text(_fetched.Result is { Count: 0 } ? "No events for this week." : "", Gui.Red);
    }

    private void DisplayEventsInWeeks()
    {
        // The count is part of the label but not of the identity after ###, so a header stays open
        // when a fetch takes its week from 3 to 5 events.
        foreach (IGrouping<EventWeekData, ZarnEvent> week in Events.AvailableEvents.Value.GroupBy(static one => one.Week))
            if (Gui.Header($"{week.Key} - {week.Count()} events###{week.Key}"))
                using (Gui.Indent())
                    foreach (ZarnEvent one in week)
                        DisplayEvent(one);
    }

    private void DisplayEvent(ZarnEvent zarnEvent)
    {
        using Scope id = Gui.Id($"{zarnEvent.Id}");
        // The identity is "event" inside the scope of the event's Id, so a changed name or type
        // doesn't close the header.
        if (!Gui.Header($"{zarnEvent.GetEventName()} ({zarnEvent.Type}) ###event"))
            return;
        if (!_sections.TryGetValue(zarnEvent.Id, out EventSection? section))
            _sections.Add(zarnEvent.Id, section = new EventSection(_lineupOwners, _scoreOwners));
        using (Gui.Indent())
            section.Show(World, zarnEvent);
    }
}

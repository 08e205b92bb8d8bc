/*
 * Sorts the player's events into live and registered ones, and fills the panels, banners and
 * headline to match. The work is done by Show, which the EventList calls with the known events and
 * whose result decides between the list and the empty state. A change of the watched event runs it
 * again through the list. Changes of tokens or first steps refresh just the milestone banners and
 * the lesson, since they don't alter which events belong here.
 */
using Material.Icons;
using Zarn.Events;
using Zarn.EventScreens.Panels;

namespace Zarn.EventScreens.Hub;

/// <summary>The list of events in which the player has a line-up: live ones first, then those that haven't begun.</summary>
internal sealed class MyEventsView : Element
{
    private readonly EventScreenServices _services;
    private readonly LocalizedText _state = new(TextStyle.Body, Palette.TextDiamond2);
    private readonly BigNumber _count = new(default);
    private readonly Column _playing;
    private readonly NextKickoff _kickoff;
    private readonly EventHeadline _headline;
    private readonly HubPanels<LiveEventPanel> _live;
    private readonly HubPanels<UpcomingEventPanel> _registered;
    private readonly RosterBanner _banner;
    /// <summary>
    /// The first stands in the filled list, the second in the empty state. Both are refreshed
    /// together, so either is right when the list fills or empties.
    /// </summary>
    private readonly MilestoneBanner _milestone, _milestoneAlone;
    private readonly Offered _lesson;
    private readonly LocalizedText _registeredCount = new(TextStyle.Small, Palette.TextDiamond3);
    private readonly Column _aboveRegistered;

    /// <param name="services">What the event screens need.</param>
    /// <param name="opened">Opens an event that hasn't begun. A live one leads to its game instead.</param>
    /// <param name="upcoming">Opens the list of upcoming events.</param>
    public MyEventsView(EventScreenServices services, Action<ZarnEvent> opened, Action upcoming)
    {
        _services = services;
        _banner = new RosterBanner(services.Destinations);
        _playing = new Column { Gap = 32, Across = Align.Start, Children = [_state, _count] };
        _kickoff = new NextKickoff(services.Kickoffs);
        _headline = new EventHeadline(new Column { Grow = 1, Children = [_playing, _kickoff] });
        _milestone = new MilestoneBanner(services, Milestone.FirstLiveEventCompleted);
        // Above a running game alone it would only lead away from that.
        _lesson = new Offered(() => _registered!.Panels.Count > 0 ? services.FindLiveLesson() : null);
        _milestoneAlone = new MilestoneBanner(services, Milestone.FirstLiveEventCompleted);
        EmptyState nothing = new(MaterialIconKind.Cards, Texts.EventIncentive_MyEvents_Register_Title, new Button(Texts.Events_SeeUpcoming, size: ButtonSize.Small) { Press = upcoming })
        {
            Detail = Texts.EventIncentive_MyEvents_Register_SubTitle,
        };
        // After the first event this list is often empty, but the player has a pack to take.
        nothing.Children.Add(new OffersAtFoot { Children = [_milestoneAlone] });
        _live = new HubPanels<LiveEventPanel>(one => new LiveEventPanel(one, services));
        _registered = new HubPanels<UpcomingEventPanel>(one => new UpcomingEventPanel(one, services, opened));
        SectionHeader registeredTitle = new(Texts.Events_Registered, _registeredCount, TextStyle.Lead) { Padding = new Insets(0, 26, 0, 4) };
        _aboveRegistered = new Column { Gap = 24, Children = [registeredTitle, _banner] };
        // The list may call Show as soon as it is made, so all elements that Show uses must exist
        // before this line.
        EventList list = new(services.Events, Show, _headline, [_milestone, _lesson, _live, _aboveRegistered, _registered], nothing);
        Children = [list];
        Follow(services.Watched, _ => list.ShowAnew());
        // The other statuses are passed on as Void, so this banner reports nothing but an
        // overflow.
        Follow(services.Roster.Status, status => _banner.Show(status == RosterStatus.Overflow ? status : RosterStatus.Void));
        Follow(services.Store.Tokens, _ => ShowMilestone());
        Follow(services.FirstSteps, _ => ShowMilestone());
    }

    private bool Show(IReadOnlyList<ZarnEvent> events)
    {
        // The event that the player has just watched stays in this list until they have seen its result.
        ZarnEvent[] live =
        [
            .. events.At(EventPanelLocation.Past).Where(one => one.Id == _services.Watched.Value),
            .. events.At(EventPanelLocation.MyEventsLive).OrderBy(static one => one.LiveSchedule?.GameTimeUTC),
        ];
        // Null sorts first, so an event without a next game comes before those with a kick-off
        // time.
        ZarnEvent[] registered = [.. events.At(EventPanelLocation.MyEventsRegistered).OrderBy(static one => one.GetNextGameSchedule()?.GameTimeUTC)];
        _live.Show(live);
        _registered.Show(registered);
        // Must follow the filling of the registered panels, because the lesson is offered by their
        // number.
        ShowMilestone();
        // This hides the roster banner along with the title, as both stand in this column.
        _aboveRegistered.Active = registered.Length > 0;
        _registeredCount.TextData = Texts.Events_Count(registered.Length);
        // False makes the list hide the headline, so its texts needn't be updated.
        if (live.Length + registered.Length == 0)
            return false;
        ShowHeadline(live, registered);
        return true;
    }

    private void ShowMilestone()
    {
        _milestone.Refresh();
        _milestoneAlone.Refresh();
        _lesson.Refresh();
    }

    /// <summary>
    /// Show calls this with at least one event, so when nothing is live, there is a registered one
    /// for the countdown.
    /// </summary>
    private void ShowHeadline(ZarnEvent[] live, ZarnEvent[] registered)
    {
        bool plays = live.Length > 0;
        (_playing.Active, _kickoff.Active) = (plays, !plays);
        // The watched event may be over already, and is counted just when nothing else runs. With
        // one finished and two live events the headline says 2; with the finished one alone it
        // says 1, as just finished.
        int running = live.Count(static one => one.EventStatus != EventStatus.Past);
        _state.TextData = running == 0 ? Texts.Events_JustFinished : Texts.EventIncentive_MyEvents_Live_Title;
        _count.TextData = Texts.EventIncentive_MyEvents_Live_SubTitle(running == 0 ? live.Length : running);
        if (registered is [var next, ..])
            _kickoff.Show(next.GetNextGameSchedule()?.GameTimeUTC ?? DateTime.MinValue);
        // Without a known week, the lines at the right keep their last texts.
        if (_services.Weeks() is [var week, ..])
            _headline.Show(week.NameText(), week.DatesText());
    }
}

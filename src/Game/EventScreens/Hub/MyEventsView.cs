using Material.Icons;
using Zarn.Events;
using Zarn.EventScreens.Panels;

namespace Zarn.EventScreens.Hub;

/// <summary>The player's line-ups: those that play, and those that wait for their games.</summary>
internal sealed class MyEventsView : Element
{
    private readonly EventScreenServices _services;
    private readonly BigNumber _count = new(default);
    private readonly Column _playing;
    private readonly NextKickoff _kickoff;
    private readonly EventHeadline _headline;
    private readonly HubPanels<LiveEventPanel> _live;
    private readonly HubPanels<UpcomingEventPanel> _registered;
    private readonly RosterBanner _banner;
    private readonly MilestoneBanner _milestone, _milestoneAlone;
    private readonly Offered _lesson;
    private readonly LocalizedText _registeredCount = new(TextStyle.Small, Palette.TextDiamond3);
    private readonly SectionHeader _registeredTitle;

    /// <param name="services">Where things are known.</param>
    /// <param name="opened">Told which registered event was pressed; one that plays leads to its game.</param>
    /// <param name="upcoming">Leads to the events to register for.</param>
    public MyEventsView(EventScreenServices services, Action<ZarnEvent> opened, Action upcoming)
    {
        _services = services;
        _banner = new RosterBanner(services.Destinations);
        _playing = new Column { Gap = 32, Across = Align.Start, Children = [new LocalizedText(Texts.EventIncentive_MyEvents_Live_Title, TextStyle.Body, Palette.TextDiamond2), _count] };
        _kickoff = new NextKickoff(services.Kickoffs);
        _headline = new EventHeadline(new Column { Grow = 1, Children = [_playing, _kickoff] });
        _milestone = new MilestoneBanner(services, Milestone.FirstLiveEventCompleted);
        _lesson = new Offered(services.FindLiveLesson);
        _milestoneAlone = new MilestoneBanner(services, Milestone.FirstLiveEventCompleted);
        EmptyState nothing = new(MaterialIconKind.Cards, Texts.EventIncentive_MyEvents_Register_Title, new Button(Texts.Events_SeeUpcoming, size: ButtonSize.Small) { Press = upcoming })
        {
            Detail = Texts.EventIncentive_MyEvents_Register_SubTitle,
        };
        // After the first event there is often no other yet, but a pack to take.
        nothing.Children.Add(new OffersAtFoot { Children = [_milestoneAlone] });
        _live = new HubPanels<LiveEventPanel>(one => new LiveEventPanel(one, services));
        _registered = new HubPanels<UpcomingEventPanel>(one => new UpcomingEventPanel(one, services, opened));
        _registeredTitle = new SectionHeader(Texts.Events_Registered, _registeredCount, TextStyle.Lead) { Padding = new Insets(0, 26, 0, 4) };
        EventList list = new(services.Events, Show, _headline, [_milestone, _lesson, _live, _registeredTitle, _banner, _registered], nothing);
        Children = [list];
        Follow(services.Watched, _ => list.ShowAnew());
        Follow(services.Roster.Status, status => _banner.Show(status == RosterStatus.Overflow ? status : RosterStatus.Void));
        Follow(services.Store.Tokens, _ => ShowMilestone());
    }

    private bool Show(IReadOnlyList<ZarnEvent> events)
    {
        // What has just ended stays until the player has seen its result beside it.
        ZarnEvent[] live =
        [
            .. events.At(EventPanelLocation.Past).Where(one => one.Id == _services.Watched.Value),
            .. events.At(EventPanelLocation.MyEventsLive).OrderBy(static one => one.LiveSchedule?.GameTimeUTC),
        ];
        ZarnEvent[] registered = [.. events.At(EventPanelLocation.MyEventsRegistered).OrderBy(static one => one.GetNextGameSchedule()?.GameTimeUTC)];
        _live.Show(live);
        _registered.Show(registered);
        ShowMilestone();
        _registeredTitle.Active = registered.Length > 0;
        _registeredCount.TextData = Texts.Events_Count(registered.Length);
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

    private void ShowHeadline(ZarnEvent[] live, ZarnEvent[] registered)
    {
        bool plays = live.Length > 0;
        (_playing.Active, _kickoff.Active) = (plays, !plays);
        _count.TextData = Texts.EventIncentive_MyEvents_Live_SubTitle(live.Length);
        if (registered is [var next, ..])
            _kickoff.Show(next.GetNextGameSchedule()?.GameTimeUTC ?? DateTime.MinValue);
        if (_services.Weeks() is [var week, ..])
            _headline.Show(week.NameText(), week.DatesText());
    }
}

using Material.Icons;
using Zarn.Ads;
using Zarn.Events;
using Zarn.EventScreens.Panels;
using Zarn.SportsData.Schedules;

namespace Zarn.EventScreens.Hub;

/// <summary>The list of events for which the player can register, the next one first.</summary>
internal sealed class UpcomingEventView : Element
{
    private readonly EventScreenServices _services;
    private readonly NextKickoff _kickoff;
    private readonly EventHeadline _headline;
    private readonly RosterBanner _banner;
    private readonly MilestoneBanner _milestone, _milestoneAlone;
    private readonly Offered _lesson, _lessonAlone;
    private readonly HubPanels<UpcomingEventPanel> _panels;
    private readonly List<Element> _ads = [];
    private readonly EmptyState _nothing = new(MaterialIconKind.Stadium, Texts.EventIncentive_Available_Title) { Detail = Texts.EventIncentive_Available_SubTitle };
    private bool _isWeekMissed;

    public UpcomingEventView(EventScreenServices services, Action<ZarnEvent> opened)
    {
        _services = services;
        _banner = new RosterBanner(services.Destinations);
        _headline = new EventHeadline(_kickoff = new NextKickoff(services.Kickoffs));
        _milestone = new MilestoneBanner(services, Milestone.FirstLineupRegistered);
        _lesson = new Offered(services.FindLesson);
        // The same offers again for the empty list, because a player who has registered for the only event still has a pack to take.
        _milestoneAlone = new MilestoneBanner(services, Milestone.FirstLineupRegistered);
        _lessonAlone = new Offered(services.FindLesson);
        _nothing.Children.Add(new OffersAtFoot { Children = [_lessonAlone, _milestoneAlone] });
        _panels = new HubPanels<UpcomingEventPanel>(one => new UpcomingEventPanel(one, services, opened));
        Children =
        [
            new EventList(services.Events, Show, _headline, [_banner, _lesson, _milestone, _panels], _nothing),
        ];
        Follow(services.Roster.Status, ShowRoster);
        Follow(services.Store.Tokens, _ => ShowOffers());
        Follow(services.FirstSteps, _ => ShowOffers());
    }

    protected override void OnEnabled()
    {
        // Advertisements that were closed or never filled may be replaced at the next visit, but not while the list is open.
        _ads.RemoveAll(static ad => !ad.Exists);
        base.OnEnabled();
    }

    private bool Show(IReadOnlyList<ZarnEvent> events)
    {
        ZarnEvent[] open = [.. events.At(EventPanelLocation.Upcoming).OrderBy(static one => one.GetNextGameSchedule()?.GameTimeUTC)];
        _panels.Show(open);
        for (int i = 0; i < open.Length; i++)
            _panels.Panels[i].IsNext = i == 0;
        LockPanels();
        ShowOffers();
        ShowAds();
        if (open.Length == 0)
        {
            // In the playoffs the next events follow only after the last game of this round, because their teams aren't known before.
            bool isGameOn = events.Any(static one => one.EventStatus == EventStatus.Live);
            _nothing.Detail = isGameOn ? Texts.EventIncentive_Available_AfterGame : Texts.EventIncentive_Available_SubTitle;
            return false;
        }
        // Events with a line-up count too, so that the countdown still shows the first kick-off after the player has registered for it.
        _kickoff.Show(events.At(EventPanelLocation.Upcoming, EventPanelLocation.MyEventsRegistered).Min(static one => one.GetNextGameSchedule()?.GameTimeUTC) ?? DateTime.MinValue);
        IReadOnlyList<WeekInfos> weeks = _services.Weeks();
        if (weeks is [var week, ..])
            _headline.Show(week.NameText(), week.DatesText());
        else if (!_isWeekMissed)
            Logger.ErrorLocal(LogCategory.Events, "Current week is null");
        _isWeekMissed = weeks.Count == 0;
        return true;
    }

    private void ShowOffers()
    {
        _lesson.Refresh();
        _lessonAlone.Refresh();
        _milestone.Refresh();
        _milestoneAlone.Refresh();
    }

    /// <summary>Puts an advertisement after every few events, or after the last one if there are fewer. With no number set, one stands above all events.</summary>
    private void ShowAds()
    {
        if (_services.Ads is not { } ads)
            return;
        int eventsPerAd = Math.Max(0, ads.Config.UpcomingEventsPerAd), events = _panels.Panels.Count;
        int wanted = events == 0 ? 0 : eventsPerAd == 0 ? 1 : Math.Max(1, events / eventsPerAd);
        while (_ads.Count > wanted)
        {
            _ads[^1].Destroy();
            _ads.RemoveAt(_ads.Count - 1);
        }
        while (_ads.Count < wanted && ads.CreateBanner(AdPlacement.UpcomingEventsBanner) is { } ad)
        {
            _panels.Children.Add(ad);
            _ads.Add(ad);
        }
        int place = 0;
        foreach ((int number, Element ad) in _ads.Index())
        {
            if (ad.Exists)
                ad.Index = Math.Min((number + 1) * eventsPerAd, events) + place++;
        }
    }

    /// <summary>Shows the banner only when the collection is so full that the player can't register.</summary>
    private void ShowRoster(RosterStatus status)
    {
        _banner.Show(status == RosterStatus.Overflow ? status : RosterStatus.Void);
        LockPanels();
    }

    private void LockPanels()
    {
        foreach (UpcomingEventPanel panel in _panels.Panels)
            panel.Interactable = !_services.Roster.LockEvents;
    }
}

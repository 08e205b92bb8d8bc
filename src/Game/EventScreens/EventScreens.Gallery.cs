/*
 * Builds the pages of the events tab from made-up data so that they can be drawn as still pictures
 * and as short strips of motion. Builder methods fill an EventWeekend with events, line-ups and
 * special conditions, and Menu, Details and Registration turn its services into a page. The
 * entries of All and Strips pair a name with a function that makes such a page. Where a picture
 * needs a further state, its Then step acts on the staged page, for instance by picking cards or
 * searching. Events are found by title, so a picture may only name a title that its builder adds;
 * otherwise the lookup throws.
 */
using Material.Icons;
using Zarn.Ads;
using Zarn.Events;
using Zarn.EventScreens.Details;
using Zarn.EventScreens.Hub;
using Zarn.EventScreens.Registration;
using Zarn.Gallery;
using Zarn.Online.Errors;
using Zarn.Platform.Ads;
using Zarn.SportsData;
using Zarn.SportsData.Schedules;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.Store.Currencies;
using Zarn.UI.Avatars;
using Zarn.UI.Fields;
using Zarn.UI.Football;
using Zarn.UI.Lineups;
using Zarn.UI.Overlays;

namespace Zarn.EventScreens;

/// <summary>Pictures of the events tab and all pages that open from it.</summary>
internal sealed class EventScreenPictures : IPictures
{
    /// <summary>
    /// The size of the pictures whose names end in "-wide"; the others leave Size unset.
    /// </summary>
    private static readonly System.Numerics.Vector2 _wide = new(1440, 1920);

    /// <summary>
    /// Each read builds the list anew, but a page and its weekend are made only when a picture's
    /// function runs, so what one picture does to its weekend doesn't reach another. "registration"
    /// and "registration-new" open the same page and differ in the four cards that the former picks
    /// in its Then step. Both prize pages take their event from Weekend() and their services from a
    /// second EventWeekend without events.
    /// </summary>
    public IEnumerable<Picture> All =>
    [
        new("events-upcoming", () => Menu(Weekend(), EventViewMode.Upcoming)) { AlsoLight = true },
        new("events-upcoming-wide", () => Menu(Weekend(), EventViewMode.Upcoming)) { Size = _wide },
        new("events-upcoming-ad", () => Menu(WithAds(), EventViewMode.Upcoming)),
        new("events-upcoming-after-game", () => Menu(GameOn(), EventViewMode.Upcoming)),
        new("events-upcoming-last-call", () => Menu(LastCall(), EventViewMode.Upcoming)) { AlsoLight = true },
        new("events-upcoming-none", () => Menu(Nothing(), EventViewMode.Upcoming)),
        new("events-upcoming-failed", () => Menu(Failing(), EventViewMode.Upcoming)),
        new("events-upcoming-full-collection", () => Menu(TooManyCards(), EventViewMode.Upcoming)),
        new("events-upcoming-new-player", () => Menu(NewPlayer(Weekend()), EventViewMode.Upcoming)) { AlsoLight = true },
        new("events-upcoming-new-player-none", () => Menu(NewPlayer(Nothing()), EventViewMode.Upcoming)),
        new("events-mine-new-player", () => Menu(NewPlayer(Weekend()), EventViewMode.Live)),
        new("events-mine-new-player-none", () => Menu(NewPlayer(Nothing()), EventViewMode.Live)),
        new("events-mine", () => Menu(Weekend(), EventViewMode.Live)) { AlsoLight = true },
        new("events-mine-wide", () => Menu(Weekend(), EventViewMode.Live)) { Size = _wide },
        new("events-mine-after-kick-offs", () => Menu(GameOnForOthers(), EventViewMode.Live)),
        new("events-mine-just-finished", () => Menu(JustFinished(), EventViewMode.Live)) { AlsoLight = true },
        new("events-mine-none", () => Menu(Nothing(), EventViewMode.Live)),
        new("events-past", () => Menu(Weekend(), EventViewMode.Past)) { Then = LastWeek, AlsoLight = true },
        new("events-past-preseason", () => Menu(Weekend(Season.PRE), EventViewMode.Past)),
        new("events-past-none", () => Menu(Nothing(), EventViewMode.Past)),
        OverlayPictures.Over("toasts-of-events", static () =>
        {
            // Neither call needs a page, because each makes and shows a toast of its own.
            TellSaved();
            TellKickoff();
        }),
        new("event-page", () => Details(Weekend(), "Sunday Early")) { AlsoLight = true },
        new("event-page-wide", () => Details(Weekend(), "Sunday Early")) { Size = _wide },
        new("event-page-registered", () => Details(Weekend(), "Sunday Night")),
        new("event-page-other-difficulty", () => Details(Weekend(), "Sunday Night")) { Then = (_, page) => page.Find<UI.Tabs.SegmentedTabs>()!.Choose(4) },
        new("event-page-lower-cap", () => Details(Weekend(), "Sunday Late")),
        new("event-page-longer-bench", () => Details(Weekend(), "Thursday Night")),
        new("event-page-several-games", () => Details(Weekend(), "Sunday Special")),
        new("event-page-joker", () => Details(Joker(), "Wild Sunday")),
        new("event-page-after-game", () => Details(GameOn(), "Sunday Early")),
        new("event-page-after-kick-offs", () => Details(GameOn(), "Monday Night")),
        new("event-page-no-free-agents", () => Details(WithoutFreeAgents(), "Sunday Early")),
        new("event-page-full-collection", () => Details(TooManyCards(), "Sunday Early")),
        new("registration", () => Registration("Sunday Early")) { Then = static (stage, page) => Pick(stage, page, "Holloway", "Pruitt", "Marsh", "Adair"), AlsoLight = true },
        new("registration-wide", () => Registration("Sunday Early")) { Size = _wide },
        new("registration-new", () => Registration("Sunday Early")),
        new("registration-ad", () => Registration("Sunday Early", ZarnEventType.Exhibition, WithAds())) { Then = static (stage, page) => Pick(stage, page, "Holloway", "Pruitt", "Marsh", "Adair") },
        new("registration-complete", () => Registration("Sunday Night")) { AlsoLight = true },
        new("registration-longer-bench", () => Registration("Thursday Night")) { Then = static (stage, page) => Pick(stage, page, "Quintero", "Voss", "Okonkwo", "Brandt", "Kessler") },
        new("registration-over", () => Registration("Sunday Early", ZarnEventType.Rookie)) { Then = static (stage, page) => Pick(stage, page, "Holloway", "Lindqvist", "Sorensen", "Whitlock", "Banks", "Marsh") },
        new("registration-no-free-agents", () => Registration("Sunday Early", weekend: WithoutFreeAgents())),
        new("registration-search", () => Registration("Sunday Early")) { Then = static (_, page) => Search(page, "ar") },
        new("registration-search-nothing", () => Registration("Sunday Early")) { Then = static (_, page) => Search(page, "Nobody") },
        new("registration-by-team", () => Registration("Sunday Early")) { Then = static (stage, page) => ChooseLast(stage, page.Find<SortButton>()!) },
        new("registration-after-game", () => Registration("Sunday Early", weekend: GameOn())),
        new("registration-another-day", () => Registration("Monday Night", weekend: GameOn())),
        new("registration-rarities", () => Registration("Sunday Early")) { Then = static (_, page) => Click(page, MaterialIconKind.TuneVariant) },
        new("roster-banners", RosterBanners),
        new("prizes-places", () => new PrizePoolPage(Weekend().Contests.AvailableEvents.Value[0], new EventWeekend().Services)) { Then = static (_, page) => page.Find<PlainRow>()!.Click() },
        new("prizes", () => new PrizePoolPage(Weekend().Contests.AvailableEvents.Value[0], new EventWeekend().Services)) { AlsoLight = true },
    ];

    /// <summary>
    /// The last function of a strip is the action to be seen, and Before brings the page into the
    /// state where that action is possible. The two toast strips ignore the page they are given,
    /// which serves only as background.
    /// </summary>
    public IEnumerable<Strip> Strips =>
    [
        .. new Strip("lineup-saved", () => Menu(Weekend(), EventViewMode.Upcoming), static (_, _) => TellSaved()) { Seconds = 0.8f }.InAllShapes(),
        .. new Strip("kickoff", () => Menu(Weekend(), EventViewMode.Upcoming), static (_, _) => TellKickoff()) { Seconds = 0.5f }.InAllShapes(),
        new("registration-card-chosen", () => Registration("Sunday Early"), static (hand, page) => hand.Press(page.FindAll<CardEntry>().ElementAt(2)))
        {
            Seconds = 0.6f,
            Before = static (hand, page) =>
            {
                // The first two entries are copied to an array before any is pressed, so changes
                // that a press makes to the page can't disturb the loop. The strip's own action
                // then presses the entry at index 2, the third.
                foreach (CardEntry entry in page.FindAll<CardEntry>().Take(2).ToArray())
                    hand.Press(entry);
                // Lets the first two presses play out, so that the strip shows the third card
                // alone.
                hand.Wait(0.6f);
            },
        },
        new("registration-places-change", () => Registration("Sunday Night"), static (hand, _) => hand.Press(hand.Stage.Root.Find<FloatingMenu>()!.Find<ListRow>()!))
        {
            Seconds = 0.6f,
            Before = static (hand, page) =>
            {
                // The rows are collected once, so rows[1] still means the row that was second at
                // the start, whatever the first press changes.
                LineupRow[] rows = [.. page.FindAll<LineupRow>()];
                // Presses the second place of the first row, then the first place of the second
                // row. The strip's action relies on these presses to leave a floating menu open,
                // whose first entry it chooses.
                hand.Press(rows[0].Places[1].Card);
                hand.Press(rows[1].Places[0].Card);
                hand.Wait(0.4f);
            },
        },
    ];

    /// <summary>
    /// Stacks one banner for each of the four statuses. Every status needs a banner of its own,
    /// since Show sets the status of the banner it is called on.
    /// </summary>
    private static Column RosterBanners() => new()
    {
        Padding = new Insets(36),
        Gap = 24,
        Children =
        [
            .. new[] { RosterStatus.PlanAhead, RosterStatus.CloseToFull, RosterStatus.FullRoster, RosterStatus.Overflow }.Select(static status =>
            {
                RosterBanner banner = new(new Signposts());
                banner.Show(status);
                return banner;
            }),
        ],
    };

    /// <summary>
    /// The weekend behind most pictures, with upcoming, live and past events. Mode applies to the
    /// events added after it is set and stays until it is changed, so the order of these lines
    /// matters: "Sunday Late" gets the lower salary cap only because it is added between that mode
    /// and the next.
    /// </summary>
    private static EventWeekend Weekend(Season season = Season.REG)
    {
        EventWeekend weekend = new(season);
        weekend.Add("Sunday Early", 66.5, EventStatus.Upcoming, (TeamId.GB, TeamId.NYJ));
        weekend.Mode = SpecialGameMode.MoreBenchAllowed;
        weekend.Add("Thursday Night", 2.2433, EventStatus.Upcoming, (TeamId.KC, TeamId.SF));
        weekend.Mode = SpecialGameMode.LowerSalaryCap;
        weekend.Add("Sunday Late", 69.8, EventStatus.Upcoming, (TeamId.DEN, TeamId.LAR));
        weekend.Mode = SpecialGameMode.PositionEvents;
        weekend.Add("Sunday Special", 70, EventStatus.Upcoming, (TeamId.PHI, TeamId.CHI), (TeamId.MIA, TeamId.BUF), (TeamId.NO, TeamId.TB));
        weekend.Mode = SpecialGameMode.DoubleAdrenaline;
        // One Add makes several events with the same title, and the index selects the one that
        // receives the line-up.
        EventWeekend.Register(weekend.Add("Sunday Night", 74, EventStatus.Upcoming, (TeamId.GB, TeamId.NYJ))[2], 0, 1, 2, 3, 6, 4);
        EventWeekend.Register(weekend.Add("Afternoon", -1, EventStatus.Live, (TeamId.GB, TeamId.NYJ))[2], 5, 0, 2, 1, 3);
        // This title is also used by an upcoming event above, so a lookup by title alone finds
        // whichever comes first in the list.
        ZarnEvent past = weekend.Add("Sunday Early", -100, EventStatus.Past, (TeamId.GB, TeamId.NYJ))[1];
        EventWeekend.Register(past, 5, 0, 9, 2, 3);
        weekend.Reward(past);
        EventWeekend.Register(weekend.Add("Thursday Night", -170, EventStatus.Past, (TeamId.KC, TeamId.SF))[1], 10, 11, 12, 13, 14);
        return weekend;
    }

    /// <summary>A live game in a league whose clock jumps to the next kick-off after it.</summary>
    private static EventWeekend GameOn()
    {
        // The three upcoming events start at different times, which lets pictures compare them:
        // "Sunday Early" at 66.5 is next after the live game, while "Monday Night" at 98 still has
        // two kick-offs ahead of it.
        EventWeekend weekend = new() { LongestWait = TimeSpan.FromMinutes(8) };
        weekend.Add("Sunday Early", 66.5, EventStatus.Upcoming, (TeamId.GB, TeamId.NYJ));
        weekend.Add("Sunday Late", 70, EventStatus.Upcoming, (TeamId.GB, TeamId.NYJ));
        weekend.Add("Monday Night", 98, EventStatus.Upcoming, (TeamId.DEN, TeamId.LAR));
        weekend.Add("Afternoon", -0.1, EventStatus.Live, (TeamId.KC, TeamId.SF));
        return weekend;
    }

    /// <summary>The player's own game comes only after the next one.</summary>
    private static EventWeekend GameOnForOthers()
    {
        // The line-up goes to "Sunday Late" at 70, so "Sunday Early" at 66.5, where the player has
        // none, starts before it.
        EventWeekend weekend = GameOn();
        EventWeekend.Register(Find(weekend, "Sunday Late"), 5, 0, 2, 1, 3);
        return weekend;
    }

    /// <summary>The player is still looking at the result of an event.</summary>
    private static EventWeekend JustFinished()
    {
        EventWeekend weekend = new();
        ZarnEvent ended = weekend.Add("Sunday Early", -1, EventStatus.Past, (TeamId.GB, TeamId.NYJ))[1];
        EventWeekend.Register(ended, 5, 0, 9, 2, 3);
        // The event's status is already Past, yet the picture opens the list of the player's own
        // events. Watched ties the event to that list while its result is being looked at.
        weekend.Watched.Value = ended.Id;
        return weekend;
    }

    private static EventWeekend Joker()
    {
        // The mode is set before the event is added, as in Weekend.
        EventWeekend weekend = new() { Mode = SpecialGameMode.Joker };
        weekend.Add("Wild Sunday", 66.5, EventStatus.Upcoming, (TeamId.GB, TeamId.NYJ));
        return weekend;
    }

    private static EventWeekend WithoutFreeAgents()
    {
        EventWeekend weekend = Weekend();
        // A maximum of 0 rules free agents out. The copies get this object in place of their whole
        // rules, so no other rule of the weekend's events remains.
        EventRules rules = new() { Rarities = [new CardRarityRule { Rarity = CardRarity.FreeAgent, Max = 0 }] };
        weekend.Contests.Show([.. weekend.Contests.AvailableEvents.Value.Select(one => one with { Rules = rules })]);
        return weekend;
    }

    private static EventWeekend LastCall()
    {
        EventWeekend weekend = new();
        // A start of 0.07, against 66.5 in the other weekends, puts the kick-off almost at once.
        weekend.Add("Sunday Early", 0.07, EventStatus.Upcoming, (TeamId.GB, TeamId.NYJ));
        return weekend;
    }

    /// <summary>
    /// Changes the weekend it is given and returns the same object, so callers pass one that nobody
    /// else uses.
    /// </summary>
    private static EventWeekend NewPlayer(EventWeekend weekend)
    {
        weekend.OfferFirstRewards();
        return weekend;
    }

    private static EventWeekend Nothing() => new();

    /// <summary>
    /// The nested braces set Refusal on the Contests that the weekend already has; they don't
    /// replace it.
    /// </summary>
    private static EventWeekend Failing() => new() { Contests = { Refusal = ServiceError.CreateZarnError(FeatureCode.Event, FeatureEventCode.FetchEvents) } };

    private static EventWeekend WithAds()
    {
        // This call is static and thus not tied to the weekend made below.
        SeenAds.SetRegisteredOnceInExhibition();
        EventWeekend weekend = Weekend();
        // The two placements serve one picture each: the list of upcoming events, and the
        // registration for an Exhibition event.
        weekend.Ads = new Advertiser { Enabled = [AdPlacement.UpcomingEventsBanner, AdPlacement.ExhibitionEventRegistration], Tile = static () => new PretendedTile("", aspectRatio: 1) };
        return weekend;
    }

    private static EventWeekend TooManyCards()
    {
        EventWeekend weekend = Weekend();
        // The purse gets its card slots before the roster is initialised with it.
        weekend.Purse.Give(new PlayerCurrencies { CollectionCardSlotQuantity = 5 });
        weekend.Roster.Init(weekend.Purse, weekend.Contests);
        return weekend;
    }

    /// <summary>
    /// The events menu is made here and not inside the panel's function, because ShowPage must act
    /// on the very object that the main menu will show.
    /// </summary>
    private static MainMenu Menu(EventWeekend weekend, EventViewMode view)
    {
        CurrencyDisplay header = new(weekend.Purse, new Signposts()) { Level = 14, HasNotifications = true, News = 3, Avatar = new Art(AvatarCatalog.Find(null, null, _ => null), 88) };
        EventsMenu events = new(weekend.Services);
        events.ShowPage(view);
        return new MainMenu(header) { Panels = { [MainMenuSubMenus.Events] = () => events } };
    }

    /// <summary>
    /// Works only on a page made by Menu, where an EventsMenu can be found inside the main menu.
    /// </summary>
    private static void LastWeek(Stage stage, Element menu) => menu.Find<EventsMenu>()!.ShowPage(new SportsData.Schedules.WeekInfosBase { SeasonYear = 2025, Week = 6, Season = SportsData.Schedules.Season.REG });

    private static EventDetails Details(EventWeekend weekend, string name) => new(Find(weekend, name), weekend.Services) { LineupSaved = static (saved, _) => Signposts.Arrive(saved.Id) };

    /// <summary>
    /// Title, difficulty and status are all needed to find one event: in Weekend, "Sunday Early"
    /// exists in several difficulties and both as upcoming and as past. Without a weekend, the page
    /// gets a new one from Weekend().
    /// </summary>
    private static EventRegistration Registration(string name, ZarnEventType difficulty = ZarnEventType.Pro, EventWeekend? weekend = null)
    {
        weekend ??= Weekend();
        ZarnEvent contest = weekend.Contests.AvailableEvents.Value.First(one => one.TitleEventName == name && one.Type == difficulty && one.EventStatus == EventStatus.Upcoming);
        return new EventRegistration(contest, weekend.Services) { LineupSaved = static (saved, _) => Signposts.Arrive(saved.Id) };
    }

    private static void Click(Element page, MaterialIconKind icon) => page.FindAll<IconButton>().First(button => button.Icon == icon).Click();

    /// <summary>Opens a menu and chooses its last entry.</summary>
    private static void ChooseLast(Stage stage, ButtonBase menu)
    {
        menu.Click();
        // The menu opens on the stage and not inside the page, so the stage takes a short step
        // before the menu is looked up under its root.
        stage.Step(TimeSpan.FromSeconds(0.02));
        stage.Root.Find<FloatingMenu>()!.FindAll<ListRow>().Last().Click();
    }

    private static void Search(Element page, string text)
    {
        // The search button comes first, since the text field is looked up right after the click,
        // without a step between.
        Click(page, MaterialIconKind.Magnify);
        page.Find<TextField>()!.Text = text;
    }

    /// <summary>
    /// Takes the event from a weekend of its own, so it works over any page. It relies on Weekend()
    /// registering at least one line-up, as First throws when there is none.
    /// </summary>
    private static void TellSaved() => EventsMenu.TellSaved(Weekend().Contests.AvailableEvents.Value.First(static one => one.HasLineup()));

    private static void TellKickoff() => new Toast(Texts.Notification_GameLiveNowTitle, Texts.Notification_GameLiveNowContent)
    {
        Scene = new KickoffScene(TeamsDatas.GetTeamDataById(TeamId.GB)!.Look, TeamsDatas.GetTeamDataById(TeamId.NYJ)!.Look),
        Press = static () => Signposts.Arrive("game"),
    }.Show();

    /// <summary>
    /// Ignores difficulty and status and returns the first event with the title; throws when there
    /// is none.
    /// </summary>
    private static ZarnEvent Find(EventWeekend weekend, string name) => weekend.Contests.AvailableEvents.Value.First(one => one.TitleEventName == name);

    /// <summary>Presses the cards with these last names in the list.</summary>
    private static void Pick(Stage stage, Element page, params string[] names)
    {
        foreach (string name in names)
        {
            // The list is switched to the card's position before the card is looked for, and the
            // step lets the page catch up. The position comes from EventWeekend.Cards, so a name
            // that isn't there throws.
            page.Find<CardSelectionUI>()!.ShowPosition(EventWeekend.Cards.First(card => card.LastName == name).Position);
            stage.Step(TimeSpan.FromSeconds(0.02));
            // Compares only the end of a label, so "Marsh" is found even when a first name or
            // initial precedes it. Upper and lower case must match.
            page.FindAll<CardEntry>().First(entry => entry.FindAll<Engine.Text.Label>().Any(text => text.Text.EndsWith(name, StringComparison.Ordinal))).Find<ButtonBase>()!.Click();
        }
    }
}

/*
 * Shows the menu in a wide window, with pages, popups and notices over it. Wide builds a picture
 * from a menu and a row of steps done by a Hand; Narrow does the same on the usual canvas, and
 * Motion makes a strip of one step. Upcoming and Live make the menus from example events. Some
 * steps depend on earlier ones through static fields: Live sets _game and Meet sets _town, and
 * Tell needs both.
 */
using Zarn.Clans;
using Zarn.Clans.Screens;
using Zarn.Community;
using Zarn.Events;
using Zarn.EventScreens;
using Zarn.EventScreens.Hub;
using Zarn.EventScreens.Registration;
using Zarn.Gallery;
using Zarn.GameCenter;
using Zarn.Online;
using Zarn.Results.Notifications;
using Zarn.Shop.Collection;
using Zarn.SportsData;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.Store.Currencies;
using Zarn.Store.Packs;
using Zarn.Store.Rewards;
using Zarn.UI.Avatars;
using Zarn.UI.Cards;
using Zarn.UI.Football;
using Zarn.UI.Lineups;
using Zarn.UI.Overlays;
using Zarn.UI.Stadium;

namespace Zarn.App.Menu;

/// <summary>Pictures of two screens side by side in front of the stadium, with everything that may cover them.</summary>
internal sealed class WideWindowPictures : IPictures
{
    /// <summary>
    /// The steps run from left to right and each starts from what the one before has left. Tell
    /// must follow Meet in a Live menu.
    /// </summary>
    public IEnumerable<Picture> All =>
    [
        Wide("wide-menu", Upcoming),
        Wide("wide-event", Upcoming, OpenEvent),
        Wide("wide-registration", Upcoming, Register),
        Wide("wide-popup", Upcoming, Register, static hand => hand.Press(Engine.Input.Key.Escape)),
        Wide("wide-card", static () => Menu(_collection.Purse, MainMenuSubMenus.Collection, new PlayerStore(_collection.Services)), static hand => hand.Press(Find<CardButton>(hand))),
        Wide("wide-game", Live, Watch),
        Wide("wide-sheet", Live, Watch, static hand => hand.Press(Said(hand, Texts.Game_Swap))),
        Wide("wide-toasts", Live, Meet, Watch, Tell),
        Narrow("live-toasts", Live, Meet, Watch, Tell),
        Narrow("live-toasts-afterwards", Live, Meet, Watch, Tell, static hand => hand.Press(Engine.Input.Key.Escape)),
        Clans(),
        // These scenes are dark in the light look too, so one picture is enough.
        Wide("wide-scene", Upcoming, static hand => OpenPack()) with { AlsoLight = false },
        Wide("wide-new-cards", Upcoming, static hand => OpenPack(), static hand => hand.Press(Engine.Input.Key.Escape)),
    ];

    /// <summary>
    /// The action to be shown comes first and its preparation second, though the preparation runs
    /// first: "wide-next-page-comes" opens the event, then shows the way to the registration.
    /// </summary>
    public IEnumerable<Strip> Strips =>
    [
        Motion("wide-page-comes", OpenEvent),
        Motion("wide-next-page-comes", OpenRegistration, OpenEvent),
        Motion("wide-page-goes", static hand => hand.Press(Engine.Input.Key.Escape), static hand =>
        {
            OpenEvent(hand);
            hand.Wait(0.5f);
            OpenRegistration(hand);
        }),
        Motion("wide-page-is-replaced", static hand => hand.Press(hand.Stage.Root.FindAll<EventPanel>().ElementAt(1)), OpenEvent),
    ];

    /// <summary>
    /// Shared by the card, club and pack pictures, so a change made to it in one would be seen in
    /// the others.
    /// </summary>
    private static readonly CollectionExample _collection = new(slots: 100);
    /// <summary>
    /// Set by Meet and replaced each time it runs, so that Tell acts on the town whose notices are
    /// being shown.
    /// </summary>
    private static ClanTown? _town;
    private static GameExample? _game;

    /// <summary>
    /// The hand moves the stage on in steps of 0.02 seconds. It waits a second before the first
    /// step and after each one, so that every step finds the elements the last one brought and the
    /// picture is taken at rest. Three steps make four waits.
    /// </summary>
    private static Picture Wide(string name, Func<Element> menu, params Action<Hand>[] steps) => new(name, () => HomePictures.InScene(menu))
    {
        Size = Picture.WideWindow,
        AlsoLight = true,
        Then = (stage, _) =>
        {
            Hand hand = new(stage, () => stage.Step(TimeSpan.FromSeconds(0.02)));
            hand.Wait(1);
            foreach (Action<Hand> step in steps)
            {
                step(hand);
                hand.Wait(1);
            }
        },
    };

    /// <summary>
    /// Takes over the steps from Wide and changes only the size and the light look.
    /// </summary>
    private static Picture Narrow(string name, Func<Element> menu, params Action<Hand>[] steps) => Wide(name, menu, steps) with { Size = Stage.UsualCanvas, AlsoLight = false };

    /// <summary>
    /// The menu is Upcoming in each strip. Without a preparation, Before only waits a second.
    /// </summary>
    private static Strip Motion(string name, Action<Hand> begin, Action<Hand>? before = null) => new(name, static () => HomePictures.InScene(Upcoming), (hand, _) => begin(hand))
    {
        Size = Picture.WideWindow,
        Rows = 2,
        Before = (hand, _) =>
        {
            hand.Wait(1);
            before?.Invoke(hand);
        },
    };

    /// <summary>
    /// The menu's factory fills clanServices and the first step reads it, which works because the
    /// menu is built before Then runs. The tab and the page over it thus show the same town.
    /// </summary>
    private static Picture Clans()
    {
        ClanServices? clanServices = null;
        return Wide(
            "wide-clubs",
            () => Menu(_collection.Purse, MainMenuSubMenus.Community, new CommunityPanel(CommunityExamples.Services(clanServices = ClanScreenExamples.Services(new ClanTown())))),
            _ => Pages.Open(new JoinClan(clanServices!)),
            static hand => hand.Press(Find<ClanListEntry>(hand)));
    }

    private static void OpenEvent(Hand hand) => hand.Press(Find<EventPanel>(hand));

    /// <summary>
    /// Relies on an open page whose last button leads to the registration; a button added after it
    /// would be pressed instead.
    /// </summary>
    private static void OpenRegistration(Hand hand) => hand.Press(hand.Stage.Root.Find<Page>()!.FindAll<Button>().Last());

    /// <summary>
    /// Leaves half a second after each press, since the next one needs elements of the page that
    /// has just opened.
    /// </summary>
    private static void Register(Hand hand)
    {
        OpenEvent(hand);
        hand.Wait(0.5f);
        OpenRegistration(hand);
        hand.Wait(0.5f);
        // The array fixes the three entries before the first click, so the clicks can't disturb
        // the search through the elements. With fewer entries, fewer are clicked.
        foreach (CardEntry entry in hand.Stage.Root.FindAll<CardEntry>().Take(3).ToArray())
            entry.Find<ButtonBase>()!.Click();
    }

    /// <summary>
    /// The same press as OpenEvent, but meant for the Live menu, where the way to a game opens a
    /// GameCenterPage.
    /// </summary>
    private static void Watch(Hand hand) => hand.Press(Find<EventPanel>(hand));

    /// <summary>
    /// Adds the club notices to the menu and keeps their town, so that Tell can cause something in
    /// it.
    /// </summary>
    private static void Meet(Hand hand) => Find<MainMenu>(hand).Add(new ClanToastManager(ClanScreenExamples.Services(_town = new ClanTown(ClanTown.Own))));

    /// <summary>
    /// Shows three notices in the middle of a game: a manager asks to join the player's club, another club invites him, and his next game
    /// begins.
    /// </summary>
    private static void Tell(Hand hand)
    {
        // Fails unless Meet has set the town and Live the game.
        _town!.Invite(ClanTown.Others[1]);
        _town.Ask(ClanTown.Managers[8].ProfileId);
        _game!.KickOff();
        // The reminder takes a moment.
        hand.Wait(1);
    }

    /// <summary>
    /// Shows the first eight example cards, each as a single copy whatever its quantity in the
    /// example.
    /// </summary>
    private static void OpenPack() => Pages.Open(new PackOpening(
        new PackServices { Store = _collection.Purse, Rewards = new RewardSequencerManager(), Ways = new Signposts(), IsRosterLimited = static () => false },
        [.. CollectionExample.Cards.Take(8).Select(static card => card with { Quantity = 1 })]));

    /// <summary>
    /// Takes the first match. If there is none the result is null despite its type, and the step
    /// that uses it fails.
    /// </summary>
    private static T Find<T>(Hand hand) where T : Element => hand.Stage.Root.Find<T>()!;

    /// <summary>
    /// Compares the texts as they are shown, and throws if no button matches.
    /// </summary>
    private static Button Said(Hand hand, TextData text) => hand.Stage.Root.FindAll<Button>().First(button => button.Text.ToString() == text.ToString());

    /// <summary>
    /// Needs at least two events, because "wide-page-is-replaced" presses the second panel.
    /// </summary>
    private static MainMenu Upcoming()
    {
        EventWeekend weekend = new();
        weekend.Add("Sunday Early", 66.5, EventStatus.Upcoming, (TeamId.GB, TeamId.NYJ));
        weekend.Add("Thursday Night", 2.2433, EventStatus.Upcoming, (TeamId.KC, TeamId.SF));
        weekend.Add("Sunday Late", 69.8, EventStatus.Upcoming, (TeamId.DEN, TeamId.LAR));
        return Menu(weekend.Purse, MainMenuSubMenus.Events, new EventsMenu(weekend.Services));
    }

    private static MainMenu Live()
    {
        // The local variable keeps the page's callback on this menu's game even after a later call
        // has replaced _game.
        GameExample game = _game = GameExample.SecondQuarter();
        EventScreenServices events = game.Services.Events with { Destinations = new EventSignposts { Game = one => Pages.Open(new GameCenterPage(one, game.Services)) } };
        MainMenu menu = Menu(events.Store, MainMenuSubMenus.Events, new EventsMenu(events, EventViewMode.Live));
        // Turns the kickoff that Tell causes into a notice, so it must watch the same events as
        // the menu.
        menu.Add(new KickoffReminders(events.Events, new ServerTimeManager(new OnlineSDK(), events.Switches), events.Destinations, new HeardKickoffs(), version: ""));
        return menu;
    }

    /// <summary>
    /// Registers a panel for the one tab it opens. The element is made beforehand, so the factory
    /// returns the same one at each call.
    /// </summary>
    private static MainMenu Menu(ISecondaryStoreManager store, MainMenuSubMenus tab, Element panel)
    {
        CurrencyDisplay header = new(store, new Signposts()) { Level = 14, HasNotifications = true, News = 3, Avatar = new Art(AvatarCatalog.Find(null, null, static _ => null), 88) };
        MainMenu menu = new(header) { Panels = { [tab] = () => panel } };
        menu.Receive(tab);
        return menu;
    }
}

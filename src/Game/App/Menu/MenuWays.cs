using Zarn.Chat;
using Zarn.Chat.Screens;
using Zarn.Clans;
using Zarn.Clans.Screens;
using Zarn.Community;
using Zarn.Events;
using Zarn.Events.Claims;
using Zarn.EventScreens;
using Zarn.EventScreens.Hub;
using Zarn.Ftue;
using Zarn.Ftue.Camp;
using Zarn.GameCenter;
using Zarn.Online;
using Zarn.Profile;
using Zarn.Results;
using Zarn.Results.Claims;
using Zarn.Results.Rankings;
using Zarn.Results.Summary;
using Zarn.Shop;
using Zarn.Shop.Cards;
using Zarn.Shop.Collection;
using Zarn.Shop.Details;
using Zarn.SportsData;
using Zarn.SportsData.Schedules;
using Zarn.Store.Cards;
using Zarn.Store.Currencies;
using Zarn.Store.Offers;
using Zarn.Store.Packs;
using Zarn.UI.Overlays;

namespace Zarn.App.Menu;

/// <summary>What the screens of each area are given, and where their buttons lead: to tabs of the main menu, and to areas that come after theirs.</summary>
internal sealed class MenuWays : IEventDestinations
{
    private readonly IOtherManagers _managers;

    public MenuWays(GameManager game)
    {
        GameplayUniverse player = game.Universe;
        OnlineSDK online = OnlineSDK.Instance;
        Events = EventScreenServices.Of(player.Basics, player.Sports, player.Store, player.Events, this) with { ConnectionNotices = game.ConnectionNotices, Ads = player.Platform.Ads };
        LessonOffers lessons = new(Events, Drill.All, static lesson => FtueManager.StartSpecificTrainingCampEvent(lesson, Place));
        Events = Events with { FindLesson = lessons.AtUpcomingEvents, FindLiveLesson = lessons.AtMyEvents };
        Chat = new ChatServices { Chat = player.Chat.Chat, Clans = player.Clans.Clans, Switches = player.Basics.Switches };
        GameCenter = GameCenterServices.Of(online.Connection, player.Sports, player.Store, player.Events, Events) with
        {
            MakeChatButton = watched => new ChatButton(Chat, followedEvent: watched.Id),
        };
        Prompts = new Prompts(Events.Events.GetNextKickoff);
        AppRating rating = new(player.Basics.Switches, () => online.Urls.Survey(online.ProfileId), Prompts);
        Claims = new ClaimServices(Events, player.Results.Claims, player.Results.Levels, player.Store.Rewards, rating);
        Packs = PackServices.Of(player.Basics, player.Store, this);
        Shop = ShopServices.Of(online, player.Basics, player.Store, player.Events, player.Platform.Ads, this);
        Cards = CardServices.Of(player.Basics, player.Sports, player.Store, player.Events, player.Platform.Ads, this, buySlots: () => new RosterSlotsPopup(Shop).Open()) with { FindLesson = lessons.AtCollection };
        Lessons = new FtueServices { GameCenter = GameCenter with { MakeChatButton = null }, Cards = Cards, Packs = Packs, Clock = player.Basics.Clock };
        ClanNewcomers newcomers = new(player.Clans.Clans);
        Clans = ClanServices.Of(player.Clans.Clans, player.Accounts, player.Results.Levels, Claims, new ClanWays
        {
            GoToClan = GoToClan,
            Newcomers = newcomers,
            OpenNotificationMenu = () => Background.Observe(Pages.Open(newcomers.MakePage(Clans!))),
            EnterCode = () => ClanInvitePopup.Open(Clans!),
            Invite = () => Background.Observe(Pages.Open(new InviteClanMates(Clans!))),
            DropClanMate = () => Background.Observe(Pages.Open(new ClanMemberSelection(Clans!, MemberChoice.Remove))),
            CaptainAbdication = leaves => Background.Observe(Pages.Open(new ClanMemberSelection(Clans!, leaves ? MemberChoice.HandOverAndLeave : MemberChoice.HandOver))),
        }, SystemUniverse.Instance.Configuration.StorePages);
        Community = CommunityServices.Of(player.Accounts.Files, player.Community, player.Images, Clans, this);
        SystemUniverse system = SystemUniverse.Instance;
        Profile = ProfileServices.Of(online, game, system.VersionManager, system.AssetDownload, player.Basics, player.Accounts, player.Sports, player.Events, player.Results, player.Platform, Claims, this,
            startTrainingCamp: static () => FtueManager.StartFreeModeTrainingCamp(Place));
        _managers = new OtherManagers(online, player.Accounts, player.Events, player.Results) { PennantOf = manager => Clans.Clans.Clan.Value.GetPennantOf(manager) };
    }

    public EventScreenServices Events { get; }

    public GameCenterServices GameCenter { get; }

    public ChatServices Chat { get; }

    public ClaimServices Claims { get; }

    public PackServices Packs { get; }

    public ShopServices Shop { get; }

    public CardServices Cards { get; }

    public ClanServices Clans { get; }

    public CommunityServices Community { get; }

    public ProfileServices Profile { get; }

    /// <summary>What lessons begin with.</summary>
    public FtueServices Lessons { get; }

    /// <summary>Says when the player may be disturbed.</summary>
    public Prompts Prompts { get; }

    public void GoToEvents() => Show(events =>
    {
        // Who has taken all his rewards has nothing more to do in the past.
        if (events.ViewMode == EventViewMode.Past && !Events.Claims.PlayerClaims.Value.Any(static claim => claim is { State: ClaimState.Pending, Event: not null }))
            events.ShowPage(EventViewMode.Upcoming);
    });

    public void GoToUpcomingEvents() => Show(static events => events.ShowPage(EventViewMode.Upcoming));

    public void GoToMyEvents() => Show(static events => events.ShowPage(EventViewMode.Live));

    public void GoToWeek(WeekInfosBase week) => Show(events => events.ShowPage(week));

    public void GoToCollection() => MainMenu.Instance?.Show(MainMenuSubMenus.Collection);

    public void GoToShop(ShopPage page) => Show(shop => shop.ShowPage(page));

    public void GoToShop(CurrencyType currency) => Show(shop => shop.ShowPage(currency));

    public void GoToPacks(TeamId team, CardPosition position) => Show(shop => shop.ShowPacks(team, position));

    /// <summary>The player's own club, over the tab that it stands on.</summary>
    public void GoToClan() => MainMenu.Instance?.Show<CommunityPanel>(MainMenuSubMenus.Community, static community => community.OpenClan());

    public void WatchGame(ZarnEvent zarnEvent) => Background.Observe(Pages.Open(new GameCenterPage(zarnEvent, GameCenter)));

    public void GoToGame(ZarnEvent zarnEvent) => Show(events =>
    {
        events.ShowPage(EventViewMode.Live);
        WatchGame(zarnEvent);
    });

    public void OpenSummary(ZarnEvent zarnEvent) => Background.Observe(Pages.Open(new EventSummary(zarnEvent, GameCenter)));

    public void ClaimRewards(ZarnEvent zarnEvent) => ClaimRewards(zarnEvent, zarnEvent.Id);

    public void ClaimOldRewards(Guid eventId) => ClaimRewards(null, eventId);

    public void OpenRanking(ZarnEvent zarnEvent) => Background.Observe(Pages.Open(new EventLeaderboardUI(zarnEvent, GameCenter, _managers)));

    public void OpenCard(CardValue card, ZarnEvent zarnEvent) => Background.Observe(Pages.Open(new CardDetail(card, Cards, zarnEvent, CardDetailNavigation.Fantasy)));

    public void OpenCollection(ZarnEvent zarnEvent) => Background.Observe(Pages.Open(new InCollectionPanel(zarnEvent, Cards)));

    public void OpenPack(StoreOffer pack) => OfferDetails.Open(Shop, new ShopOffers(pack), from: null);

    public void BuyAdrenaline(int remaining) => new AdrenalinePopup(Shop, remaining).Open();

    /// <summary>Another device may have been faster; then the button goes by itself.</summary>
    private void ClaimRewards(ZarnEvent? zarnEvent, Guid eventId)
    {
        if (ClaimScreenData.Of(Events.Claims.PlayerClaims.Value, eventId) is { } waiting)
            Background.Observe(Pages.Open(new EventClaimNotification(zarnEvent, waiting, Claims)));
    }

    /// <summary>Where the player is, also under a page.</summary>
    private static MenuPlace? Place => MainMenu.Instance is not { } menu ? null : new(
        menu.CurrentSubMenu,
        menu.Find<EventsMenu>(withHidden: true)?.ViewMode ?? EventViewMode.Upcoming,
        Stage.Current.Root.Find<GameCenterPage>(withHidden: true) is { GoesOn: true } game ? game.WatchedEvent : null);

    private static void Show(Action<EventsMenu> go) => MainMenu.Instance?.Show(MainMenuSubMenus.Events, go);

    private static void Show(Action<ShopUI> go) => MainMenu.Instance?.Show(MainMenuSubMenus.Shop, go);
}

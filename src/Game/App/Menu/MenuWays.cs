/*
 * Connects the screens of the separate areas with each other. The service properties are built on
 * demand from the player's universe and often receive this object, so that buttons in those
 * screens lead back here. Ways to a tab go through MainMenu.Instance and do nothing while there is
 * no menu; ways to a page open it on top and leave the task to Background.Observe. Services that
 * need each other are kept apart by lambdas, which read the other property only when they are
 * called.
 */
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

namespace Zarn.App.Menu;

/// <summary>
/// Makes the services of each area's screens, and leads their buttons to tabs of the main menu and to areas that come after their own.
/// </summary>
/// <remarks>Each property is made at its first use, so that their order doesn't matter.</remarks>
internal sealed class MenuWays(GameManager game) : IEventDestinations
{
    /// <summary>
    /// Read once, when this object is made: services built later still belong to this universe.
    /// </summary>
    private readonly GameplayUniverse _player = game.Universe;
    private readonly OnlineSDK _online = OnlineSDK.Instance;

    /// <summary>
    /// The lessons must stay behind lambdas. OfferedLessons takes Events in its constructor, so
    /// reading it here, before the backing field is set, would start this getter again without end.
    /// </summary>
    public EventScreenServices Events => field ??= EventScreenServices.Of(_player.Basics, _player.Sports, _player.Store, _player.Events, this) with
    {
        ConnectionNotices = game.ConnectionNotices,
        Ads = _player.Platform.Ads,
        FindLesson = () => OfferedLessons.AtUpcomingEvents(),
        FindLiveLesson = () => OfferedLessons.AtMyEvents(),
    };

    /// <summary>
    /// Chat is read only when a button is made, with the id of the watched event as the one to
    /// follow.
    /// </summary>
    public GameCenterServices GameCenter => field ??= GameCenterServices.Of(_online.Connection, _player.Sports, _player.Store, _player.Events, Events) with
    {
        MakeChatButton = watched => new ChatButton(Chat, followedEvent: watched.Id),
    };

    public ChatServices Chat => field ??= new ChatServices { Chat = _player.Chat.Chat, Clans = _player.Clans.Clans, Switches = _player.Basics.Switches };

    /// <summary>
    /// Builds Events and Prompts too if they don't exist yet. The survey address is worked out at
    /// each call, with the profile id of that moment.
    /// </summary>
    public ClaimServices Claims => field ??= new ClaimServices(
        Events, _player.Results.Claims, _player.Results.Levels, _player.Store.Rewards, new AppRating(_player.Basics.Switches, () => _online.Urls.Survey(_online.ProfileId), Prompts));

    public PackServices Packs => field ??= PackServices.Of(_player.Basics, _player.Store, this);

    public ShopServices Shop => field ??= ShopServices.Of(_online, _player.Basics, _player.Store, _player.Events, _player.Platform.Ads, this);

    /// <summary>
    /// The lambda for buying slots reads Shop at the time of the purchase, so making the card
    /// services doesn't make the shop services.
    /// </summary>
    public CardServices Cards => field ??= CardServices.Of(
        _player.Basics, _player.Sports, _player.Store, _player.Events, _player.Platform.Ads, this, buySlots: () => new RosterSlotsPopup(Shop).Open()) with
    {
        FindLesson = () => OfferedLessons.AtCollection(),
    };

    /// <summary>
    /// Claims are made first if needed. The clan ways are made while this property is still empty,
    /// which is why their actions may read Clans only when they run. All of them share one
    /// ClanNewcomers.
    /// </summary>
    public ClanServices Clans => field ??= ClanServices.Of(
        _player.Clans.Clans, _player.Accounts, _player.Results.Levels, Claims, MakeClanWays(new ClanNewcomers(_player.Clans.Clans)), SystemUniverse.Instance.Configuration.StorePages);

    public CommunityServices Community => field ??= CommunityServices.Of(_player.Accounts.Files, _player.Community, _player.Images, Clans, this);

    /// <summary>
    /// Place is read when the training camp starts, not when these services are made, so the player
    /// returns to where they were at that time.
    /// </summary>
    public ProfileServices Profile => field ??= ProfileServices.Of(
        _online, game, SystemUniverse.Instance.VersionManager, SystemUniverse.Instance.AssetDownload, _player.Basics, _player.Accounts, _player.Sports, _player.Events, _player.Results, _player.Platform,
        Claims, this, startTrainingCamp: static () => FtueManager.StartFreeModeTrainingCamp(Place));

    /// <summary>What the lessons need.</summary>
    public FtueServices Lessons => field ??= new FtueServices { GameCenter = GameCenter with { MakeChatButton = null }, Cards = Cards, Packs = Packs, Clock = _player.Basics.Clock };

    /// <summary>Decides when a popup may open by itself.</summary>
    public Prompts Prompts => field ??= new Prompts(Events.Events.IsOwnGameOn);

    /// <summary>
    /// Needs finished Events, so only lambdas may refer to it from there. Each lesson notes the
    /// place in the menu as it starts.
    /// </summary>
    private LessonOffers OfferedLessons => field ??= new LessonOffers(Events, Drill.All, static lesson => FtueManager.StartSpecificTrainingCampEvent(lesson, Place));

    /// <summary>
    /// The pennant is looked up in the clan's value at the time of asking, so a later change of
    /// clan is seen.
    /// </summary>
    private OtherManagers Managers => field ??= new OtherManagers(_online, _player.Accounts, _player.Events, _player.Results) { PennantOf = manager => Clans.Clans.Clan.Value.GetPennantOf(manager) };

    /// <summary>
    /// Keeps the page the player last had, except for past events without a waiting reward. A
    /// pending claim whose Event is null doesn't count: if it is the only one, the upcoming page is
    /// shown.
    /// </summary>
    public void GoToEvents() => Show(events =>
    {
        // The page of past events has nothing left to do once all rewards are taken.
        if (events.ViewMode == EventViewMode.Past && !Events.Claims.PlayerClaims.Value.Any(static claim => claim is { State: ClaimState.Pending, Event: not null }))
            events.ShowPage(EventViewMode.Upcoming);
    });

    public void GoToUpcomingEvents() => Show(static events => events.ShowPage(EventViewMode.Upcoming));

    /// <summary>
    /// The player's own events are on the page of the Live view mode.
    /// </summary>
    public void GoToMyEvents() => Show(static events => events.ShowPage(EventViewMode.Live));

    public void GoToWeek(WeekInfosBase week) => Show(events => events.ShowPage(week));

    /// <summary>
    /// Without a main menu, for example during another scene, this does nothing.
    /// </summary>
    public void GoToCollection() => MainMenu.Instance?.Show(MainMenuSubMenus.Collection);

    /// <summary>Shows the collection, and how many slots it has got since an earlier number. For slots that come as a gift or a reward.</summary>
    public static void ShowCollectionUpdated(int previousSlots, int newSlots) =>
        MainMenu.Instance?.Show<PlayerStore>(MainMenuSubMenus.Collection, collection => collection.AnimationCounterUpdate(previousSlots, newSlots));

    public void GoToShop(ShopPage page) => Show(shop => shop.ShowPage(page));

    public void GoToShop(CurrencyType currency) => Show(shop => shop.ShowPage(currency));

    public void GoToPacks(TeamId team, CardPosition position) => Show(shop => shop.ShowPacks(team, position));

    /// <summary>Shows the player's own club, over the community tab.</summary>
    public void GoToClan() => MainMenu.Instance?.Show<CommunityPanel>(MainMenuSubMenus.Community, static community => community.OpenClan());

    /// <summary>
    /// Works without a main menu, unlike the ways to tabs, because the page opens by itself.
    /// </summary>
    public void WatchGame(ZarnEvent zarnEvent) => Background.Observe(Pages.Open(new GameCenterPage(zarnEvent, GameCenter)));

    /// <summary>
    /// Both steps run inside the callback, so without a main menu the game doesn't open either.
    /// </summary>
    public void GoToGame(ZarnEvent zarnEvent) => Show(events =>
    {
        // Comes before the game page, so that the list of live events lies beneath it when the
        // player closes it.
        events.ShowPage(EventViewMode.Live);
        WatchGame(zarnEvent);
    });

    public void OpenSummary(ZarnEvent zarnEvent) => Background.Observe(Pages.Open(new EventSummary(zarnEvent, GameCenter)));

    public void ClaimRewards(ZarnEvent zarnEvent) => ClaimRewards(zarnEvent, zarnEvent.Id);

    /// <summary>
    /// Only the id is known here, so the claim screen gets null for its event. ClaimRewards finds
    /// the reward by id in both cases.
    /// </summary>
    public void ClaimOldRewards(Guid eventId) => ClaimRewards(null, eventId);

    public void OpenRanking(ZarnEvent zarnEvent) => Background.Observe(Pages.Open(new EventLeaderboardUI(zarnEvent, GameCenter, Managers)));

    public void OpenCard(CardValue card, ZarnEvent zarnEvent) => Background.Observe(Pages.Open(new CardDetail(card, Cards, zarnEvent, CardDetailNavigation.Fantasy)));

    public void OpenCollection(ZarnEvent zarnEvent) => Background.Observe(Pages.Open(new InCollectionPanel(zarnEvent, Cards)));

    /// <summary>
    /// Wraps the single pack as a list of offers of its own, because the details take ShopOffers.
    /// </summary>
    public void OpenPack(StoreOffer pack) => OfferDetails.Open(Shop, new ShopOffers(pack), from: null);

    public void BuyAdrenaline(int remaining) => new AdrenalinePopup(Shop, remaining).Open();

    /// <summary>
    /// Called from the getter of Clans before its value is stored. Reading Clans outside a lambda
    /// here would call that getter again without end.
    /// </summary>
    private ClanWays MakeClanWays(ClanNewcomers newcomers) => new()
    {
        GoToClan = GoToClan,
        Newcomers = newcomers,
        OpenNotificationMenu = () => Background.Observe(Pages.Open(newcomers.MakePage(Clans))),
        EnterCode = () => ClanInvitePopup.Open(Clans),
        Invite = () => Background.Observe(Pages.Open(new InviteClanMates(Clans))),
        DropClanMate = () => Background.Observe(Pages.Open(new ClanMemberSelection(Clans, MemberChoice.Remove))),
        CaptainAbdication = leaves => Background.Observe(Pages.Open(new ClanMemberSelection(Clans, leaves ? MemberChoice.HandOverAndLeave : MemberChoice.HandOver))),
    };

    /// <summary>Opens the rewards that wait. Nothing happens when another device has just taken them; the button then disappears by itself.</summary>
    private void ClaimRewards(ZarnEvent? zarnEvent, Guid eventId)
    {
        // Looks in the claims of this moment, not those known when the button was drawn.
        if (ClaimScreenData.Of(Events.Claims.PlayerClaims.Value, eventId) is { } waiting)
            Background.Observe(Pages.Open(new EventClaimNotification(zarnEvent, waiting, Claims)));
    }

    /// <summary>The place in the menu to return to after a lesson, also when a page covers it.</summary>
    private static MenuPlace? Place => MainMenu.Instance is not { } menu ? null : new(
        menu.CurrentSubMenu,
        menu.Find<EventsMenu>(withHidden: true)?.ViewMode ?? EventViewMode.Upcoming,
        Stage.Current.Root.Find<GameCenterPage>(withHidden: true) is { GoesOn: true } game ? game.WatchedEvent : null);

    /// <summary>
    /// The callers' lambdas name no type, so the compiler picks this overload or the next by which
    /// of EventsMenu and ShopUI has the members used. A lambda that fits both types doesn't compile
    /// until its parameter gets a type.
    /// </summary>
    private static void Show(Action<EventsMenu> go) => MainMenu.Instance?.Show(MainMenuSubMenus.Events, go);

    private static void Show(Action<ShopUI> go) => MainMenu.Instance?.Show(MainMenuSubMenus.Shop, go);
}

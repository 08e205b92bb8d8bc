/*
 * Supplies the gallery with pictures and strips of the main menu, filled with made-up news. Each
 * entry builds its menu through Menu, which fixes the server time and connects the news panel to a
 * Newsroom, a content manager that answers from memory. The list given to Newsroom decides the
 * state shown: entries, none, or a failed fetch when it is null. A picture changes the finished
 * menu in Then, while a strip gets its preparation in Before and its main action as the last
 * constructor argument.
 */
using Zarn.Ads;
using Zarn.Gallery;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.SportsData;
using Zarn.SportsData.Athletes;
using Zarn.SportsData.News;
using Zarn.SportsData.Schedules;
using Zarn.Store;
using Zarn.Store.Currencies;
using Zarn.UI.Avatars;
using Zarn.UI.Football;

namespace Zarn.App.Menu;

/// <summary>The main menu: its frame, and the news in every state.</summary>
internal sealed class MainMenuPictures : IPictures
{
    /// <summary>
    /// Ages are counted back from this moment and Menu returns it as the server time, so they are
    /// the same on any day. It must stay above _news: static fields are set in textual order, and
    /// Item would otherwise subtract hours from the smallest DateTime and throw.
    /// </summary>
    private static readonly DateTime _now = new(2025, 10, 14, 21, 50, 0, DateTimeKind.Utc);

    /// <summary>
    /// Positions matter: index 1, the entry with two paragraphs, is the one opened in pictures and
    /// shown as a story. The last entry holds markup-like text, and the one before it has no team.
    /// </summary>
    private static readonly PlayerNews[] _news =
    [
        Item("KC", 0.2, "Quintero sits out Tuesday practice", "He rested his shoulder."),
        Item("SF", 3.6, "Okonkwo cleared for Thursday", """
            Marcus Okonkwo took every snap on Tuesday, nine days after he left the Downpour game with a sore hamstring. The Trolleys expect him to play.

            “He ran the deep routes at full speed,” said receivers coach Ana Whitfield. Darnell Voss is expected to start behind him in the backfield.
            """),
        Item("DET", 8, "Gridlock start rookie Ellery Tate", "It is his first game."),
        Item("TB", 30, "Macaws lose Castellanos for a month", "He broke a finger."),
        Item("PHI", 31, "Thorne’s 204 yards are a Kites record", "The old one stood for eleven years."),
        Item("", 50, "The league and its clubs agree on two more weeks of rest between long journeys from the next season on", "All clubs voted for it."),
        Item("CHI", 51, "[b]<b>Odd</b> characters</link>", "<size=900>[HOME]</size>"),
    ];

    /// <summary>
    /// The tab pictures take their names from the enum, so Shop becomes "menu-shop". News is left
    /// out there because the pictures above cover it.
    /// </summary>
    public IEnumerable<Picture> All =>
    [
        new("menu-news", () => Menu(new Newsroom(_news))) { AlsoLight = true, Then = (_, menu) => Open(menu, 1) },
        new("menu-news-wide", () => Menu(new Newsroom(_news))) { Size = new(1440, 1920), Then = (_, menu) => Open(menu, 1) },
        new("menu-news-one", () => Menu(new Newsroom(_news[..1]))),
        new("menu-news-none", () => Menu(new Newsroom([]))) { AlsoLight = true },
        new("menu-news-failed", () => Menu(new Newsroom(null))) { AlsoLight = true },
        new("menu-news-long", () => Menu(new Newsroom(Many(50)))) { Then = (_, menu) => Open(menu, 0) },
        .. Enum.GetValues<MainMenuSubMenus>().Where(tab => tab != MainMenuSubMenus.News)
            .Select(tab => new Picture($"menu-{tab}".ToLowerInvariant(), () => Menu(new Newsroom(_news), tab)) { AlsoLight = true }),
        new("page-headlines", () => Menu(new Newsroom(_news))) { Then = (_, _) => Pages.Open(new UI.Examples.Headlines(new Newsroom(_news), new Signposts())) },
        new("page-story", () => Menu(new Newsroom(_news))) { Then = (_, _) => Pages.Open(new UI.Examples.Story(_news[1], new Signposts())) },
    ];

    /// <summary>
    /// The third argument is the action itself; whatever must already be on the screen by then
    /// belongs in Before.
    /// </summary>
    public IEnumerable<Strip> Strips =>
    [
        new("page-leads-to-tab", () => Menu(new Newsroom(_news)), static (_, menu) => ((MainMenu)menu).Show(MainMenuSubMenus.Shop))
        {
            // Puts two pages over the menu, half a second apart, so that Show is called on a menu
            // that is covered.
            Before = (hand, _) =>
            {
                Pages.Open(new UI.Examples.Headlines(new Newsroom(_news), new Signposts()));
                hand.Wait(0.5f);
                Pages.Open(new UI.Examples.Story(_news[1], new Signposts()));
            },
        },
        new("menu-tab-right", () => Menu(new Newsroom(_news)), (hand, menu) => hand.Press(menu.FindAll<TabBarButton>().First())),
        new("menu-tab-left", () => Menu(new Newsroom(_news), MainMenuSubMenus.Shop), (hand, menu) => hand.Press(menu.FindAll<TabBarButton>().Last())),
        new("menu-news-second", () => Menu(new Newsroom(Many(12))), (hand, menu) => hand.Press(menu.FindAll<LeagueNewsEntry>().ElementAt(3).Find<ListRow>()!))
        {
            // Opens the first long story and scrolls down by 1800 before the action presses the
            // fourth entry, so the press happens with an opened entry further up.
            Before = (hand, menu) =>
            {
                hand.Press(menu.FindAll<LeagueNewsEntry>().First().Find<ListRow>()!);
                hand.Wait(0.6f);
                menu.Find<ScrollView>()!.Offset += new System.Numerics.Vector2(0, 1800);
            },
        },
        new("menu-news-second-short", () => Menu(new Newsroom(_news)), (hand, menu) => hand.Press(menu.FindAll<LeagueNewsEntry>().ElementAt(3).Find<ListRow>()!))
        {
            Before = (hand, menu) => hand.Press(menu.FindAll<LeagueNewsEntry>().ElementAt(1).Find<ListRow>()!),
        },
    ];

    /// <summary>
    /// Replaces the static server clock, which stays replaced after the call. The panel and
    /// UnseenNews get the same newsroom, so a fetch by one reaches the other through
    /// LatestLeagueNews. The tab is received last, when its panel is already registered.
    /// </summary>
    private static MainMenu Menu(Newsroom newsroom, MainMenuSubMenus tab = MainMenuSubMenus.News)
    {
        TimeUtils.ServerTime = () => _now;
        Purse purse = new();
        purse.Give(StoreExamples.Currencies);
        CurrencyDisplay header = new(purse, new Signposts()) { Level = 14, HasNotifications = true, News = 3, Avatar = new Art(AvatarCatalog.Find(null, null, _ => null), 88) };
        MainMenu menu = new(header) { Panels = { [MainMenuSubMenus.News] = () => new LeagueNewsPanel(newsroom, new Advertiser(), new Signposts().GoToEvents) } };
        menu.Add(new UnseenNews(newsroom));
        menu.Receive(tab);
        return menu;
    }

    /// <summary>
    /// Sets the state directly, without a press. ElementAt throws if the menu has too few entries.
    /// </summary>
    private static void Open(Element menu, int entry) => menu.FindAll<LeagueNewsEntry>().ElementAt(entry).Opened = true;

    /// <summary>
    /// Repeats the seven examples in turn, so entry 7 has the title of entry 0, but its own NewsId.
    /// Each text is 88 times 34 characters, 2992 in all.
    /// </summary>
    private static PlayerNews[] Many(int count) =>
        [.. Enumerable.Range(0, count).Select(i => _news[i % _news.Length] with { NewsId = i, Content = string.Concat(Enumerable.Repeat("Thirty letters make one of these. ", 88)) })];

    private static PlayerNews Item(string team, double hoursAgo, string title, string content) =>
        new() { Team = team, Updated = _now.AddHours(-hoursAgo), Title = title, Content = content };

    /// <summary>
    /// Null news means that each fetch fails; an empty array is a successful answer without
    /// entries.
    /// </summary>
    private sealed class Newsroom(PlayerNews[]? news) : IContentManager
    {
        private readonly Live<PlayerNewsList> _latest = new(new PlayerNewsList());

        public ILive<WeekInfos?> CurrentWeekInfos { get; } = new Live<WeekInfos?>(null);

        public ILive<PlayerNewsList> LatestLeagueNews => _latest;

        public PlayerInfo GetPlayerInfo(Guid zarnId) => new();

        /// <summary>
        /// Answers with a finished task and doesn't look at the token. A failure leaves
        /// LatestLeagueNews as it was; a success publishes the new list there before returning it.
        /// </summary>
        public Task<OnlineAsyncResult<PlayerNewsList>> FetchLeagueNews(CancellationToken cancellationToken)
        {
            if (news is null)
                return Task.FromResult<OnlineAsyncResult<PlayerNewsList>>(ServiceError.CreateZarnError(FeatureCode.ContentManager, FeatureContentManagerCode.FetchPlayerNews));
            PlayerNewsList list = new() { News = [.. news] };
            _latest.Value = list;
            return Task.FromResult<OnlineAsyncResult<PlayerNewsList>>(list);
        }
    }
}

/*
 * Drives the main menu through a simulated Player: changing tabs, the mark for unseen news, the
 * list of news, the full-screen mode and the balances. Open builds a menu whose news panel and
 * UnseenNews share one Newsroom, so a test decides what the league answers and when. Fetch asks
 * the same Newsroom without touching the news tab. Tests usually set the Newsroom first, then open
 * the menu, act, and let time pass before they look.
 */
using Zarn.Ads;
using Zarn.SportsData.News;
using Zarn.Store;
using Zarn.Store.Currencies;

namespace Zarn.Game.Tests.UI;

public sealed class MainMenuTests : IDisposable
{
    private static readonly DateTime _monday = new(2026, 3, 2, 9, 30, 0, DateTimeKind.Utc);

    private readonly Player _player = new();
    private readonly Newsroom _newsroom = new();
    private readonly Purse _purse = new();

    /// <summary>
    /// Looks the menu up at every call, so it reflects the current state. The news tab has to stay
    /// the last button of the bar for this to work.
    /// </summary>
    private static int Mark => MainMenu.Instance!.FindAll<TabBarButton>().Last().News;

    public void Dispose() => _player.Dispose();

    [Fact]
    public void Tabs_change_by_press_and_by_swipe_and_Escape_leads_home_before_it_asks()
    {
        MainMenu menu = Open();
        _player.Press(Texts.Menu_Collection);
        Assert.Equal(MainMenuSubMenus.Collection, menu.CurrentSubMenu);
        _player.Press(Texts.Button_ToTheShop);
        Assert.Equal(MainMenuSubMenus.Shop, menu.CurrentSubMenu);

        // The shop lies at the end of the row: this direction leads nowhere, while the opposite
        // one leads to the collection.
        _player.Swipe(new(200, 1500), new(900, 1500));
        Assert.Equal(MainMenuSubMenus.Shop, menu.CurrentSubMenu);
        _player.Swipe(new(900, 1500), new(200, 1500));
        Assert.Equal(MainMenuSubMenus.Collection, menu.CurrentSubMenu);

        // The first Escape only returns to the events. The question about leaving comes when the
        // player is already there.
        _player.Escape();
        Assert.Equal(MainMenuSubMenus.Events, menu.CurrentSubMenu);
        Assert.False(_player.Sees(Texts.Exit_Popup_Title));
        _player.Escape();
        Assert.True(_player.Sees(Texts.Exit_Popup_Title));
    }

    [Fact]
    public void The_news_tab_is_marked_until_its_news_were_seen()
    {
        // The 250 milliseconds matter: if the time of the last seen news were kept in whole
        // seconds, the item would seem newer than that and be marked again after the next Fetch.
        _newsroom.News = [Newsroom.Item(1, _monday.AddMilliseconds(250))];
        Open();
        Assert.Equal(Badge.Dot, Mark);
        _player.Press(Texts.Menu_News);
        Assert.Equal(0, Mark);
        _player.Press(Texts.Menu_Events);
        Fetch();
        Assert.Equal(0, Mark);

        // Newer than the item already seen, so the mark has to return.
        _newsroom.News = [Newsroom.Item(2, _monday.AddHours(1)), .. _newsroom.News];
        Fetch();
        Assert.Equal(Badge.Dot, Mark);
    }

    [Fact]
    public void News_that_come_when_the_player_has_left_the_tab_count_as_new()
    {
        _newsroom.News = [Newsroom.Item(1, _monday)];
        // The fetch that the news tab starts now waits until Answer, by which time the player is
        // in the shop. An answer that arrives there must not count as seen.
        _newsroom.IsSlow = true;
        Open();
        _player.Press(Texts.Menu_News);
        _player.Press(Texts.Menu_Shop);
        _newsroom.Answer();
        // Otherwise the following Fetch would wait as well and bring nothing.
        _newsroom.IsSlow = false;
        Fetch();
        Assert.Equal(Badge.Dot, Mark);
    }

    [Fact]
    public void News_that_do_not_come_can_be_asked_for_again_and_those_that_came_stay()
    {
        // Null makes the Newsroom answer with an error, while the empty array below is a valid
        // answer without news. The two lead to different texts.
        _newsroom.News = null;
        Open(MainMenuSubMenus.News);
        Assert.True(_player.Sees(Texts.Nothing_NoAnswer));

        _newsroom.News = [];
        _player.Press(Texts.Button_TryAgain);
        Assert.True(_player.Sees(Texts.News_Empty));

        _player.Press(Texts.Menu_Shop);
        _newsroom.News = [.. Enumerable.Range(1, 80).Select(id => Newsroom.Item(id, _monday.AddMinutes(-id)))];
        _player.Press(Texts.Menu_News);
        // Of the 80 pieces only 50 get an entry.
        Assert.Equal(50, MainMenu.Instance!.FindAll<LeagueNewsEntry>().Count());

        _player.Press(Texts.Menu_Shop);
        // A failed fetch must leave the earlier entries in place and not show the text about a
        // missing answer.
        _newsroom.News = null;
        _player.Press(Texts.Menu_News);
        Assert.True(_player.Sees(TextData.Literal("News 1")));
        Assert.False(_player.Sees(Texts.Nothing_NoAnswer));
    }

    [Fact]
    public void Only_one_piece_of_news_is_open_and_the_pressed_one_stays_under_the_finger()
    {
        // 3000 characters make an open entry tall, so closing the first one would visibly shift
        // those below it.
        string story = string.Concat(Enumerable.Repeat("A word or two. ", 200));
        _newsroom.News = [.. Enumerable.Range(1, 50).Select(id => Newsroom.Item(id, _monday.AddMinutes(-id), story))];
        Open(MainMenuSubMenus.News);
        LeagueNewsEntry[] entries = [.. MainMenu.Instance!.FindAll<LeagueNewsEntry>()];
        ScrollView list = entries[0].FindAbove<ScrollView>()!;

        _player.Press(TextData.Literal("News 1"));
        // Puts the fifth entry 400 units below the top of the list, with the open first entry
        // above it.
        list.Offset = new(0, entries[4].AreaIn(list).Top - 400);
        _player.Wait(0.1);
        float before = entries[4].CanvasArea.Top;
        entries[4].Opened = true;
        // Shortly after the change the first entry is closed, and the list must have made up for
        // the lost height. Only later does the opened entry move to the top, as the last check
        // shows.
        _player.Wait(0.2);

        Assert.Equal([entries[4]], entries.Where(entry => entry.Opened));
        Assert.Equal(before, entries[4].CanvasArea.Top, tolerance: 1f);
        _player.Wait(0.5);
        Assert.Equal(list.CanvasArea.Top, entries[4].CanvasArea.Top, tolerance: 1f);
    }

    [Fact]
    public void Newer_news_do_not_move_the_piece_that_is_being_read()
    {
        _newsroom.News = [.. Enumerable.Range(1, 50).Select(id => Newsroom.Item(id, _monday.AddMinutes(-id)))];
        Open(MainMenuSubMenus.News);
        LeagueNewsEntry read = MainMenu.Instance!.FindAll<LeagueNewsEntry>().ElementAt(20);
        ScrollView list = read.FindAbove<ScrollView>()!;
        list.Offset = new(0, read.AreaIn(list).Top - 400);
        read.Opened = true;
        _player.Wait(0.5);
        float before = read.CanvasArea.Top;

        // Newer than the other 50, so it goes in above the piece being read. Coming back to the
        // tab fetches it.
        _newsroom.News = [Newsroom.Item(51, _monday), .. _newsroom.News];
        _player.Press(Texts.Menu_Shop);
        _player.Press(Texts.Menu_News);
        // The same element must still be in use and open; entries built anew would lose the
        // reader's place.
        Assert.True(read.Opened);
        Assert.Equal(before, read.CanvasArea.Top, tolerance: 1f);
        Assert.Equal("News 51", MainMenu.Instance!.FindAll<LeagueNewsEntry>().First().News.Title);

        // New articles also appear while the list stays open.
        _newsroom.News = [Newsroom.Item(52, _monday.AddHours(1)), .. _newsroom.News];
        Fetch();
        Assert.Equal("News 52", MainMenu.Instance!.FindAll<LeagueNewsEntry>().First().News.Title);
        Assert.Equal(before, read.CanvasArea.Top, tolerance: 1f);
    }

    [Fact]
    public void A_panel_can_have_the_whole_screen_for_a_while()
    {
        MainMenu menu = Open(MainMenuSubMenus.News);
        Element panel = menu.FindAll<LeagueNewsPanel>().Single();
        float height = panel.Height;
        menu.SetActiveHeaderAndFooter(false);
        _player.Wait(0.1);
        // Without header and footer the panel has the size of the whole menu. The height noted
        // before must return exactly.
        Assert.Equal(menu.Size, panel.Size);
        Assert.False(_player.Sees(Texts.Menu_Shop));

        menu.SetActiveHeaderAndFooter(true);
        _player.Wait(0.1);
        Assert.Equal(height, panel.Height);
        Assert.True(_player.Sees(Texts.Menu_Shop));
    }

    [Fact]
    public void A_balance_has_room_for_what_it_grows_to()
    {
        Open();
        Balance coins = MainMenu.Instance!.FindAll<Balance>().First();
        float before = coins.Width;
        _purse.Give(new PlayerCurrencies { SoftQuantity = 12400 });
        _player.Wait(1);
        Assert.True(_player.Sees(TextData.Literal("12.4K")));
        // The shown number grows to "12.4K", and the element has to widen by more than 50 units
        // for it.
        Assert.True(coins.Width > before + 50);
    }

    /// <summary>
    /// The menu goes on the stage before its tab is chosen, and the wait lets the opening and the
    /// first fetch finish.
    /// </summary>
    private MainMenu Open(MainMenuSubMenus tab = MainMenuSubMenus.Events)
    {
        MainMenu menu = new(new CurrencyDisplay(_purse, new Signposts()))
        {
            Panels = { [MainMenuSubMenus.News] = () => new LeagueNewsPanel(_newsroom, new Advertiser(), new Signposts().GoToEvents) },
            Swipes = true,
        };
        menu.Add(new UnseenNews(_newsroom));
        _player.Show(menu);
        menu.Show(tab);
        _player.Wait(0.5);
        return menu;
    }

    private void Fetch()
    {
        // Background.Observe takes the task, so a Fetch on a slow Newsroom doesn't block the test.
        Background.Observe(_newsroom.FetchLeagueNews(CancellationToken.None));
        _player.Wait(0.1);
    }
}

/*
 * Shows news and event lists with different settings for the advertisements, and compares the
 * resulting order of rows with a short pattern. Sell makes an advertiser for the three placements,
 * Write makes the news, and Read turns the children of a list into the pattern. The views are
 * shown by a Player, which each test gets anew and disposes of.
 */
using Zarn.Ads;
using Zarn.Events;
using Zarn.EventScreens;
using Zarn.EventScreens.Hub;
using Zarn.EventScreens.Panels;
using Zarn.Platform.Ads;
using Zarn.Shop.Cards;
using Zarn.Shop.Collection;
using Zarn.SportsData;
using Zarn.SportsData.Athletes;
using Zarn.SportsData.News;
using Zarn.UI.Panels;

namespace Zarn.Game.Tests.UI;

/// <summary>Where advertisements stand in lists: A for one, and a dash for everything else.</summary>
public sealed class AdvertPlaceTests : IDisposable
{
    private readonly Player _player = new();

    public void Dispose() => _player.Dispose();

    /// <summary>
    /// With 5 per advertisement, 12 items get one after the 5th and one after the 10th. A shorter
    /// list gets its only one at the end, even when there is no news at all, and 0 puts a single
    /// one in front.
    /// </summary>
    [Theory]
    [InlineData(5, 12, "-----A-----A--")]
    [InlineData(5, 3, "---A")]
    [InlineData(0, 3, "A---")]
    [InlineData(5, 0, "A")]
    public void Among_the_news_of_an_athlete_there_is_always_one(int perAd, int news, string expected)
    {
        CardServices services = new CollectionExample().Services with { Content = new Newsroom { AboutAthletes = Write(news) }, Ads = Sell(new AdsConfig { PlayerNewsPerAd = perAd }) };
        Assert.Equal(expected, Read(_player.Show(new CardDetailNews(CollectionExample.Thorne, services)).Find<FoldingRows>()!));
    }

    /// <summary>
    /// Here a list that is too short isn't filled up at its end: after 2 and 4 of 5 items the last
    /// item stands alone. With 0, one stands before each item.
    /// </summary>
    [Theory]
    [InlineData(2, 5, "--A--A-")]
    [InlineData(0, 2, "A-A-")]
    public void Among_the_news_of_the_league_one_follows_after_every_few(int perAd, int news, string expected)
    {
        LeagueNewsPanel panel = _player.Show(new LeagueNewsPanel(new Newsroom { News = Write(news) }, Sell(new AdsConfig { LeagueNewsPerAd = perAd }), static () => { }));
        Assert.Equal(expected, Read(panel.Find<FoldingRows>()!));
    }

    /// <summary>The first advertisement was closed, the second one is the same as before.</summary>
    [Fact]
    public void At_the_next_visit_there_are_other_advertisements()
    {
        int made = 0;
        // Each tile that is made raises the counter, so the test can see whether a new one was
        // requested.
        Advertiser ads = new() { Enabled = [AdPlacement.LeagueNewsBanner], Config = new AdsConfig { LeagueNewsPerAd = 2 }, Tile = () => new PretendedTile($"{++made}", aspectRatio: 1) };
        LeagueNewsPanel panel = _player.Show(new LeagueNewsPanel(new Newsroom { News = Write(5) }, ads, static () => { }));
        panel.Find<ImmersiveAd>()!.Destroy();
        // The closed advertisement leaves no gap and isn't replaced while the panel stays open.
        Assert.Equal("----A-", Read(panel.Find<FoldingRows>()!));
        // Switching the panel off and on stands for the next visit, which brings both places back.
        panel.Active = false;
        panel.Active = true;
        _player.Wait(0.1);
        Assert.Equal("--A--A-", Read(panel.Find<FoldingRows>()!));

        ImmersiveAd alone = _player.Show(new ImmersiveAd(ads));
        // Read only after the first showing, so that its tile isn't counted.
        int before = made;
        alone.Active = false;
        alone.Active = true;
        Assert.Equal(before + 1, made);
        // The new tile has to replace the old one, or there would be two icons.
        Assert.Single(alone.FindAll<Icon>());
    }

    /// <summary>
    /// There is one advertisement at most, after the given number of events or at the end if there
    /// are fewer. Unlike an athlete's news, an empty list stays empty.
    /// </summary>
    [Theory]
    [InlineData(2, 3, "--A-")]
    [InlineData(5, 3, "---A")]
    [InlineData(0, 3, "A---")]
    [InlineData(0, 0, "")]
    public void Among_the_events_there_is_one_unless_the_list_is_empty(int perAd, int events, string expected)
    {
        EventWeekend weekend = new() { Ads = Sell(new AdsConfig { UpcomingEventsPerAd = perAd }) };
        for (int i = 0; i < events; i++)
            weekend.Add($"Game {i}", 60 + i, EventStatus.Upcoming, (TeamId.GB, TeamId.NYJ));
        UpcomingEventView view = _player.Show(new UpcomingEventView(weekend.Services, static _ => { }));
        Assert.Equal(expected, Read(view.Find<HubPanels<UpcomingEventPanel>>(withHidden: true)!));
    }

    private static Advertiser Sell(AdsConfig config) =>
        new() { Enabled = [AdPlacement.PlayerNewsBanner, AdPlacement.LeagueNewsBanner, AdPlacement.UpcomingEventsBanner], Config = config };

    private static PlayerNews[] Write(int count) => [.. Enumerable.Range(0, count).Select(static id => Newsroom.Item(id, Time.UtcNow))];

    /// <summary>
    /// Only direct children count, in the order of the list.
    /// </summary>
    private static string Read(Element list) => string.Concat(list.Children.Select(static row => row is ImmersiveAd ? 'A' : '-'));
}

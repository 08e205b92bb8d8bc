/*
 * Sets up a wide window in which a menu column with two event panels stands beside an open game
 * page, and checks when news of the game may show there. The constructor builds one shared stage
 * for the tests: both panels have line-ups for the same game. A test sends plays and points
 * through `_game` and `_league`, moves time on with `_player.Wait` and reads the menu through
 * Told. The menu must not tell what the field hasn't drawn yet, so the lengths of the waits are
 * part of what is checked.
 */
using Zarn.Events;
using Zarn.EventScreens;
using Zarn.EventScreens.Panels;
using Zarn.GameCenter;
using Zarn.GameCenter.LiveEvents;
using Zarn.GameCenter.Result;
using Zarn.Results.Rankings;
using Zarn.SportsData;
using Zarn.SportsData.Plays;
using Zarn.UI.Fields;
using Zarn.UI.Moments;
using Zarn.UI.Overlays;
using Zarn.UI.Stadium;

namespace Zarn.Game.Tests.GameCenter;

/// <summary>In a wide window another screen stands beside a game, or a page from there covers it.</summary>
public sealed class BesideTheGameTests : IDisposable
{
    private readonly UI.Player _player = new();
    private readonly GameExample _game = GameExample.SecondQuarter();
    /// <summary>
    /// This and the other fields without an initializer are set in the constructor, because an
    /// initializer can't refer to `_game`.
    /// </summary>
    private readonly RankingExample _league;
    private readonly GameCenterServices _services;
    private readonly HomeStadium _stadium = new();
    private readonly MenuColumn _menu;
    private readonly GameCenterPage _page;

    public BesideTheGameTests()
    {
        _league = new RankingExample(_game);
        _services = _league.Services;
        // Another line-up for the same game.
        ZarnEvent other = _game.Services.Events.Events.AvailableEvents.Value.First(one => one.Id != _game.Event.Id && one.HasGame(_game.Game.GameKey));
        EventWeekend.Register(other, 5, 0, 2, 1, 3);
        HubPanels<LiveEventPanel> events = new(one => new LiveEventPanel(one, _services.Events));
        // The order counts: Told takes the first panel for the event of the open page and the
        // second for the other line-up.
        events.Show([_game.Event, other]);
        _menu = new MenuColumn(events);
        _player.Resize(1920, 1080);
        _player.Show(new Engine.Element { Place = Place.Fill(), Children = [_stadium, _menu] });
        _page = new GameCenterPage(_game.Event, _services);
        Pages.Open(_page);
        _player.Wait(1);
    }

    [Fact]
    public void Nothing_beside_a_game_is_ahead_of_the_ball()
    {
        Assert.Equal(["31.5", "5th", "31.5"], Told());
        // Score returns 0.1 s after the play, so the old values are still expected 1.3 s after it
        // and the new ones 3.3 s after it.
        Score(points: 60, place: 100);
        _player.Wait(1.2);
        Assert.Equal(["31.5", "5th", "31.5"], Told());
        _player.Wait(2);
        Assert.Equal(["60.0", "100th", "60.0"], Told());

        Pages.Open(new EventLeaderboardUI(_game.Event, _services, _league), after: _page);
        _player.Wait(1);
        // Kept from before the play, so that the same entry can be compared while the news is held
        // back and once it is told.
        string best = Best();
        _game.Happen(new PlayData
        {
            PlayType = KtzPlayType.PlayFromScrimmage,
            PlaySubType = KtzPlaySubType.Rush,
            Quarter = 4,
            Team = TeamId.GB,
            Opponent = TeamId.NYJ,
            Down = 1,
            Distance = 10,
            YardLine = 28,
            YardLineTerritory = TeamId.NYJ,
            YardsToEndZone = 28,
            YardsGained = 20,
            PlayStats = [new PlayStats { Type = StatType.RushingYards, Team = TeamId.GB, Yards = 20 }],
        });
        _player.Wait(0.1);
        // The league changes 0.1 s after the play. At 0.6 s the board must still name the 2nd
        // quarter and the old points, at 3.6 s the 4th quarter and other points.
        _league.Earned = 50;
        _league.Change();
        _player.Wait(0.5);
        Assert.True(_player.Sees(Texts.Ranking_LiveQuarter(GameTexts.QuarterTitle(2))));
        Assert.Equal(best, Best());
        _player.Wait(3);
        Assert.True(_player.Sees(Texts.Ranking_LiveQuarter(GameTexts.QuarterTitle(4))));
        Assert.NotEqual(best, Best());

        // Takes the first text with a decimal point in the first entry. First throws if there is
        // none, so a missing entry or number fails the test.
        string Best() => _player.Stage.Root.Find<LeaderboardEntry>()!.FindAll<Label>().Select(static label => label.Text).First(static text => text.Contains('.'));
    }

    /// <summary>The league counts such a play at once, but the field draws it only when the referees have decided.</summary>
    [Fact]
    public void Points_of_a_play_under_review_wait_until_it_has_been_drawn()
    {
        _game.Happen(new PlayData { Description = "The ruling on the field is a catch, play under review." });
        _player.Wait(0.1);
        _game.Earn(60, 22.8f, 9.4f, 14.08f, 8.6f);
        // Four seconds are longer than the 3.3 s after which the touchdown of the test above is
        // told, so it is the review that holds the points back and not the usual delay.
        _player.Wait(4);
        Assert.Equal("31.5", Told()[0]);
        // A new play ends the review. From then on the usual delay runs: nothing after 1.1 s, the
        // new points after 3.1 s.
        Score(points: 60, place: 100);
        _player.Wait(1);
        Assert.Equal("31.5", Told()[0]);
        _player.Wait(2);
        Assert.Equal("60.0", Told()[0]);

        // Without a connection the ruling may never come.
        _game.Happen(new PlayData { Description = "The ruling on the field is a fumble, play under review." });
        _player.Wait(0.1);
        _game.Earn(70, 22.8f, 9.4f, 14.08f, 8.6f);
        _player.Wait(4);
        Assert.Equal("31.5", Told()[0]);
        // No further play arrives here. The cut connection alone lets the held points through,
        // within 0.1 s.
        _game.IsCutOff.Value = true;
        _player.Wait(0.1);
        Assert.Equal("70.0", Told()[0]);
    }

    [Fact]
    public void While_a_page_covers_the_game_points_come_at_once_and_a_touchdown_lights_up_the_stadium()
    {
        Score(points: 60, place: 100);
        _player.Wait(0.5);
        Assert.Equal("31.5", Told()[0]);
        // The points of the touchdown have been held for 0.6 s at this point. Once the page is
        // covered there is no drawing to wait for, so they appear without the rest of the delay.
        Pages.Open(new Cover(), after: _menu);
        _player.Wait(0.5);
        Assert.False(_page.ActiveInTree);
        Assert.Equal("60.0", Told()[0]);

        Assert.False(_stadium.Celebrates);
        Score(points: 70, place: 90);
        _player.Wait(0.1);
        Assert.Equal("70.0", Told()[0]);
        Assert.True(_stadium.Celebrates);
        // Counted from the play, the stadium is lit at 0.2 s and still at 3.0 s, and dark at 3.5
        // s.
        _player.Wait(2.8);
        Assert.True(_stadium.Celebrates);
        _player.Wait(0.5);
        Assert.False(_stadium.Celebrates);

        _player.Escape();
        _player.Wait(1);
        Assert.True(_page.ActiveInTree);
        // The stadium has celebrated the touchdown already, so the page mustn't celebrate it again
        // on coming back.
        Assert.Null(_player.Stage.Root.Find<CardMoment>());
        // With the game page closed, a touchdown no longer lights the stadium, although the league
        // still counts it.
        _page.Close();
        _player.Wait(0.5);
        Score(points: 80, place: 80);
        _player.Wait(0.1);
        Assert.False(_stadium.Celebrates);
    }

    [Fact]
    public void A_chat_over_the_menu_stays_open_beside_the_result()
    {
        Sheet chat = new(Texts.Icon_Chat, new TextField());
        // The sheet is opened on the menu and not on the game page, so the result can take the
        // page's place without closing the chat or waiting for it.
        chat.Open(_menu);
        _game.Happen(new PlayData { PlayType = KtzPlayType.EndGame, Quarter = 4, Team = TeamId.GB, Opponent = TeamId.NYJ });
        _player.Wait(3);
        Assert.NotNull(_player.Stage.Root.Find<ResultPage>());
        Assert.True(chat.IsOpen);
    }

    /// <summary>In a narrow window the menu is hidden meanwhile.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_frame_beside_the_game_follows_the_event_that_is_chosen_there(bool isNarrow)
    {
        if (isNarrow)
            _player.Resize(1080, 1920);
        _player.Press(_page.Find<ScreenBar>()!.Find<Label>()!);
        // Pressing the label in the page's bar has opened the list of events. The entry must be
        // one that isn't watched, or the choice would change nothing.
        _player.Press(_player.Stage.Root.FindAll<LiveEventEntry>().First(static entry => !entry.IsWatched));
        // Without this check the last one could pass although the choice had no effect, since the
        // frame would still fit the first event.
        Assert.NotEqual(_game.Event, _page.WatchedEvent.Event);
        _player.Resize(1920, 1080);
        // Single also fails when two buttons are lit, so the old frame must have gone.
        Assert.Equal(_page.WatchedEvent.Event.Id, Assert.Single(_menu.FindAll<ButtonBase>(), static button => button.IsLit).Subject);
    }

    public void Dispose() => _player.Dispose();

    /// <summary>A touchdown of the player's own athletes.</summary>
    private void Score(float points, int place)
    {
        _game.Pass(28, 28, TeamId.NYJ, 1, 10, scores: true);
        _player.Wait(0.1);
        _game.Earn(points, 22.8f, 9.4f, 14.08f, 8.6f);
        _league.Own = place - 1;
        _league.Change();
    }

    /// <summary>What the menu tells: the first athlete's points and the place in the event, and his points in the other line-up.</summary>
    private string[] Told()
    {
        string[][] texts = [.. _menu.FindAll<LiveEventPanel>().Select(static panel => panel.FindAll<Label>().Select(static label => label.Text).ToArray())];
        return [PointsIn(texts[0]), texts[0].First(static text => text.EndsWith("th", StringComparison.Ordinal)), PointsIn(texts[1])];

        static string PointsIn(string[] texts) => texts.First(static text => text.Contains('.') && char.IsDigit(text[0]));
    }

    private sealed class Cover : Page;
}

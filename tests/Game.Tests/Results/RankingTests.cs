/*
 * Checks the ranking page of a live event with ten thousand managers, whose rows are loaded while
 * the player scrolls. RankingExample plays the league: it answers after a delay, records in Asked
 * what was requested, and can fail, change or become official. Tests set it up first where the
 * first load matters, then call Open, move the list and run frames. MissingRows is the common
 * measure: it names the rows in view that have no content yet.
 */
using System.Numerics;
using Zarn.GameCenter;
using Zarn.Results.Rankings;
using Zarn.SportsData;
using Zarn.SportsData.Leaderboards;
using Zarn.SportsData.Schedules;
using Zarn.SportsData.Scores;
using Zarn.UI.Football;
using Zarn.UI.Lineups;

namespace Zarn.Game.Tests.Results;

public sealed class RankingTests : IDisposable
{
    private const int Managers = 10_000, Own = 7_311;

    /// <summary>
    /// Three frames of 0.02 seconds, so rows must be requested before they come into view.
    /// </summary>
    private static readonly TimeSpan _usual = TimeSpan.FromMilliseconds(60);

    private readonly ClientStage _client = new();
    private readonly GameExample _game = GameExample.SecondQuarter();
    private readonly RankingExample _league;
    private readonly EventLeaderboardUI _page;

    public RankingTests()
    {
        LocalizationDB.Init(LanguageID.English);
        _league = new RankingExample(_game) { Count = Managers, Own = Own, Latency = _usual };
        // The page isn't on the stage until Open, so a test can still change the league, such as
        // Own, before the first request.
        _page = _league.Page;
    }

    private RankingList List => _page.Find<RankingList>()!;

    public void Dispose() => _client.Dispose();

    [Fact]
    public void Scrolling_through_ten_thousand_managers_shows_no_gap()
    {
        Open();
        Assert.Equal(Managers, List.Count);

        // The speed of a fast mouse wheel: a notch of 160 in every second frame.
        for (int frame = 0; frame < 1500; frame++)
        {
            List.Offset += new Vector2(0, 80);
            _client.Run(0.02);
            // Checked after every frame, since a gap that closes again a moment later would be
            // visible too.
            Assert.Empty(MissingRows());
        }
    }

    [Fact]
    public void The_ranking_can_jump_to_the_players_own_row_and_back_to_the_top()
    {
        Open();
        Press(Texts.Ranking_MyPosition);
        _client.Run(0.3);

        Assert.True(List.ViewOf(Own)!.Find<ListRow>()!.IsOwn);
        Assert.InRange(List.IndexAtCentre, Own - 1, Own + 1);
        _client.Run(0.3);
        Assert.Empty(MissingRows());
        // The thousands of rows in between aren't requested.
        Assert.InRange(_league.Asked.Distinct().Count(), 1, 12);

        Press(Texts.Ranking_Top);
        _client.Run(0.5);
        Assert.Equal(0, List.Offset.Y);
    }

    [Fact]
    public void New_places_are_written_into_the_visible_rows_without_moving_them()
    {
        Open();
        List.JumpTo(199, immediately: true);
        _client.Run(0.5);
        float offset = List.Offset.Y;
        string before = PointsOf(199);

        _league.Earned = 30;
        _league.Change();
        // Waits for the new points to arrive and checks on the way that no row is emptied while
        // its replacement loads.
        while (PointsOf(199) == before)
        {
            _client.Run(0.02);
            Assert.Empty(MissingRows());
        }
        _client.Run(0.5);

        Assert.Equal(offset, List.Offset.Y);
        Assert.All(SeenRows(), row => Assert.True(float.Parse(PointsOf(row), System.Globalization.CultureInfo.InvariantCulture) > 190));
    }

    /// <summary>The league ranks a play some seconds after it has counted it.</summary>
    [Fact]
    public void The_players_own_points_are_those_of_the_game_until_the_ranking_is_official()
    {
        _league.Own = 4;
        Open();
        // Earn sets the points and doesn't add to earlier ones: first 100 + 12 = 112, then 100 +
        // 45 = 145. The league has announced nothing yet, so both the head and the row take them
        // from the game.
        _game.Earn(100, 12);
        _client.Run(0.1);
        Assert.Equal(("112.0", "112.0", MedalMetal.Silver), Own());
        _game.Earn(100, 45);
        _client.Run(0.1);
        Assert.Equal(("145.0", "145.0", MedalMetal.Gold), Own());
        // What the league ranks last counts, even if it has corrected a play.
        _league.IsLive = false;
        _league.Change();
        _client.Run(1);
        Assert.Equal(("171.5", "171.5", MedalMetal.Gold), Own());

        (string Head, string Row, MedalMetal? Medal) Own()
        {
            LeaderboardPlayerSummary head = _page.Find<LeaderboardPlayerSummary>()!;
            // The points are the one text in the head with a decimal point.
            return (head.FindAll<Label>().Single(static text => text.Text.Contains('.')).Text, PointsOf(4), head.Find<Medal>()?.Metal);
        }
    }

    [Fact]
    public void Loaded_rows_stay_while_requests_fail_and_the_missing_ones_follow_later()
    {
        Open();
        _league.Fails = true;
        // The change calls for new data, which now fails. The rows at the top were loaded before
        // and must survive that, as the return to them shows.
        _league.Change();
        List.JumpTo(5_000, immediately: true);
        _client.Run(60);
        Assert.NotEmpty(MissingRows());
        // The failed request is repeated, but not too often.
        Assert.InRange(_league.Asked.Count, 5, 40);
        List.SnapToTop();
        _client.Run(0.1);
        Assert.Empty(MissingRows());

        _league.Fails = false;
        List.JumpTo(5_000, immediately: true);
        // Long enough for the pause after a failed request to run out, so that the next try can
        // succeed.
        _client.Run(31);
        Assert.Empty(MissingRows());
    }

    [Fact]
    public void The_ranking_is_shown_to_players_who_do_not_take_part()
    {
        _league.Own = null;
        Open();
        Assert.Empty(MissingRows());
        Assert.DoesNotContain(_page.FindAll<Button>(), static button => button.Text == Texts.Ranking_MyPosition);
    }

    [Fact]
    public void An_answer_that_arrives_as_the_page_closes_is_ignored()
    {
        Open();
        // Destroys the page at the very moment the league answers. It is set after Open, so that
        // the page has loaded normally before.
        _league.Answering = _page.Destroy;
        List.JumpTo(5_000, immediately: true);
        _client.Run(0.1);
        Assert.DoesNotContain(_client.Log.Entries, static entry => entry.Level >= LogLevel.Error);
    }

    /// <summary>The two rows count as equal, since the line-up is where it was.</summary>
    [Fact]
    public void A_name_that_comes_later_is_written_into_the_row()
    {
        LeaderboardEntry entry = new(_league, static manager => manager.Score, static _ => { });
        _client.Stage.Root.Children.Add(entry);
        LeaderBoardScore early = new() { PlayerId = Guid.NewGuid(), Score = 50 }, late = early with { PlayerName = "Juno", ManagerLevel = 9 };
        Assert.Equal(early, late);
        entry.Show(early);
        // Because the two scores are equal, a row that skipped equal values would never show the
        // name.
        entry.Show(late);
        Assert.Contains(entry.FindAll<Label>(), static label => label.Text == "Juno");
    }

    [Fact]
    public async Task A_line_up_in_the_ranking_shows_only_athletes_who_were_on_the_field()
    {
        GameExample game = GameExample.SecondQuarter();
        DeckScoreHistory score = (await _league.GetDeckScore(game.Event.Id, Guid.NewGuid(), CancellationToken.None)).Result!;
        // This is the local Open below, which shows the line-up and not the ranking page.
        Element cards = Open();
        Assert.Equal(score.CardScores.Count, cards.FindAll<CardPlace>().Count());
        // Makes sure that the example has athletes who didn't play; otherwise the check above
        // would prove little.
        Assert.True(score.CardScores.Count < game.Event.Lineup!.ActiveSlots.Count + game.Event.Lineup.BenchedSlots.Count);

        // One of them is hurt, which matters only as long as he may have to play.
        Assert.Single(cards.FindAll<CardPlace>(), static place => place.Card.Mark is not null);
        game.End();
        Assert.DoesNotContain(Open().FindAll<CardPlace>(), static place => place.Card.Mark is not null);

        Element Open()
        {
            Element opened = new LeaderboardEntryDrawer(game.Services.Events.Content, game.Event, game.Event.Lineup!, score);
            _client.Stage.Root.Children.Add(opened);
            return opened;
        }
    }

    [Fact]
    public void In_an_event_of_several_games_the_clock_is_that_of_the_present_one()
    {
        GameExample games = GameExample.Special();
        games.Pass(8, 25, TeamId.GB, 1, 10);
        RankingExample league = new(games);
        EventLeaderboardUI page = league.Page;
        _client.Stage.Root.Children.Add(page);
        _client.Run(1);
        Assert.Contains("07:05", State());
        (games.Event.ScheduleList[0].Status, games.Event.ScheduleList[1].Status) = (ScheduleStatus.Ended, ScheduleStatus.Live);
        league.Change();
        _client.Run(1);
        Assert.Equal(["Live, 1st quarter", "15:00"], State());

        // Reads the labels anew whenever it is enumerated, so each check sees the current clock.
        IEnumerable<string> State() => page.Find<RankingState>()!.FindAll<Label>().Select(static text => text.Text);
    }

    private void Open()
    {
        _client.Stage.Root.Children.Add(_page);
        _client.Run(1);
    }

    private void Press(TextData text) => _page.FindAll<Button>().Single(button => button.Text == text).Click();

    private IEnumerable<int> SeenRows()
    {
        (int first, int last) = List.RowsInView;
        // Both ends are in view, hence the + 1: rows 3 to 7 are five rows.
        return Enumerable.Range(first, last - first + 1);
    }

    /// <summary>
    /// A row is missing if it has no view, and also if its view holds no ListRow yet.
    /// </summary>
    private int[] MissingRows() => [.. SeenRows().Where(row => List.ViewOf(row)?.Find<ListRow>() is null)];

    /// <summary>
    /// The points are the last label of a row. The row must be in view, since others may have no
    /// view to read.
    /// </summary>
    private string PointsOf(int row) => List.ViewOf(row)!.FindAll<Label>().Last().Text;
}

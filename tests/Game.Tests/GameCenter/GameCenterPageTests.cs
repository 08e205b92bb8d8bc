/*
 * Runs the page of a live game on a client stage and checks what it shows, in which order and
 * after how long. Most tests get a GameExample, put its page on the stage with Watch, feed it
 * plays, points or the end of the event, and move time on with `_client.Run`. Sees, Reads and
 * FindButton then search the tree for an element, a text or a button. Nothing moves between two
 * calls of Run, so the pauses in a test decide which state it meets. A few tests build a single
 * part, such as the result, without the page.
 */
using Zarn.Ads;
using Zarn.DevTools.Toolbox.Mocks;
using Zarn.Engine.Input;
using Zarn.Events;
using Zarn.Events.Configuration;
using Zarn.Events.Selection;
using Zarn.EventScreens;
using Zarn.GameCenter;
using Zarn.GameCenter.Field;
using Zarn.GameCenter.Lineup;
using Zarn.GameCenter.LiveEvents;
using Zarn.GameCenter.Points;
using Zarn.GameCenter.Result;
using Zarn.GameCenter.Scoring;
using Zarn.Online.Errors;
using Zarn.Online.Parameters;
using Zarn.Shop;
using Zarn.SportsData;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Schedules;
using Zarn.SportsData.Scores;
using Zarn.Store.Cards;
using Zarn.UI.Cards;
using Zarn.UI.Fields;
using Zarn.UI.Football;
using Zarn.UI.Lineups;
using Zarn.UI.Moments;
using Zarn.UI.Overlays;

namespace Zarn.Game.Tests.GameCenter;

/// <summary>The page of a running game.</summary>
public sealed class GameCenterPageTests : IDisposable
{
    /// <summary>
    /// The test framework creates the class anew for each test, so no test meets the stage of
    /// another.
    /// </summary>
    private readonly ClientStage _client = new();

    /// <summary>
    /// The tests look for English texts, so the language must be set before a page is built.
    /// </summary>
    public GameCenterPageTests() => LocalizationDB.Init(LanguageID.English);

    [Fact]
    public void A_medal_waits_until_the_cards_have_had_their_moment()
    {
        GameExample example = Watch(GameExample.SecondQuarter());

        example.Pass(28, 28, TeamId.NYJ, 1, 10, scores: true);
        _client.Run(1);
        // Counted from the touchdown, the points come at 1 s and are still hidden at 1.5 s. At 3.5
        // s the total and the cards' moment are there, at 5.5 s the medal.
        example.Earn(60, 22.8f, 9.4f, 14.08f, 8.6f);
        _client.Run(0.5);
        Assert.False(Sees<CardMoment>());
        Assert.False(Sees<MedalBanner>());
        // The total and the athletes' rows must not give the result away either.
        Assert.True(Reads("86.40"));
        Assert.False(Reads("60.00"));
        _client.Run(2);
        Assert.True(Reads("60.00"));
        Assert.True(Sees<CardMoment>());
        Assert.False(Sees<MedalBanner>());

        _client.Run(2);
        Assert.False(Sees<CardMoment>());
        Assert.True(Sees<MedalBanner>());

        _client.Run(3);
        // Falls back and climbs again to the total that brought the medal before. The banner
        // mustn't come a second time.
        example.Earn(50);
        _client.Run(1);
        example.Earn(60, 22.8f, 9.4f, 14.08f, 8.6f);
        _client.Run(1);
        Assert.False(Sees<MedalBanner>());
    }

    /// <summary>The next play may arrive before the field has shown the touchdown.</summary>
    [Theory]
    [InlineData("nothing")]
    [InlineData("the try")]
    [InlineData("a break")]
    public void A_touchdown_is_first_shown_and_then_celebrated_whatever_happens_meanwhile(string meanwhile)
    {
        GameExample example = Watch(GameExample.SecondQuarter());

        example.Pass(28, 28, TeamId.NYJ, 1, 10, scores: true);
        _client.Run(0.3);
        Assert.False(Reads("Passing touchdown"));
        Assert.False(Sees<CardMoment>());
        if (meanwhile == "the try")
            example.Happen(new PlayData { PlayType = KtzPlayType.Try, PlaySubType = KtzPlaySubType.TryKick, Team = TeamId.GB, Opponent = TeamId.NYJ });
        else if (meanwhile == "a break")
            Break(example);
        // A play that arrives meanwhile hurries the touchdown on to its celebration, so 0.1 s is
        // enough. Without one the field takes its time, and the test waits 2 s.
        _client.Run(meanwhile == "nothing" ? 2 : 0.1);
        // The try brings a description of its own in place of the touchdown's, while a break
        // leaves it standing.
        Assert.Equal(meanwhile != "the try", Reads("Passing touchdown"));
        Assert.True(Sees<CardMoment>());
        // The next play mustn't cut the celebration short: it is still there 2 s later and gone
        // after 3.5 s.
        example.Pass(3, 30, TeamId.GB, 1, 10);
        _client.Run(2);
        Assert.True(Sees<CardMoment>());
        _client.Run(1.5);
        Assert.False(Sees<CardMoment>());
    }

    /// <summary>The league tells only the newest play to a player who comes in the middle of a game.</summary>
    [Fact]
    public void What_happened_before_the_player_came_is_no_news()
    {
        GameExample example = Watch(new GameExample((TeamId.GB, TeamId.NYJ)));
        // The first play to reach the page counts as the state of the game and not as news. Its
        // score and clock are read, but nobody celebrates.
        example.Pass(28, 28, TeamId.NYJ, 1, 10, scores: true);
        _client.Run(0.8);
        Assert.True(Reads("27"));
        Assert.True(Reads("07:05"));
        _client.Run(2.2);
        Assert.False(Sees<CardMoment>());
        // The same touchdown once more. As the second play since the page was opened it is news.
        example.Pass(28, 28, TeamId.NYJ, 1, 10, scores: true);
        _client.Run(3);
        Assert.True(Sees<CardMoment>());
    }

    /// <summary>The league tells him nothing but the play that the referees still look at.</summary>
    [Fact]
    public void Who_comes_during_a_review_reads_score_and_clock()
    {
        GameExample example = Watch(new GameExample((TeamId.GB, TeamId.NYJ)));
        // This play carries no score or clock of its own, yet both must be readable, and the page
        // mustn't claim that it still waits for a first play.
        example.Happen(new PlayData { Description = "The ruling on the field is a catch, play under review." });
        _client.Run(0.8);
        Assert.True(Reads("21"));
        Assert.True(Reads("07:05"));
        Assert.False(Reads("Awaiting first play"));
    }

    /// <summary>Each athlete has a line with his own game there.</summary>
    [Fact]
    public void In_an_event_of_several_games_what_happened_before_is_no_news_either()
    {
        GameExample example = Watch(new GameExample((TeamId.GB, TeamId.NYJ), (TeamId.KC, TeamId.SF)));
        _client.Run(4);
        // Here, too, the first play that arrives is taken as the past, and the same one sent again
        // is news.
        example.Pass(28, 28, TeamId.NYJ, 1, 10, scores: true);
        _client.Run(0.5);
        Assert.False(Reads("Touchdown"));
        example.Pass(28, 28, TeamId.NYJ, 1, 10, scores: true);
        _client.Run(0.5);
        Assert.True(Reads("Touchdown"));
    }

    /// <summary>Otherwise one number covers the other on their way to the total.</summary>
    [Fact]
    public void The_second_athletes_points_fly_when_the_first_ones_have_arrived()
    {
        GameExample example = GameExample.SecondQuarter();
        PlayAthletes athletes = new(example.Services.FindAthlete);
        // The athletes stand on the stage without the page, so the test decides itself which play
        // and which scores they are shown.
        _client.Stage.Root.Children.Add(athletes);
        List<float> earned = [];
        athletes.Earned += (_, points) => earned.Add(points);
        athletes.Show(PlaysOnField.Of(example.GetAllGamePlay(example.Game.GameKey), TeamId.GB).Last, TeamId.NYJ, example.Event.Lineup);
        // An empty score comes first as the state to compare with. The full one that follows makes
        // the points new, and so they fly.
        athletes.Show(example.Event.Lineup, new EventDeckScoreData());
        athletes.Show(example.Event.Lineup, example.GetDeckScore(example.Event).Value);
        _client.Run(0.4);
        Assert.Equal([0.88f], earned);
        // The next play has begun meanwhile.
        athletes.Show(example.Event.Lineup, new EventDeckScoreData());
        // The score shown is empty again, but the second number is already waiting its turn and
        // must still arrive.
        _client.Run(0.2);
        Assert.Equal([0.88f, 4.2f], earned);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Points_fly_to_the_total_unless_a_sheet_covers_it(bool isSwapping)
    {
        GameExample example = Watch(GameExample.SecondQuarter());
        _client.Run(1);
        // The button opens the sheet for swapping, which lies over the total.
        if (isSwapping)
            _client.Stage.Root.Find<LineupBar>()!.Find<Button>()!.Click();
        // The league counts the play after it has been drawn.
        example.Earn();
        _client.Run(1);
        // The call without figures left the athletes with no points, so the 22.8 is new. After 0.2
        // s the number must still be under way to be found.
        example.Earn(31.52f, 22.8f);
        _client.Run(0.2);
        Assert.Equal(!isSwapping, Sees<Flight>());
    }

    [Fact]
    public void Whoever_comes_in_has_no_points_yet_and_whoever_goes_out_keeps_his()
    {
        Watch(GameExample.SecondQuarter());
        _client.Stage.Root.Find<LineupBar>()!.Find<Button>()!.Click();
        _client.Run(1);
        string[] before = Points();
        // Makes sure that the athlete who comes in has points already. Otherwise the 0.0 expected
        // below would prove nothing.
        Assert.Equal("12.4", before[5]);
        Press(3);
        Press(5);
        // The athletes of places 3 and 5 have changed places. The one who came in shows 0.0
        // instead of his 12.4, the one who went out takes his points along to place 5, and the
        // others keep theirs.
        Assert.Equal([.. before[..3], "0.0", before[4], before[3], before[6]], Points());

        void Press(int place)
        {
            Places().ElementAt(place).Find<ButtonBase>()!.Click();
            _client.Run(1);
        }

        IEnumerable<CardPlace> Places() => _client.Stage.Root.Find<SwapSheet>()!.FindAll<CardPlace>();

        // Relies on the points being the last label of a place.
        string[] Points() => [.. Places().Select(static place => place.FindAll<Label>().Last().Text)];
    }

    [Fact]
    public void A_play_is_described_once_the_ball_is_down_and_the_description_outlasts_a_break()
    {
        GameExample example = Watch(GameExample.SecondQuarter());

        example.Pass(12, 28, TeamId.NYJ, 1, 10);
        // The description is missing 1 s after the play and there at 2.2 s, so it doesn't tell the
        // outcome while the ball is still on its way.
        _client.Run(1);
        Assert.False(Reads("12 yards from the NYJ 28"));
        _client.Run(1.2);
        Assert.True(Reads("12 yards from the NYJ 28"));

        // Long after the play its points still stand there, and the break that follows adds its
        // own words without removing them.
        _client.Run(5);
        Assert.True(Reads("+4.20"));
        Break(example);
        _client.Run(1);
        Assert.True(Reads("TV break"));
        Assert.True(Reads("+4.20"));
    }

    [Fact]
    public void After_an_outage_the_missed_plays_are_not_shown_one_by_one()
    {
        GameExample example = Watch(GameExample.SecondQuarter());

        example.Pass(28, 28, TeamId.NYJ, 1, 10, scores: true);
        // All 51 plays arrive with no time between them, so the page gets them as one backlog with
        // the touchdown at its start.
        for (int missed = 0; missed < 50; missed++)
            example.Pass(3, 30, TeamId.GB, 1, 10);
        _client.Run(2.2);

        Assert.False(Sees<CardMoment>());
        // The newest play gained 3 yards on 1st & 10, which leaves 2nd & 7. Only this state is to
        // be seen, and the touchdown isn't celebrated.
        Assert.True(Reads("2nd & 7"));
    }

    [Fact]
    public void The_player_can_switch_between_several_live_events()
    {
        Watch(GameExample.SecondQuarter().WithOtherEvents());

        ChooseEvent();
        // Choosing an entry must do two things: close the sheet with the list and show the other
        // event.
        _client.Stage.Root.FindAll<LiveEventEntry>().ElementAt(1).Click();
        _client.Run(1);

        Assert.False(Sees<Sheet>());
        Assert.True(Reads("2 games"));
        Assert.True(Reads("Sunday Special"));
    }

    [Fact]
    public void The_end_of_the_game_shows_its_result_whatever_is_open()
    {
        GameExample example = Watch(GameExample.SecondQuarter().WithOtherEvents());

        ChooseEvent();
        // Makes sure that a sheet is open at all, so that its absence after the end means
        // something.
        Assert.True(Sees<Sheet>());
        example.Happen(new PlayData { PlayType = KtzPlayType.EndGame, Quarter = 4, Team = TeamId.GB, Opponent = TeamId.NYJ });
        _client.Run(3);

        Assert.False(Sees<Sheet>());
        Assert.True(Sees<ResultPage>());
    }

    /// <summary>It would close the chat in the middle of a word, and the next letters would skip the winner.</summary>
    [Theory]
    [InlineData("the chat")]
    [InlineData("another page")]
    [InlineData("another event")]
    public void The_result_waits_until_a_message_is_written(string seenNext)
    {
        GameExample example = GameExample.SecondQuarter().WithOtherEvents();
        // The opening isn't awaited. It goes on while the test runs the client.
        Background.Observe(Pages.Open(new GameCenterPage(example.Event, example.Services)));
        _client.Run(1);
        Sheet chat = new(Texts.Icon_Chat, new TextField());
        // The sheet has a text field and is opened on the game page itself. The sheet with the
        // list of events in the test above holds nothing to write and is closed by the result.
        chat.Open(_client.Stage.Root.Find<GameCenterPage>());
        example.Happen(new PlayData { PlayType = KtzPlayType.EndGame, Quarter = 4, Team = TeamId.GB, Opponent = TeamId.NYJ });
        example.End();
        // Longer than the 35 s after which the result comes even without a last play, so it is the
        // open chat that holds it back.
        _client.Run(40);
        Assert.True(chat.IsOpen);
        Assert.False(Sees<ResultPage>());

        Elsewhere elsewhere = new();
        // Closing the chat brings the result. Another page keeps it waiting until that page is
        // closed, and choosing another event drops it.
        if (seenNext == "another page")
            Background.Observe(Pages.Open(elsewhere));
        else
            chat.Close();
        if (seenNext == "another event")
        {
            // Waits less than the usual second, so that the other event is chosen soon after the
            // chat has closed.
            ChooseEvent(within: 0.4);
            _client.Stage.Root.FindAll<LiveEventEntry>().First(static entry => !entry.IsWatched).Click();
        }
        _client.Run(3);
        Assert.Equal(seenNext == "the chat", Sees<ResultPage>());
        if (seenNext == "another page")
        {
            elsewhere.Close();
            _client.Run(3);
            Assert.True(Sees<ResultPage>());
        }
    }

    /// <summary>In a narrow window the page covers the game, so that the player wouldn't notice its end.</summary>
    [Fact]
    public void An_athletes_points_make_way_for_the_result()
    {
        GameExample example = GameExample.SecondQuarter();
        Background.Observe(Pages.Open(new GameCenterPage(example.Event, example.Services)));
        _client.Run(1);
        // The click on the row unfolds the athlete's points, and the click on them opens their
        // page, which then covers the game.
        _client.Stage.Root.Find<AthleteInPlay>()!.Find<ButtonBase>()!.Click();
        _client.Run(1);
        _client.Stage.Root.Find<PointsDrawer>()!.Click();
        _client.Run(1);
        Assert.True(Sees<AthletePointsPage>());
        // Proves that the game is really covered, so the result has to come from a page that isn't
        // on the stage at the moment.
        Assert.False(Sees<GameCenterPage>());

        example.Happen(new PlayData { PlayType = KtzPlayType.EndGame, Quarter = 4, Team = TeamId.GB, Opponent = TeamId.NYJ });
        example.End();
        _client.Run(3);
        Assert.False(Sees<AthletePointsPage>());
        Assert.True(Sees<ResultPage>());
    }

    /// <summary>
    /// The player may be changing athletes. A break on television doesn't end the offer, and the next play does only after a while.
    /// </summary>
    [Theory]
    [InlineData(null, 1)]
    [InlineData(20f, 1)]
    [InlineData(40f, 0)]
    public void The_half_time_offer_waits_until_nothing_else_is_open(float? isOverFor, int times)
    {
        GameExample example = Watch(GameExample.SecondQuarter());
        int told = 0;
        // Counts the offers, since both a missing and a repeated one would be wrong.
        _client.Stage.Root.Find<ActionBanners>()!.HalfTime += () => told++;
        Sheet other = new(Texts.Game_Swap, new Engine.Element());
        // This sheet stands for whatever the player is busy with. While it is open the offer must
        // wait.
        other.Open();
        example.Happen(new PlayData { PlayType = KtzPlayType.EndQuarter, Quarter = 2, Team = TeamId.GB, Opponent = TeamId.NYJ });
        _client.Run(3);
        Assert.True(Sees<BowlWord>());
        Break(example);
        _client.Run(1);
        // With null no next play comes and the offer stays good. It outlasts 20 s of the next
        // play, but after 40 s it has lapsed and closing the sheet brings nothing.
        if (isOverFor is { } seconds)
        {
            example.Pass(12, 28, TeamId.NYJ, 1, 10);
            _client.Run(seconds);
        }
        Assert.Equal(0, told);
        other.Close();
        _client.Run(1);
        Assert.Equal(times, told);
    }

    /// <summary>In a fast league, or after a pause of the network, the next play comes before the word has lit up.</summary>
    [Fact]
    public void The_half_time_offer_comes_also_when_the_next_play_is_there_at_once()
    {
        GameExample example = Watch(GameExample.SecondQuarter());
        int told = 0;
        _client.Stage.Root.Find<ActionBanners>()!.HalfTime += () => told++;
        example.Happen(new PlayData { PlayType = KtzPlayType.EndQuarter, Quarter = 2, Team = TeamId.GB, Opponent = TeamId.NYJ });
        // Only 0.2 s lie between the end of the quarter and the next play. The offer must neither
        // get lost nor come twice.
        _client.Run(0.2);
        example.Pass(12, 28, TeamId.NYJ, 1, 10);
        _client.Run(1);
        Assert.Equal(1, told);
    }

    /// <summary>The reward of another advertisement may cover the offer.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_half_time_offer_comes_back_unless_the_player_has_declined_it(bool turnsDown)
    {
        GameExample example = GameExample.SecondQuarter();
        // Only the half-time placement is enabled. The `with` expressions below replace the
        // advertiser and leave the other services as they are.
        Advertiser ads = new() { Enabled = [AdPlacement.HalfTime] };
        GameCenterPage page = new(example.Event, example.Services with { Events = example.Services.Events with { Ads = ads } });
        _client.Stage.Root.Children.Add(page);
        _client.Run(0.5);
        example.Happen(new PlayData { PlayType = KtzPlayType.EndQuarter, Quarter = 2, Team = TeamId.GB, Opponent = TeamId.NYJ });
        _client.Run(4);
        Assert.True(Sees<HalfTimeAdScreen>());
        if (turnsDown)
            _client.Stage.Root.Find<HalfTimeAdScreen>()!.Close();
        _client.Run(1);
        // Switching the page off takes the offer away without an answer from the player. On coming
        // back it must appear again, unless he had closed it himself before.
        page.Active = false;
        _client.Run(1);
        Assert.False(Sees<HalfTimeAdScreen>());
        page.Active = true;
        _client.Run(4);
        Assert.Equal(!turnsDown, Sees<HalfTimeAdScreen>());
    }

    [Fact]
    public void The_result_leads_to_the_reward_as_soon_as_there_is_one()
    {
        GameExample example = GameExample.SecondQuarter();
        // The result is built directly from a last play, with no game page before it.
        ResultPage result = new(new WatchedEvent(example.Event, example.Services), ResultPage.MakeSplash(example.Game, new PlayData { AwayScore = 17, HomeScore = 27 }));
        _client.Stage.Root.Children.Add(result);
        // Time enough for the opening to run through and for the buttons to appear. The event has
        // no reward yet, so the page names the time until it is official.
        _client.Run(7);
        Assert.True(Reads("To the events"));
        Assert.True(Reads("Official in"));

        // The open page must notice the reward by itself, and what it said about waiting must go.
        example.Rewarded();
        _client.Run(0.1);
        Assert.True(Reads("Your rewards"));
        Assert.True(Reads("2.8K"));
        Assert.False(Reads("Official in"));
    }

    /// <summary>Also between its last play and its end the page shows how far the event is.</summary>
    [Fact]
    public void An_event_of_several_games_ends_with_its_result_as_well()
    {
        GameExample example = new((TeamId.GB, TeamId.NYJ), (TeamId.KC, TeamId.SF));
        Background.Observe(Pages.Open(new GameCenterPage(example.Event, example.Services)));
        _client.Run(4);
        Assert.True(Reads("Awaiting first play"));
        // The last quarter of one game doesn't end the event, so the page stays and names the
        // quarter.
        example.Happen(new PlayData { PlayType = KtzPlayType.EndQuarter, Quarter = 4, HomeScore = 7, Team = TeamId.GB, Opponent = TeamId.NYJ });
        _client.Run(1);
        Assert.True(Reads("End of the 4th quarter"));

        // No play announces the end of a game here. The end of the event alone brings the result.
        example.End();
        _client.Run(1.6);
        // After 1.6 s the result stands there without a closing splash, and its total still begins
        // at 0.00. It reaches 86.40 by 5.6 s.
        Assert.True(Sees<ResultPage>());
        Assert.False(Sees<ClosingSplash>());
        Assert.True(Reads("0.00"));
        Assert.False(Reads("86.40"));
        _client.Run(4);
        Assert.True(Reads("86.40"));
        example.Rewarded();
        _client.Run(0.1);
        Assert.True(Reads("Your rewards"));
    }

    /// <summary>Otherwise the player might press the modifier of the wrong athlete.</summary>
    [Fact]
    public void Rows_of_the_line_up_stay_where_they_are_under_the_pointer()
    {
        GameExample example = Watch(new GameExample((TeamId.GB, TeamId.NYJ), (TeamId.KC, TeamId.SF)));
        _client.Run(4);
        float[] before = Rows();
        // Lays the pointer on the third row. The pass would unfold rows at once, but now they must
        // hold still for a second.
        Point(_client.Stage.Root.FindAll<AthleteInPlay>().ElementAt(2).CanvasArea.Centre);
        example.Pass(12, 28, TeamId.NYJ, 1, 10);
        _client.Run(1);
        Assert.Equal(before, Rows());
        // What has happened meanwhile doesn't wait for the next play.
        _client.Run(3);
        float[] unfolded = Rows();
        Assert.NotEqual(before, unfolded);

        Point(new(500, 300));
        example.Pass(4, 40, TeamId.GB, 1, 10);
        _client.Run(1);
        Assert.Equal(unfolded, Rows());
        // With the pointer newly on a row, a play without points mustn't fold the rows either.
        Point(_client.Stage.Root.FindAll<AthleteInPlay>().First().CanvasArea.Centre);
        Run();
        Assert.Equal(unfolded, Rows());
        // A pointer that was left lying there doesn't stop the story.
        _client.Run(3);
        Run();
        Assert.Equal(before, Rows());
        // The pointer still lies on the first row, but it has rested there so long that this pass
        // unfolds the rows as usual.
        example.Pass(4, 40, TeamId.GB, 1, 10);
        _client.Run(1);
        Assert.Equal(unfolded, Rows());

        // A play without points.
        void Run()
        {
            example.Happen(new PlayData { PlayType = KtzPlayType.PlayFromScrimmage, Team = TeamId.GB, Opponent = TeamId.NYJ, Down = 1, Distance = 10, YardLine = 40, YardLineTerritory = TeamId.GB });
            _client.Run(1);
        }

        // Compares only upper edges, so a change in the height of a row is noticed when it moves
        // another row.
        float[] Rows() => [.. _client.Stage.Root.FindAll<AthleteInPlay>().Select(static row => row.CanvasArea.Top)];

        void Point(System.Numerics.Vector2 at)
        {
            // Elements are placed in canvas units, while the input takes pixels.
            at = _client.Stage.ToPixels(at);
            _client.Stage.Input.PointerMoved(at.X, at.Y);
        }
    }

    /// <summary>A press on a modifier buys it, so none may move; points that are read may.</summary>
    [Fact]
    public void Plays_are_told_beside_unfolded_points_and_wait_for_unfolded_modifiers()
    {
        GameExample example = Watch(new GameExample((TeamId.GB, TeamId.NYJ)));
        _client.Run(1);
        // The rows are kept and used to the end, so the test reads the same athletes even if their
        // order changes.
        AthleteInPlay[] athletes = [.. _client.Stage.Root.FindAll<AthleteInPlay>()];
        // Unfolds the points of the second row. That mustn't stop the play from being told in the
        // first.
        athletes[1].Find<AthleteRow>()!.Find<Pressable>()!.Click();
        example.Pass(12, 28, TeamId.NYJ, 1, 10);
        _client.Run(1);
        Assert.True(IsTold(0, "+4.20"));

        // Unfolds the modifiers instead. For 5 s the row must neither move nor tell the new
        // points; the second click folds them in, and within a second the points are told.
        athletes[1].Find<ModifierSign>()!.Click();
        _client.Run(1);
        float before = athletes[1].CanvasArea.Top;
        example.Pass(4, 40, TeamId.GB, 1, 10);
        _client.Run(5);
        Assert.Equal(before, athletes[1].CanvasArea.Top);
        Assert.False(IsTold(1, "+0.88"));
        athletes[1].Find<ModifierSign>()!.Click();
        _client.Run(1);
        Assert.True(IsTold(1, "+0.88"));

        bool IsTold(int athlete, string points) => athletes[athlete].FindAll<Label>().Any(label => label.Text == points);
    }

    /// <summary>Each row belongs to another game there. The referees correct a play under its own id.</summary>
    [Fact]
    public void In_an_event_of_several_games_a_row_marks_the_red_zone_and_forgets_points_that_were_taken_back()
    {
        GameExample example = Watch(new GameExample((TeamId.GB, TeamId.NYJ), (TeamId.KC, TeamId.SF)));
        _client.Run(4);
        example.Pass(3, 35, TeamId.NYJ, 1, 10);
        _client.Run(1);
        Assert.DoesNotContain(CardMark.RedZone, Marks());
        // The first pass ended at the NYJ 32, where no row is marked. This one ends at the 29.
        example.Pass(3, 32, TeamId.NYJ, 2, 7);
        _client.Run(5);
        // The last two rows stay unmarked, since a row goes by its athlete's own game and not by
        // the newest play of the event.
        Assert.Equal([CardMark.RedZone, CardMark.RedZone, CardMark.RedZone, null, null], Marks());

        Assert.True(Reads("+4.20"));
        // A call without figures takes the points back. The row must drop the number it had shown
        // for the play.
        example.Earn();
        _client.Run(1);
        Assert.False(Reads("+4.20"));

        IEnumerable<CardMark?> Marks() => _client.Stage.Root.FindAll<AthleteInPlay>().Select(static row => row.Find<Card>()!.Mark);
    }

    /// <summary>The athletes play for Green Bay and New York. In a game without them the coach would help nobody.</summary>
    [Theory]
    [InlineData(TeamId.GB, TeamId.NYJ, true)]
    [InlineData(TeamId.KC, TeamId.SF, false)]
    public void The_coach_is_ready_from_the_first_play_of_an_athletes_game_on(TeamId home, TeamId away, bool isReady)
    {
        GameExample example = Watch(new GameExample((home, away), (TeamId.PHI, TeamId.CHI)));
        // The coin toss is told as a play but doesn't start the game for the coach, so his dial
        // stays locked in both cases.
        example.Happen(new PlayData { PlayType = KtzPlayType.Game, Quarter = 1, Description = "GB won the coin toss and deferred." });
        _client.Run(0.1);
        Assert.False(_client.Stage.Root.Find<CoachDial>()!.Interactable);
        // Both cases get the same pass. Only the teams in the games decide whether the coach
        // becomes ready.
        example.Pass(12, 28, TeamId.NYJ, 1, 10);
        _client.Run(2.5);
        Assert.Equal(isReady, _client.Stage.Root.Find<CoachDial>()!.Interactable);
    }

    /// <summary>Two athletes play in the first game, two in the second and one in the third, which has just begun.</summary>
    [Theory]
    [InlineData(4, 10, 1, 840, 1)]
    [InlineData(2, 0, 3, 890, 0)]
    [InlineData(4, 10, 5, 500, 1)]
    public void Of_two_games_with_as_many_athletes_the_coach_goes_to_the_one_that_lasts_longest(int quarter, int seconds, int otherQuarter, int otherSeconds, int expected)
    {
        GameExample example = new((TeamId.GB, TeamId.DEN), (TeamId.KC, TeamId.SF), (TeamId.LAR, TeamId.NYJ));
        EventWeekend.Register(example.Event, 0, 2, 10, 11, 1);
        GameplaySchedule[] games = [.. example.Event.ScheduleList];
        // A quarter has 900 s. In the second case the first game has two full quarters left, 1800
        // s, and the other 890 + 900 = 1790 s, so the first wins by 10 s. In the third case 10 s
        // stand against 500 s of overtime.
        LastPlays plays = new() { [games[0].GameKey] = (quarter, seconds), [games[1].GameKey] = (otherQuarter, otherSeconds), [games[2].GameKey] = (1, 890) };
        // The third game has the most time left in the first case, too, but only one athlete. The
        // number of athletes comes first, and the time decides between equals.
        Assert.Equal(games[expected], Sideline.FindCoachGame(example.Event, plays));
    }

    /// <summary>The league would refuse the other one, too. While it is being asked it may still accept both.</summary>
    [Fact]
    public void When_a_game_ends_only_the_swap_of_its_athletes_is_undone()
    {
        GameExample example = new((TeamId.GB, TeamId.NYJ), (TeamId.KC, TeamId.SF), (TeamId.PHI, TeamId.CHI));
        EventWeekend.Register(example.Event, 5, 0, 11, 1, 13, 7, 12);
        Watch(example);
        _client.Run(4);
        _client.Stage.Root.Find<LineupBar>()!.Find<Button>()!.Click();
        // Two presses make one swap: place 5 with place 0, then 6 with 2. Places from 5 on are the
        // bench, and these are the ones Marks reads.
        foreach (int place in (int[])[5, 0, 6, 2])
        {
            _client.Run(1);
            Places().ElementAt(place).Find<ButtonBase>()!.Click();
        }
        _client.Run(1);
        Assert.Equal([CardMark.Undo, CardMark.Undo], Marks());

        Contests league = (Contests)example.Services.Events.Events;
        // The league answers only when this task is completed, and then it refuses. This keeps the
        // request open while the first game ends.
        TaskCompletionSource decided = new();
        (league.SwapsWaitFor, league.Refusal) = (decided.Task, ServiceError.CreateZarnError(FeatureCode.Event, FeatureEventCode.SwapLineups));
        FindButton(Texts.Game_Swap_Confirm).Click();
        example.Game.Status = ScheduleStatus.Ended;
        example.Earn();
        _client.Run(1);
        // The game has ended, but no answer has come yet, so both swaps must stay as they are.
        Assert.Equal([CardMark.Undo, CardMark.Undo], Marks());
        decided.SetResult();
        _client.Run(1);
        // After the refusal only the swap that touches the ended game is gone. The other is kept
        // and can be confirmed again.
        Assert.Equal([null, CardMark.Undo], Marks());
        Assert.True(FindButton(Texts.Game_Swap_Confirm).Interactable);

        // In this game only a receiver waits. Where all places are kept for runners, he can't come in.
        ZarnEvent strict = example.Event with { Rules = new EventRules { Positions = [new CardTypeRule { Position = CardPosition.RB, Min = 5 }] } };
        Assert.Equal((true, false), (new LineupSwapSelector(example.Event, example.Event.Lineup!).CanSwapAnybody, new LineupSwapSelector(strict, strict.Lineup!).CanSwapAnybody));

        // Nobody of the line-up plays in the game that is left.
        example.Event.ScheduleList[1].Status = ScheduleStatus.Ended;
        example.Earn();
        _client.Run(1);
        // With nobody left to swap, the open sheet closes by itself and its button is locked.
        Assert.False(Sees<SwapSheet>());
        Assert.False(_client.Stage.Root.Find<LineupBar>()!.Find<Button>()!.Interactable);

        IEnumerable<CardPlace> Places() => _client.Stage.Root.Find<SwapSheet>()!.FindAll<CardPlace>();

        IEnumerable<CardMark?> Marks() => Places().Skip(5).Select(static place => place.Card.Mark);
    }

    /// <summary>In a slow frame the second click comes before the question can be seen.</summary>
    [Fact]
    public void A_double_click_on_confirm_asks_once_about_the_modifier_that_would_be_lost()
    {
        GameExample example = GameExample.SecondQuarter();
        ModifierConfig modifier = new() { Id = Guid.NewGuid(), Time = 600 };
        // The modifier belongs to the card with the code 1, which the swap takes out. Its start
        // lies as late as a date can, so its time can't have run out.
        example.Event.Lineup!.Modifiers.Add(new ModifierActivation { ModifierId = modifier.Id, HashCode = 1, StartDate = DateTime.MaxValue });
        GameCenterServices services = example.Services;
        EventConfig rules = new() { FreeModifiers = new FreeModifierConfig { Modifiers = [modifier] } };
        // Built by hand instead of with Watch, because the page needs rules that know this
        // modifier.
        _client.Stage.Root.Children.Add(new GameCenterPage(example.Event, services with { Events = services.Events with { Config = new Live<EventConfig>(rules) } }));
        _client.Run(4);
        _client.Stage.Root.Find<LineupBar>()!.Find<Button>()!.Click();
        foreach (int place in (int[])[5, 0])
        {
            _client.Run(1);
            _client.Stage.Root.Find<SwapSheet>()!.FindAll<CardPlace>().ElementAt(place).Find<ButtonBase>()!.Click();
        }
        _client.Run(1);
        Button confirm = FindButton(Texts.Game_Swap_Confirm);
        // Two clicks without a Run between them are the slow frame: nothing has been drawn or
        // moved when the second one comes.
        confirm.Click();
        confirm.Click();
        Assert.Single(OverlayHost.Current.Popups.Children);
        // The sheet stayed open behind the question. Only the answer sends the swap and closes it.
        FindButton(Texts.Modifier_Popup_Confirm).Click();
        _client.Run(1);
        Assert.False(Sees<SwapSheet>());
    }

    /// <summary>Without medals the place is all that the player plays for.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_place_far_from_the_top_is_hidden_only_where_there_are_medals(bool hasMedals)
    {
        GameExample example = GameExample.SecondQuarter();
        GameCenterServices services = example.Services;
        example.Rank(1234);
        // The switch for score targets decides whether there are medals. Only without it is the
        // place 1234 shown, written as "1,234th".
        _client.Stage.Root.Children.Add(new GameCenterPage(example.Event, services with { Events = services.Events with { Switches = new ShopExample.Switches(hasMedals ? [FeatureSwitch.ScoreTargets] : []) } }));
        _client.Run(1);
        Assert.Equal(!hasMedals, Reads("1,234th"));
    }

    [Fact]
    public void The_coach_comes_with_a_light_that_gives_one_after_the_other_his_ring()
    {
        GameExample example = Watch(GameExample.SecondQuarter());
        Assert.Equal(0, Boosted());
        example.CallCoach();
        _client.Run(0.06);
        // Counted from the call, nobody has his ring at 0.06 s, one has it at 0.2 s and three at
        // 0.5 s.
        Assert.Equal(0, Boosted());
        // The state of the line-up is told again and again meanwhile.
        example.Earn(31.52f, 22.8f, 9.4f, 14.08f, 8.6f);
        _client.Run(0.14);
        Assert.Equal(1, Boosted());
        _client.Run(0.3);
        Assert.Equal(3, Boosted());

        // Nobody is told twice, neither by the next play nor on coming back.
        example.Earn(31.52f, 22.8f, 9.4f, 14.08f, 8.6f);
        // Only 0.04 s, less than the first ring took. If the light began anew, the count would be
        // below 3 here.
        _client.Run(0.04);
        Assert.Equal(3, Boosted());
        GameCenterPage page = _client.Stage.Root.Find<GameCenterPage>()!;
        page.Active = false;
        _client.Run(0.1);
        page.Active = true;
        _client.Run(0.04);
        Assert.Equal(3, Boosted());

        int Boosted() => _client.Stage.Root.FindAll<AthleteInPlay>().Count(static row => row.Find<Card>()!.IsBoosted);
    }

    /// <summary>In a wide window the rules stand beside the game.</summary>
    [Fact]
    public void The_scoring_rules_count_the_coach_who_is_called_while_they_are_open()
    {
        GameExample example = GameExample.SecondQuarter();
        Live<EventConfig> rules = new(new EventConfig { CoachBooster = new CoachBoosterConfig { NumberOfActivation = 2 } });
        // The rules get a Sideline of their own and need no game page.
        _client.Stage.Root.Children.Add(new ScoringRulesPage(rules, new Sideline(new WatchedEvent(example.Event, example.Services))));
        _client.Run(0.5);
        Assert.True(Reads("2/2"));
        // One of two calls is used up. The open page must count it without being opened again.
        example.CallCoach();
        _client.Run(0.1);
        Assert.True(Reads("1/2"));
    }

    /// <summary>For instance because the live channel is down, while all other requests work.</summary>
    [Fact]
    public void A_game_whose_last_play_never_comes_ends_all_the_same()
    {
        GameExample example = Watch(GameExample.SecondQuarter());
        // Ends the event without a play that says so. The page still waits for one after 25 s, and
        // by 35 s it shows the result without it.
        example.End();
        _client.Run(25);
        Assert.False(Sees<ResultPage>());
        _client.Run(10);
        Assert.True(Sees<ResultPage>());
    }

    /// <summary>The league tells the coin toss at the very second of the kick-off.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Both_teams_are_shown_until_the_first_play_arrives(bool isTossKnown)
    {
        GameExample example = new((TeamId.GB, TeamId.NYJ));
        PlayData toss = new() { PlayType = KtzPlayType.Game, Quarter = 1, Description = "GB won the coin toss and deferred." };
        // The toss is either there before the page opens or comes right after. In both cases it
        // doesn't count as the first play, and the teams stay.
        if (isTossKnown)
            example.Happen(toss);
        Watch(example);
        if (!isTossKnown)
            example.Happen(toss);
        _client.Run(1);
        Assert.True(Sees<TeamsSplash>());
        example.Pass(12, 28, TeamId.NYJ, 1, 10);
        _client.Run(0.5);
        Assert.False(Sees<TeamsSplash>());

        // A second page on the same stage, to which no play comes at all. After 4.5 s the teams
        // must have gone without one.
        Watch(new GameExample((TeamId.GB, TeamId.NYJ)));
        _client.Run(4);
        Assert.False(Sees<TeamsSplash>());
    }

    [Fact]
    public void A_tooltip_explains_the_orange_mark_on_the_points()
    {
        GameExample example = GameExample.SecondQuarter();
        Background.Observe(Pages.Open(new GameCenterPage(example.Event, example.Services)));
        _client.Run(1);
        // The pointer first passes over a button, as it usually does.
        foreach (Engine.Element passed in (Engine.Element[])[_client.Stage.Root.Find<IconButton>()!, _client.Stage.Root.Find<ScoreBar>()!])
        {
            System.Numerics.Vector2 at = _client.Stage.ToPixels(passed.CanvasArea.Centre);
            _client.Stage.Input.PointerMoved(at.X, at.Y);
            _client.Run(1.2);
        }
        // Single fails if the text is missing or there twice, so passing over the button mustn't
        // leave a second tooltip behind.
        Label tip = _client.Stage.Root.FindAll<Label>().Single(static label => label.Text == "The orange pylon stands before your next medal: 110 points");
        Assert.Equal(1, tip.Parent!.Opacity);

        // The pointer stays where it is. The cards' moment must hide the tooltip all the same, and
        // it is judged by the opacity of the label's parent.
        example.Pass(28, 28, TeamId.NYJ, 1, 10, scores: true);
        _client.Run(3);
        Assert.True(Sees<CardMoment>());
        Assert.Equal(0, tip.Parent!.Opacity);
    }

    [Fact]
    public void Developers_see_made_up_points_until_real_ones_come_and_a_made_up_result_that_leads_back()
    {
        GameExample example = GameExample.SecondQuarter();
        GameCenterPage game = new(example.Event, example.Services);
        Background.Observe(Pages.Open(game));
        _client.Run(1);
        // A made-up total holds only until the league tells points: 50.00 then takes the place of
        // 120.00.
        game.Find<OwnScore>()!.SetupTargetScoreDisplay(120);
        _client.Run(5);
        Assert.True(Reads("120.00"));
        example.Earn(50);
        _client.Run(3);
        Assert.True(Reads("50.00"));

        // The made-up result adds 10 and 5 to 15. There is nothing behind it to sum up, so that
        // button is locked, and the way to the events leads back to the game.
        MockResultScreen.SetMockResultScreenInfos(game, new DeckScoreHistory { FantasyPoints = 10, PlayerAbilityPoints = 5, TotalScore = 15 });
        _client.Run(8);
        Assert.True(Reads("15.00"));
        Assert.False(FindButton(Texts.Result_Summary).Interactable);
        FindButton(Texts.Button_ToTheEvents).Click();
        _client.Run(1);
        Assert.False(Sees<ResultPage>());
        Assert.True(Sees<OwnScore>());
    }

    public void Dispose() => _client.Dispose();

    /// <summary>
    /// Single throws unless exactly one button on the stage has this text, so a test can't press
    /// the wrong one.
    /// </summary>
    private Button FindButton(TextData text) => _client.Stage.Root.FindAll<Button>().Single(button => button.Text == text);

    /// <summary>
    /// Puts the page straight under the root instead of opening it through Pages, and gives it half
    /// a second. The times in a test count from there. The example is handed back so that it can be
    /// made and watched in one line.
    /// </summary>
    private GameExample Watch(GameExample example)
    {
        _client.Stage.Root.Children.Add(new GameCenterPage(example.Event, example.Services));
        _client.Run(0.5);
        return example;
    }

    /// <summary>
    /// A time-out that tells no score or clock. The tests use it as news that mustn't disturb what
    /// is being shown.
    /// </summary>
    private static void Break(GameExample example) =>
        example.Happen(new PlayData { PlayType = KtzPlayType.Timeout, Description = "Official timeout.", Team = TeamId.GB, Opponent = TeamId.NYJ });

    /// <summary>
    /// Opens the list of events by the first button of the bar that isn't an icon. `within` is the
    /// time it gets to appear before the caller goes on.
    /// </summary>
    private void ChooseEvent(double within = 1)
    {
        _client.Stage.Root.Find<ScreenBar>()!.FindAll<ButtonBase>().First(static one => one is not IconButton).Click();
        _client.Run(within);
    }

    private bool Sees<T>() where T : Element => _client.Stage.Root.Find<T>() is not null;

    /// <summary>
    /// Compares the whole text, so "27" isn't found in "27:00". It doesn't ask whether the label is
    /// covered or transparent.
    /// </summary>
    private bool Reads(string text) => _client.Stage.Root.FindAll<Label>().Any(label => label.Text == text);

    /// <summary>
    /// An empty page that only takes the place of the game.
    /// </summary>
    private sealed class Elsewhere : Page;

    /// <summary>Games of which only the quarter and the seconds left in it are known.</summary>
    private sealed class LastPlays : Dictionary<GameId, (int Quarter, int Seconds)>, IPlayProvider
    {
        /// <summary>
        /// Nobody is ever notified: the accessors drop the handler, since these games stand still.
        /// </summary>
        event Action<EventPlayData>? IPlayProvider.OnNewPlayByPlay { add { } remove { } }

        /// <summary>
        /// The list has exactly one play, so the last one is that play. A game that wasn't entered
        /// makes the lookup throw instead of giving null.
        /// </summary>
        public EventPlayData? GetLastPlayForGame(GameId gameId) => GetAllGamePlay(gameId)[^1];

        /// <summary>
        /// Makes the play anew at each call. All the time left goes into the seconds with the
        /// minutes at zero, so 890 stands for 14:50.
        /// </summary>
        public IReadOnlyList<EventPlayData> GetAllGamePlay(GameId gameId) =>
            [new EventPlayData { GameId = gameId, Play = new PlayData { PlayType = KtzPlayType.PlayFromScrimmage, Quarter = this[gameId].Quarter, TimeRemainingMinutes = 0, TimeRemainingSeconds = this[gameId].Seconds } }];

        /// <summary>
        /// There is nothing to unsubscribe from. The caller only needs something that it can
        /// dispose of.
        /// </summary>
        public IDisposable SubscribeEvent(Guid eventId) => new CancellationTokenSource();
    }
}

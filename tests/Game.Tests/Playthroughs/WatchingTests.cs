/*
 * Follows a registered line-up from the menu through the live game to the result and the rewards.
 * Register and Open bring the player to the game page, WatchToTheEnd lets time pass until the
 * event is no longer live, and ShowsTheLastPlay compares the words on the page with the live data.
 * The expected points come from the league's own score, so the tests compare the display with what
 * was counted there. Playthrough moves the time, and the event manager tells the state of the
 * event.
 */
using Material.Icons;
using Zarn.Connectivity;
using Zarn.Engine.Input;
using Zarn.Events;
using Zarn.EventScreens.Hub;
using Zarn.EventScreens.Panels;
using Zarn.Game.Tests.Events;
using Zarn.Game.Tests.UI;
using Zarn.GameCenter;
using Zarn.GameCenter.Field;
using Zarn.GameCenter.Result;
using Zarn.GameCenter.Scoring;
using Zarn.Online;
using Zarn.Results.Claims;
using Zarn.SportsData.Live;
using Zarn.SportsData.Scores;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.UI.Moments;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>A game of the player's own athletes, from the kick-off to the result.</summary>
public sealed class WatchingTests
{
    /// <summary>
    /// Long enough for the game to go on during an interruption, so the check afterwards is made
    /// against whatever play is the last by then.
    /// </summary>
    private static readonly TimeSpan _aWhile = TimeSpan.FromSeconds(20);

    [Fact]
    public void A_game_is_watched_to_its_result_whatever_comes_between()
    {
        using Playthrough play = Playthrough.Start();
        Ear ear = new();
        // The ear takes the place of the sounds before the player comes in, so that it hears the
        // music from the first page on.
        play.Stage.Sounds = ear;
        play.ComeIn();
        play.Until(() => ear.Music == "Menu_Roaming", "the pack is still heard");
        ZarnEvent contest = Register(play);
        play.Press("My events");
        // The event is looked up by its id at each check, so the status comes from the manager and
        // not from the object that Register returned.
        play.Until(() => Events.GetEventFromId(contest.Id)?.EventStatus == EventStatus.Live, "the game doesn’t begin");
        // The league's clock jumps after the game, so there is no countdown of days.
        play.Press("Upcoming");
        play.Sees("After the game, kick-off in");
        play.Press("My events");
        Open(play);

        play.Run(_aWhile);
        ShowsTheLastPlay(play, contest);
        Assert.StartsWith("Live_", ear.Music, StringComparison.Ordinal);

        // First interruption: the page is left and opened again. The two after it, minimising and
        // losing the network, leave the page to recover without being opened by the player.
        play.Press(Key.Escape);
        play.Run(_aWhile);
        Open(play);
        ShowsTheLastPlay(play, contest);

        play.Minimise(true);
        play.Run(_aWhile);
        play.Minimise(false);
        ShowsTheLastPlay(play, contest);

        Playthrough.SetNetwork(SimulatedNetwork.Lost);
        play.Run(_aWhile);
        Playthrough.SetNetwork(SimulatedNetwork.None);
        // After the connection is back, the game page must be the open one again before its words
        // are compared.
        play.Until(play.IsOpen<GameCenterPage>, "the notice stays");
        ShowsTheLastPlay(play, contest);

        // Another page is open when the game ends. The result is shown after it.
        play.Until(() => play.Stage.Root.Find<CardMoment>() is null, "the touchdown stays");
        play.Press(play.Stage.Root.FindAll<IconButton>().First(static button => button.Icon == MaterialIconKind.ClipboardList));
        play.Reaches<ScoringRulesPage>();
        // The status turns while the rules are open. The next check makes sure that the result has
        // not pushed them aside, and Escape then has to lead to it.
        WatchToTheEnd(play, contest);
        Assert.True(play.IsOpen<ScoringRulesPage>());
        play.Press(Key.Escape);
        play.Reaches<ResultPage>();
        Assert.Equal("Event_Result", ear.Music);

        // Gives the result page time to arrive at its final figures before they are read.
        play.Run(TimeSpan.FromSeconds(8));
        play.Sees("Your points");
        // The league's points are formatted with two decimals by the same helper as in the test
        // without a live channel, then turned into the words that a label would show.
        play.Sees(WordsOf(NumberLocalizationHelper.FormatNumber(PointsInTheLeague(play, contest), 2)));
        // The rewards can be claimed on the result page.
        play.Press("Your rewards");
        play.Reaches<EventClaimNotification>();
        Assert.Equal("Reward", ear.Music);
        play.Press("Claim");
        play.LeaveRewards();
        play.Press("To the events");
        // Pages has to be empty first, so that the events are seen in the menu itself and not
        // below a result that is still open.
        play.Until(() => !Pages.AreOpen, "the result stays");
        play.Reaches<UpcomingEventView>();
        play.Until(() => ear.Music == "Menu_Roaming", "the rewards are still heard");
    }

    [Fact]
    public void Without_a_live_channel_the_game_ends_with_the_points_that_the_league_has_counted()
    {
        using Playthrough play = Playthrough.Start(static play => play.League.Refuse("authjwt"));
        // The refusal of authjwt is set up in the callback of Start, before the player comes in,
        // so the whole game goes by without the live channel.
        play.ComeIn();
        ZarnEvent contest = Register(play);
        play.Press("My events");
        Open(play);
        WatchToTheEnd(play, contest);
        play.Reaches<ResultPage>();
        play.Run(TimeSpan.FromSeconds(2));
        float points = PointsInTheLeague(play, contest);
        // With zero points, a result that had received nothing could pass for a correct one, so
        // the league must have counted something.
        Assert.NotEqual(0, points);
        play.Sees(WordsOf(NumberLocalizationHelper.FormatNumber(points, 2)));
    }

    /// <summary>Such an event has no last play after which the result could open.</summary>
    [Fact]
    public void An_event_of_several_games_leads_to_its_reward_as_well()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        play.Until(static () => Events.AvailableEvents.Value.Count > 0, "there are no events");
        // The game is opened in beforeEnd, while the event is still on. The result page is then
        // expected without a further press.
        play.Win(Team.NextEvent(OnlineSDK.Instance, which: static one => one.IsMultiGameEvent()), beforeEnd: () =>
        {
            play.Press("My events");
            Open(play);
        });
        ResultPage result = play.Reaches<ResultPage>();
        play.Press("Your rewards");
        // The second press of a double press doesn't take them unseen.
        play.Press(result.FindAll<Button>(withHidden: true).Last());
        // Leaves time for an unwanted second press to take effect. The claim page must still be
        // open after it.
        play.Run(TimeSpan.FromSeconds(1));
        Assert.True(play.IsOpen<EventClaimNotification>());
    }

    private static IEventManager Events => OnlineSDK.Instance.Get<IEventManager>();

    /// <summary>Registers the best free agents for the next game.</summary>
    internal static ZarnEvent Register(Playthrough play)
    {
        play.Until(static () => Events.AvailableEvents.Value.Count > 0, "there are no events");
        // The earliest game among the upcoming single-game exhibitions is chosen, which keeps the
        // wait for the kick-off short.
        ZarnEvent contest = Events.AvailableEvents.Value.Where(static one => one is { EventStatus: EventStatus.Upcoming, Type: ZarnEventType.Exhibition } && !one.IsMultiGameEvent())
            .MinBy(static one => one.GetLiveSchedule()!.GameTimeUTC)!;
        // Sorted by falling salary, DistinctBy keeps the dearest card of each position: of two
        // quarterbacks at 9 and 7, the one at 9 stays. Cards without a salary in this event are
        // left out first.
        Guid[] cards = [.. OnlineSDK.Instance.Get<CardManager>().FreeAgentCards.Values
            .Where(card => contest.GetSalaryForPlayer(card) is not null).OrderByDescending(card => contest.GetSalaryForPlayer(card)).DistinctBy(static card => card.Position).Select(static card => card.Id)];
        OnlineAsyncResult<EventLineup> registered = play.Wait(Events.RegisterLineup(contest, cards, []));
        Assert.True(registered.IsSuccess, $"{registered.Error}");
        return contest;
    }

    internal static void Open(Playthrough play)
    {
        play.Until(() => play.Stage.Root.Find<LiveEventPanel>() is not null, "no event is on");
        // The panel is found as soon as it exists; the second gives the page time to settle before
        // the press.
        play.Run(TimeSpan.FromSeconds(1));
        play.Press(play.Stage.Root.Find<LiveEventPanel>()!);
        play.Reaches<GameCenterPage>();
    }

    private static void WatchToTheEnd(Playthrough play, ZarnEvent contest)
    {
        // Ends at once if the event isn't live. Otherwise it passes up to ten minutes, one at a
        // time, and fails if the event is still live at the next check.
        for (int minute = 0; Events.GetEventFromId(contest.Id)?.EventStatus == EventStatus.Live; minute++)
        {
            Assert.True(minute < 10, "The game doesn’t end");
            play.Run(TimeSpan.FromMinutes(1));
        }
    }

    private static void ShowsTheLastPlay(Playthrough play, ZarnEvent contest)
    {
        LiveDataManager live = OnlineSDK.Instance.Get<LiveDataManager>();
        // The last play is read anew at each check, because the game goes on while waiting. It
        // counts only once its next zone is known and the text in PlayWords equals its action.
        play.Until(() => PlaysOnField.Of(live.GetAllGamePlay(contest.Games[0].Id), contest.GetLiveSchedule()!.HomeTeam).Last is var last
            && last.NextInfos.Type != NextZoneType.NotAvailable
            && play.Stage.Root.Find<PlayWords>()?.Find<LocalizedText>()?.Text == WordsOf(last.Action), "the last play isn’t told");
    }

    /// <summary>
    /// A fresh score is requested with invalidate, so that an earlier answer isn't used for the
    /// comparison. The result must exist, or the access to TotalScore throws.
    /// </summary>
    private static float PointsInTheLeague(Playthrough play, ZarnEvent contest) =>
        play.Wait(OnlineSDK.Instance.Get<DeckScoreManager>().GetDeckScoreAsync(contest.Id, invalidate: true, CancellationToken.None)).Result!.TotalScore;

    /// <summary>
    /// Passing the text through a LocalizedText gives the string that such an element holds, so it
    /// can be compared with what is on the stage.
    /// </summary>
    private static string WordsOf(TextData text) => new LocalizedText(text, Engine.Text.TextStyle.Body).Text;
}

/*
 * Plays an event in a simulated game and checks what the player finds on its summary and ranking,
 * once after the event and once during it. Both tests start a playthrough of their own and call
 * TakePart, which signs in, registers a line-up and lets time pass until the event has the wanted
 * status. From there they go on by presses, and reach each screen before they search it for
 * elements.
 */
using Material.Icons;
using Zarn.Events;
using Zarn.EventScreens.Hub;
using Zarn.EventScreens.Panels;
using Zarn.GameCenter;
using Zarn.GameCenter.Points;
using Zarn.Online;
using Zarn.Results.Rankings;
using Zarn.Results.Summary;
using Zarn.UI.Overlays;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>The screens that the player finds after the games.</summary>
public sealed class ResultTests
{
    [Fact]
    public void The_summary_of_an_event_shows_its_result_the_players_place_and_the_line_ups_of_others()
    {
        using Playthrough play = Playthrough.Start();
        TakePart(play, until: EventStatus.Past);

        play.Press("Past");
        play.Press(play.Reaches<PastEventView>().Find<PastEventPanel>()!);
        EventSummary summary = play.Reaches<EventSummary>();
        play.Sees(", official");
        play.Sees("Final");
        Assert.Equal(5, summary.FindAll<EventSummaryPlayerCard>().Count());
        play.Press(summary.Find<EventSummaryPlayerCard>()!);
        play.Reaches<AthletePointsPage>().Close();

        // The way to the ranking is the last plain button of the summary, so the order of the
        // buttons matters here.
        play.Press(play.Reaches<EventSummary>().FindAll<PlainButton>().Last());
        EventLeaderboardUI ranking = play.Reaches<EventLeaderboardUI>();
        play.Sees("Official ranking");
        play.Press("My position");
        play.Until(() => ranking.FindAll<ListRow>().Any(static row => row.IsOwn), "nobody finds himself");
        Assert.Matches(@"Level \d", ranking.FindAll<ListRow>().First(static row => row.IsOwn).Detail.ToString());

        play.Run(TimeSpan.FromSeconds(1));
        // The neighbour is the row just before the one at the centre, so the list must have come
        // to rest at the player's own place first.
        Element neighbour = ranking.Find<RankingList>()!.ViewOf(ranking.Find<RankingList>()!.IndexAtCentre - 1)!;

        // The same row is pressed twice: a refused line-up must only give a message, and must open
        // after the league has calmed down.
        play.League.Refuse("lineups/profiles");
        play.Press(neighbour);
        play.Sees("Line-up not available");
        play.Calm();
        play.Run(TimeSpan.FromSeconds(1));
        play.Press(neighbour);
        PlayerDeckscoreInspector inspector = play.Reaches<PlayerDeckscoreInspector>();
        play.Run(TimeSpan.FromSeconds(1));
        play.Press("Report name");
        play.Press("Report");
        play.Until(() => !inspector.Find<ReportButton>()!.Interactable, "the name can be reported again");
        play.Press("Close");
        play.Until(static () => !OverlayHost.Current.FindAll<Sheet>().Any(), "the sheet stays");
    }

    [Fact]
    public void The_ranking_is_updated_during_the_games_until_it_is_official()
    {
        using Playthrough play = Playthrough.Start();
        TakePart(play, until: EventStatus.Live);
        play.Press("My events");
        play.Press(play.Reaches<MyEventsView>().Find<LiveEventPanel>()!);
        GameCenterPage game = play.Reaches<GameCenterPage>();
        play.Run(TimeSpan.FromSeconds(1));
        play.Press(game.FindAll<IconButton>().Single(static button => button.Icon == MaterialIconKind.Podium));
        EventLeaderboardUI ranking = play.Reaches<EventLeaderboardUI>();
        play.Sees("Live, ");
        play.Press("My position");
        // Collects the different states of the player's own summary, one sample per second. At
        // least three must differ by the end.
        HashSet<string> seen = [];
        while (!play.CanRead("Official ranking"))
        {
            play.Run(TimeSpan.FromSeconds(1));
            seen.Add(string.Join('|', ranking.FindAll<LeaderboardPlayerSummary>().Single().FindAll<Label>().Select(static text => text.Text)));
            RankingList list = ranking.Find<RankingList>()!;
            (int first, int last) = list.RowsInView;
            // Both ends of the range are in view, so rows 3 to 7 are 7 - 3 + 1 = 5 rows. Each must
            // have its content.
            Assert.All(Enumerable.Range(first, last - first + 1), row => Assert.NotNull(list.ViewOf(row)!.Find<ListRow>()));
        }
        Assert.True(seen.Count > 2, "The player's place and points don't change.");
    }

    /// <summary>Signs in, registers a line-up, and waits until its event is running or over.</summary>
    private static void TakePart(Playthrough play, EventStatus until)
    {
        play.ComeIn();
        ZarnEvent contest = RegistrationTests.Register(play);
        IEventManager events = OnlineSDK.Instance.Get<IEventManager>();
        // The status must be met at one of the checks, which are ten seconds apart. After 120
        // waits, or 20 minutes, the test gives up.
        for (int waits = 0; events.GetEventFromId(contest.Id)!.EventStatus != until; waits++)
        {
            Assert.True(waits < 120, "The event never ends.");
            play.Run(TimeSpan.FromSeconds(10));
        }
    }
}

/*
 * Moves the league's clock over the turn of a week, or to a kick-off, and checks that the menu,
 * the registration and the game page follow. Events are won or registered first, then InLeague
 * jumps the clock, and the tests wait until the game has noticed. Some start the game again after
 * the jump, so that the new week is met by a fresh start; others stay in the running game. The
 * expected values come from the event, content and claim managers, and are compared with the
 * labels on the stage.
 */
using Zarn.App;
using Zarn.Events;
using Zarn.Events.Claims;
using Zarn.EventScreens;
using Zarn.EventScreens.Hub;
using Zarn.EventScreens.Panels;
using Zarn.EventScreens.Registration;
using Zarn.Game.Tests.Events;
using Zarn.GameCenter;
using Zarn.Online;
using Zarn.Results.Claims;
using Zarn.Shop.Cards;
using Zarn.SportsData;
using Zarn.SportsData.Scores;
using Zarn.Store.Cards;
using Zarn.UI.Tabs;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>The main menu while the weeks change. Its contents must stay up to date.</summary>
public sealed class WeekTurnTests
{
    private static IEventManager Events => OnlineSDK.Instance.Get<IEventManager>();

    private static IContentManager Content => OnlineSDK.Instance.Get<IContentManager>();

    [Fact]
    public void Past_events_show_the_new_week_and_its_rewards_after_the_last_one_was_viewed()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        play.Win(play.NextEvent());
        play.Press("Past");
        // The number is kept before the jump, because CurrentWeekInfos changes with the week.
        // Later the tab must show this number plus one.
        int before = Content.CurrentWeekInfos.Value!.Week;
        play.Sees($"Week {before}");
        // The bell and the result page of a game open the week like this.
        play.Stage.Root.Find<PastEventView>()!.SetWeekToView(Content.CurrentWeekInfos.Value!);

        JumpToNextWeek(play);
        play.Press("My events");
        play.Win(play.NextEvent());
        play.Press("Past");
        play.Sees($"Week {before + 1}");
        // Seeing the week's title is not enough: a button marked as the next thing must turn up in
        // it, which shows that the new event's reward has arrived.
        play.Until(() => play.Stage.Root.Find<PastEventView>()!.FindAll<Button>().Any(static button => button.IsNextThing), "there is nothing to claim");
    }

    [Fact]
    public void The_events_and_rewards_of_the_last_week_are_still_there_in_the_new_one()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        play.Win(play.NextEvent());
        // The text is built before the jump. Built afterwards, it would name the new week and miss
        // the point of the test.
        string week = $"Week {Content.CurrentWeekInfos.Value!.Week}";
        JumpToNextWeek(play);
        play.StartAgain();
        play.LeaveStarterPack();
        // The dot must be there after the new start, before the tab of past events has been
        // opened.
        Assert.True(HasNews(play));
        play.Press("Past");
        play.Sees(week);
        play.Sees("1 to claim");
        play.Run(TimeSpan.FromSeconds(1));
        // The first button marked as the next thing leads to the event's claim. The milestone
        // reward is taken separately afterwards, from the banner's own button.
        play.Press(play.Stage.Root.Find<PastEventView>()!.FindAll<Button>().First(static button => button.IsNextThing));
        play.Reaches<EventClaimNotification>();
        play.Press("Claim");
        play.Run(TimeSpan.FromSeconds(1));
        play.LeaveRewards();
        play.Press(play.Reaches<PastEventView>().Find<MilestoneBanner>()!.Find<Button>()!);
        play.Run(TimeSpan.FromSeconds(1));
        play.LeaveRewards();

        // Even without any rewards left, the tab still opens the week with the player's events.
        play.StartAgain();
        play.Reaches<MainMenu>();
        play.LeaveRewards();
        // Both rewards are taken by now, so the dot must have gone. The week is then shown for the
        // sake of the event alone.
        Assert.False(HasNews(play));
        play.Press("Past");
        play.Sees(week);
        play.Until(() => play.Reaches<PastEventView>().Find<PastEventPanel>() is not null, "his event isn’t there");
    }

    [Fact]
    public void A_line_up_that_was_left_behind_over_the_turn_of_a_week_is_pointed_to_even_if_it_won_nothing()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        ZarnEvent contest = play.NextEvent();
        Assert.True(play.Wait(Events.RegisterLineup(contest, Team.OfFreeAgents(OnlineSDK.Instance, contest), [])).IsSuccess);
        play.InLeague(league =>
        {
            // The value that Jump returns is queued in LeagueStarts before the game is started
            // again. The seven days pass in one step, so the player isn't there for the kick-off
            // or the end.
            play.LeagueStarts.Enqueue(league.Jump(league.Now.AddDays(7)));
            return Task.CompletedTask;
        });
        play.StartAgain();
        play.LeaveStarterPack();
        IWaitingClaims claims = OnlineSDK.Instance.Get<IWaitingClaims>();
        // An empty list of claims could also mean that they haven't been loaded. Waiting for
        // AreClaimsKnown keeps the loop below from passing over claims that come later.
        play.Until(() => claims.AreClaimsKnown, "nobody knows what he has won");
        foreach (PlayerClaim won in claims.PlayerClaims.Value)
            Assert.True(play.Wait(claims.AcceptClaim(won.ClaimId)).IsSuccess);
        // With the claims accepted, rewards no longer explain the dot. It has to come from the
        // event that the player hasn't looked at.
        play.Until(() => HasNews(play), "nothing leads to the result");
        play.Press("Past");
        play.Until(() => play.Reaches<PastEventView>().Find<PastEventPanel>() is not null, "his event isn’t there");
    }

    [Fact]
    public void Going_from_the_registration_to_the_game_shows_its_points()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        ZarnEvent contest = RegistrationTests.Register(play);
        RegistrationTests.OpenRegistered(play);
        RegistrationTests.ChangeLineup(play);
        // Fetches the weeks while the registration is open, so that contest comes from before an
        // update. The last assertion of the test relies on that.
        Assert.True(play.Wait(Events.FetchCurrentWeeks(CancellationToken.None)).IsSuccess);
        // Jumps exactly to the kick-off, and the button on the page that was already open must
        // lead into the game.
        play.InLeague(league => league.Jump(contest.GetNextGameSchedule()!.GameTimeUTC));
        play.Press("To the game");
        play.Reaches<GameCenterPage>();
        // A game may begin without points, so up to ten minutes pass, one at a time, until the
        // page agrees with the league.
        for (int minute = 0; !TellsPoints(); minute++)
        {
            Assert.True(minute < 10, "The page doesn’t tell the league’s points");
            play.Run(TimeSpan.FromMinutes(1));
        }
        // An event object from before the last update has the new status too.
        Assert.Equal(EventStatus.Live, contest.EventStatus);

        bool TellsPoints()
        {
            // The score is requested anew for each comparison, since it can change from one minute
            // to the next.
            float points = play.Wait(OnlineSDK.Instance.Get<DeckScoreManager>().GetDeckScoreAsync(contest.Id, invalidate: true, CancellationToken.None)).Result!.TotalScore;
            // Zero points don't count, as a page that had received nothing could show them too.
            // The label must have two decimals: 12.5 is looked for as 12.50.
            return points > 0 && play.Stage.Root.Find<OwnScore>()!.FindAll<Label>().Any(label => label.Text == $"{points:0.00}");
        }
    }

    [Fact]
    public void A_line_up_for_the_coming_week_is_chosen_by_what_is_expected_then_also_when_that_comes_late()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        play.Until(() => Content.CurrentWeekInfos.Value is not null, "nothing is expected of anybody");
        // Takes an event outside the current week, so that a projection for the current week would
        // be the wrong one.
        ZarnEvent coming = Events.AvailableEvents.Value.First(static one => one.Type == ZarnEventType.Exhibition && !one.Week.Infos.IsSameWeek(Content.CurrentWeekInfos.Value));
        // The delay is set before the registration opens, so that its first list has to be drawn
        // without projections.
        play.Delay("WeeklyProjection_", TimeSpan.FromSeconds(5));
        GameplayUniverse player = Playthrough.Universe;
        EventScreenServices services = EventScreenServices.Of(player.Basics, player.Sports, player.Store, player.Events, new EventSignposts());
        Pages.Open(new EventRegistration(coming, services) { LineupSaved = static (_, _) => { } });
        EventRegistration page = play.Reaches<EventRegistration>();
        play.Press(page.Find<CardEntry>()!);
        // The two dashes stand where the projection is missing, which proves that the page was
        // open before the answer came.
        Assert.Contains(page.Find<CardEntry>()!.FindAll<Label>(), static label => label.Text == "--");
        // Taken out again: next to a quarterback the best one couldn’t play, and wouldn’t stand on top.
        play.Press(page.Find<CardEntry>()!);
        // Eight seconds outlast the delay of five and leave the page time to sort its list again.
        play.Run(TimeSpan.FromSeconds(8));

        // The best card is worked out from the services, apart from the page, among the free
        // agents that have a salary in this event.
        CardValue best = services.FreeAgents(coming).Where(card => coming.GetSalaryForPlayer(card) is not null).MaxBy(card => services.GetProjection(coming, card))!;
        // Makes sure that the projection belongs to the week of the event before it serves as the
        // measure for the page.
        Assert.Equal(coming.Week.SeasonWeek, Content.GetProjection(coming, best)!.Week);
        CardEntry first = page.FindAll<CardEntry>().First();
        Assert.Contains(first.FindAll<Label>(), label => label.Text.EndsWith(best.LastName, StringComparison.Ordinal));
        // The name alone would not show that the figure has been updated too. It is compared with
        // one decimal: 17.25 would not appear in full.
        Assert.Contains(first.FindAll<Label>(), label => label.Text == $"{services.GetProjection(coming, best):0.0}");

        Playthrough.Ways.OpenCard(best, coming);
        play.Reaches<CardDetail>();
        play.Sees($"Week {coming.Week.SeasonWeek}");
        play.Sees($"{services.GetProjection(coming, best):0.0}");
        // Games in which the athlete's team doesn't play give TeamId.None and are passed over, so
        // the first remaining team is the opponent.
        TeamId opponent = coming.ScheduleList.Select(game => game.GetOpposingTeam(best.Team)).First(static team => team != TeamId.None);
        play.Sees(TeamsDatas.GetTeamDataById(opponent)!.FullName);
        play.Sees("Full ranking");
    }

    /// <summary>Whether the tab of past events has a dot.</summary>
    private static bool HasNews(Playthrough play) => play.Reaches<EventsMenu>().FindAll<SegmentedTab>().Last().Find<Badge>() is not null;

    private static void JumpToNextWeek(Playthrough play)
    {
        // Of the events outside the current week, the one with the earliest next game sets the
        // target, so the jump goes no further than needed.
        ZarnEvent coming = Events.AvailableEvents.Value.Where(static one => !one.Week.Infos.IsSameWeek(Content.CurrentWeekInfos.Value)).MinBy(static one => one.GetNextGameSchedule()!.GameTimeUTC)!;
        // Stops twenty minutes before the kick-off, for example at 17:40 for a game at 18:00, so
        // that the event can still be entered.
        play.InLeague(league => league.Jump(coming.GetNextGameSchedule()!.GameTimeUTC.AddMinutes(-20)));
        // The clock has moved, but the game learns of it with a delay. Returning earlier would let
        // the caller read the old week.
        play.Until(() => coming.Week.Infos.IsSameWeek(Content.CurrentWeekInfos.Value), "the week doesn’t turn");
    }
}

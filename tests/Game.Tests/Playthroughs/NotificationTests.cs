/*
 * Follows notifications from their cause, such as a won event or a kick-off, to the bell or the
 * toast and on to the page that they open. The tests of the bell wait until Header.News has risen
 * before they call Ring, which opens the list. Balances come from the secondary store manager and
 * times from the league's clock, which runs on or is moved a week at a time.
 */
using Zarn.Engine.Input;
using Zarn.Events;
using Zarn.EventScreens.Hub;
using Zarn.Game.Tests.Events;
using Zarn.GameCenter;
using Zarn.Online;
using Zarn.Platform.Support;
using Zarn.Results.Claims;
using Zarn.Results.Notifications;
using Zarn.Shop.Collection;
using Zarn.SportsData.Schedules;
using Zarn.Storage;
using Zarn.Store;
using Zarn.Store.Currencies;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>The notifications behind the bell, and the pages that they open.</summary>
public sealed class NotificationTests
{
    private static readonly string[] _reminders = ["Kick-off in a moment", "Your athletes are on the field"];

    [Fact]
    public void After_a_won_event_the_bell_leads_to_the_new_level_and_to_the_rewards_of_the_week()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        play.Reaches<EventsMenu>();
        play.Win(play.NextEvent());
        // Two are expected from one won event: the new level and the rewards of the week.
        play.Until(static () => Header.News >= 2, "the bell is silent");

        PlayerCurrencies before = Store.PlayerCurrencies.Value;
        Ring(play);
        play.Sees("You reached level");
        // The first Claim opens the page from the list, the second one, on that page, takes the
        // reward.
        play.Press("Claim");
        play.Reaches<ManagerLevelUpClaimNotification>();
        play.Press("Claim");
        play.Run(TimeSpan.FromSeconds(1));
        play.LeaveRewards();
        PlayerCurrencies after = Store.PlayerCurrencies.Value;
        Assert.NotEqual(before, after);
        // Fetches the inventory from the league again. Were the balance only raised locally, it
        // would differ from the one compared here.
        play.Wait(Store.RequestInventoryAsync());
        Assert.Equal(after, Store.PlayerCurrencies.Value);

        play.Sees("Notifications");
        // The rewards of the week are still unclaimed, yet the bell counts nothing: it counts what
        // is new, not what is open.
        Assert.Equal(0, Header.News);
        play.Sees("1 event has rewards for you");
        Assert.False(play.CanRead("You reached level"));
        play.Press("1 event has rewards for you");
        play.Sees("1 to claim");
    }

    [Fact]
    public void Who_goes_on_from_the_rewards_of_a_level_is_not_called_back_to_the_bell()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        play.Reaches<EventsMenu>();
        play.Win(play.NextEvent());
        play.Until(static () => Header.News >= 2, "the bell is silent");
        Ring(play);
        play.Press("Claim");
        play.Reaches<ManagerLevelUpClaimNotification>();
        // As the buttons below the cards of a pack do.
        Playthrough.Ways.GoToCollection();
        play.Run(TimeSpan.FromSeconds(1));
        play.LeaveRewards();
        play.Run(TimeSpan.FromSeconds(1));
        // In the test above, closing the rewards brings the list back. Here the player has gone
        // elsewhere meanwhile, so the collection has to stay.
        Assert.True(play.IsOpen<PlayerStore>());
        Assert.False(play.CanRead("Notifications"));
    }

    [Fact]
    public void Developers_ring_the_bell_themselves()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        play.Reaches<EventsMenu>();
        Bell bell = Header.Get<NotificationBell>()!.Notifications;

        WeekInfos week = OnlineSDK.Instance.Get<SportManager>().GetCurrentAndNextWeek(TimeUtils.ServerTime())[0];
        WeekClaimNotificationHandler weeks = bell.NotificationHandlers.OfType<WeekClaimNotificationHandler>().Single();
        // The same week twice and a week 99 must still make a single event with rewards, as the
        // text below demands.
        weeks.DebugAddWeek(week.Week, week.Season);
        weeks.DebugAddWeek(week.Week, week.Season);
        weeks.DebugAddWeek(99, week.Season);
        // Makes the handler announce a level although no event was won in this test.
        bell.NotificationHandlers.OfType<ManagerRankingNotificationHandler>().Single().ForceNotificationOverride = true;
        OnlineSDK.Instance.Get<SupportManager>().DebugAddUnreadMessage();
        bell.InvokeNewNotifications();
        // One each from the week, the level and the message to support.
        play.Until(static () => Header.News >= 3, "the bell is silent");
        Ring(play);
        play.Sees("1 event has rewards for you");
        play.Sees("You reached level");
        play.Press(Key.Escape);
        // Opening and closing the list is enough for them to count as read; none is claimed.
        play.Until(() => bell.ReadNotifications.Count() >= 3, "nothing counts as read");
    }

    /// <summary>The event can't be opened any more, so the notification opens the page with the rewards.</summary>
    [Fact]
    public void Rewards_won_last_season_can_still_be_claimed()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        play.Reaches<EventsMenu>();
        play.Win(play.NextEvent());
        SportManager season = OnlineSDK.Instance.Get<SportManager>();
        ServerTimeManager clock = OnlineSDK.Instance.Get<ServerTimeManager>();
        // Goes on week by week until the season's start differs from the one in which the event
        // was won, so the test needs no fixed number of weeks.
        for (DateTime? won = season.SeasonStart; season.SeasonStart == won;)
        {
            DateTime nextWeek = clock.UtcNow.AddDays(7);
            play.InLeague(league => league.Jump(nextWeek));
            // The game's clock follows the league's with a delay. Without this wait the next round
            // would work out its date from the old time.
            play.Until(() => clock.UtcNow >= nextWeek, "the clock stands still");
            play.Run(TimeSpan.FromSeconds(1));
        }
        PlayerCurrencies before = Store.PlayerCurrencies.Value;
        play.StartAgain();
        play.LeaveStarterPack();
        play.Press("Past");
        play.Sees("Last season");
        Ring(play);
        play.Press("1 event has rewards for you");
        play.Reaches<EventClaimNotification>();
        play.Press("Claim");
        // Compares one currency only, and only upwards, so the test doesn't depend on the size of
        // the reward.
        play.Until(() => Store.PlayerCurrencies.Value.SoftQuantity > before.SoftQuantity, "no coins come");
        play.Run(TimeSpan.FromSeconds(1));
        play.LeaveRewards();
        // The pack for a first event waits in the empty list.
        play.Sees("Event completed");
        Ring(play);
        Assert.False(play.CanRead("Last season"));
    }

    /// <summary>The league's clock jumps to shortly before the next kick-off, past the time of the usual reminder.</summary>
    [Theory]
    [InlineData(true, true, "Kick-off in a moment", "Your athletes are on the field")]
    [InlineData(false, true)]
    [InlineData(true, false)]
    public void Kick_offs_are_announced_to_who_plays_in_them_and_wants_to_know(bool stays, bool wants, params string[] told)
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        GameplaySettingsManager.SetEventNotificationsEnabled(wants);
        IEventManager events = OnlineSDK.Instance.Get<IEventManager>();
        DateTime first = Kickoff(play.NextEvent());
        // Takes the earliest single-game rookie event that begins after the next kick-off, so
        // there is time to register before its reminders are due.
        ZarnEvent later = events.AvailableEvents.Value.Where(one => one is { Type: ZarnEventType.Rookie, Games.Count: 1 } && Kickoff(one) > first).MinBy(Kickoff)!;
        play.Wait(events.RegisterLineup(later, Team.OfFreeAgents(OnlineSDK.Instance, later), []));
        if (!stays)
            play.Wait(events.UnregisterLineup(later));

        HashSet<string> seen = [];
        // Runs on for 30 seconds after the kick-off, so that the second reminder has time to show.
        while (OnlineSDK.Instance.Get<ServerTimeManager>().UtcNow < Kickoff(later) + TimeSpan.FromSeconds(30))
        {
            play.Run(TimeSpan.FromSeconds(1));
            // Reminders vanish again, so they are gathered every second instead of being looked
            // for at the end.
            seen.UnionWith(_reminders.Where(play.CanRead));
        }
        // Without texts in the case, told is empty and no reminder may have been seen. The order
        // in which they came doesn't matter.
        Assert.Equal(told.ToHashSet(), seen);
    }

    [Fact]
    public void The_toast_at_a_kick_off_leads_to_the_game_from_any_page()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        ZarnEvent contest = WatchingTests.Register(play);
        play.Press("Collection");
        play.Press("Your athletes are on the field.");
        Assert.Equal(contest.Id, play.Reaches<GameCenterPage>().WatchedEvent.Event.Id);
        // The toast was pressed on the Collection tab, but the way back from the game leads to the
        // player's events.
        play.Press(Key.Escape);
        play.Reaches<MyEventsView>();
    }

    private static DateTime Kickoff(ZarnEvent zarnEvent) => zarnEvent.GetNextGameSchedule()!.GameTimeUTC;

    /// <summary>
    /// Looked up at each use, as a restart replaces the menu and its header.
    /// </summary>
    private static BalanceHeader Header => MainMenu.Instance!.Find<BalanceHeader>()!;

    private static ISecondaryStoreManager Store => OnlineSDK.Instance.Get<ISecondaryStoreManager>();

    private static void Ring(Playthrough play)
    {
        play.Reaches<MainMenu>();
        // Single demands that the bell is the only IconButton in the header; a second one there
        // would make this throw.
        play.Press(Header.FindAll<IconButton>().Single());
        play.Sees("Notifications");
    }
}

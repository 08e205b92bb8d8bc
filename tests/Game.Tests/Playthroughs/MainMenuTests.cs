/*
 * Plays through the main menu as a player does: its tabs, the way out by Escape, the news, and the
 * questions and offers that open by themselves. Each test starts its own Playthrough and enters
 * with ComeIn before it touches the menu. It then presses buttons by their text and lets time pass
 * with Run, Sees or Until, as what it expects may need a while to appear. State is read from
 * shared instances such as MainMenu.Instance and Playthrough.Universe, so a reference to the menu
 * must be fetched again after StartAgain.
 */
using System.Globalization;
using Zarn.App;
using Zarn.Connectivity;
using Zarn.Engine.Input;
using Zarn.Events;
using Zarn.Game.Tests.Events;
using Zarn.LiveOps.Popups;
using Zarn.Online;
using Zarn.Online.Parameters;
using Zarn.Results;
using Zarn.Shop;
using Zarn.Shop.Details;
using Zarn.Storage;
using Zarn.Store.Currencies;
using Zarn.Store.Rewards;
using Zarn.UI.Overlays;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>The main menu on the real league.</summary>
public sealed class MainMenuTests
{
    [Fact]
    public void Every_tab_shows_something_and_Escape_leads_to_the_events_and_then_out()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        // The text on a tab is compared with the name of its MainMenuSubMenus value, so renaming
        // either of them breaks this loop.
        foreach (string tab in (string[])["Shop", "Collection", "Community", "News", "Events"])
        {
            play.Press(tab);
            play.Run(TimeSpan.FromSeconds(1));
            Assert.Equal(tab, $"{MainMenu.Instance!.CurrentSubMenu}");
        }
        // The loop ends on Events, so another tab has to be opened before Escape has something to
        // lead back from.
        play.Press("Community");
        Escape(play);
        Assert.Equal(MainMenuSubMenus.Events, MainMenu.Instance!.CurrentSubMenu);
        Escape(play);
        play.Sees("Leave ZARN?");
        play.Sees("Leave a line-up behind");
        play.Press("Stay");
        // The question on leaving depends on the line-ups: the same Escape that warned above now
        // has to say that they stay registered.
        RegisterLineup(play);
        Escape(play);
        play.Sees("Your line-ups stay registered");
        play.Press("Leave");
        Assert.True(play.Stage.Quitting.IsCancellationRequested);
    }

    [Fact]
    public void Leaving_a_tab_or_a_page_removes_its_listeners()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        play.Run(TimeSpan.FromSeconds(3));
        // The baseline is taken after three seconds, so that listeners which are added while the
        // menu settles are already counted.
        SortedDictionary<string, int> listeners = Subscriptions.Count();
        // Events has to come last: the menu must end on the tab on which the baseline was counted,
        // or the final comparison would be between two different pages.
        foreach (string tab in (string[])["Shop", "Collection", "Community", "News", "Events"])
        {
            play.Press(tab);
            play.Run(TimeSpan.FromSeconds(1));
        }
        MainMenu.Instance!.Find<BalanceHeader>()!.Find("Profile")!.Get<Pressable>()!.Click();
        play.Press("Settings");
        play.Run(TimeSpan.FromSeconds(1));
        // With the settings open the counts must differ. Otherwise the count would miss what a
        // page adds, and the equality below would prove nothing.
        Assert.NotEqual(listeners, Subscriptions.Count());
        play.Press(Key.Escape);
        play.Run(TimeSpan.FromSeconds(1));
        // The dictionaries are compared entry by entry, so this fails for a listener that is left
        // over as well as for one of the menu's own that is lost.
        Assert.Equal(listeners, Subscriptions.Count());
    }

    [Fact]
    public void News_that_fail_can_be_fetched_again()
    {
        using Playthrough play = Playthrough.Start(play => play.League.Refuse("latest-news"));
        // The refusal was set up before the start, so the first fetch of the news already fails.
        // Only after Calm is the button expected to bring them.
        play.ComeIn();
        play.Press("News");
        play.Sees("No answer");
        play.Calm();
        play.Press("Try again");
        play.Sees("League news");
        Assert.False(play.CanRead("No answer"));
    }

    [Fact]
    public void The_news_come_and_go_as_the_league_switches_them()
    {
        using Playthrough play = Playthrough.Start(switches: new() { [nameof(FeatureSwitch.LeagueNews)] = false });
        play.ComeIn();
        MainMenu menu = MainMenu.Instance!;
        // The switch was off from the start, so the tab is there but can't be pressed.
        Assert.False(Tab().Interactable);

        play.Switch(FeatureSwitch.LeagueNews, true);
        play.Until(() => Tab().Interactable, "the news don’t come back");
        play.Press("News");
        play.Sees("League news");
        // This happens while the news are open, so the menu must both lock the tab and move the
        // player to Events.
        play.Switch(FeatureSwitch.LeagueNews, false);
        play.Until(() => !Tab().Interactable, "the news stay");
        Assert.Equal(MainMenuSubMenus.Events, menu.CurrentSubMenu);

        // Searches the menu anew at each call, and relies on News being the last button in the tab
        // bar.
        TabBarButton Tab() => menu.FindAll<TabBarButton>().Last();
    }

    [Fact]
    public void Guests_who_win_something_are_asked_to_keep_it_every_three_weeks_once_they_have_played()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        // Without a stored date the question counts as never asked, so the missing line-up is all
        // that holds it back after the first win.
        LiteLocalStorageManager.Delete("LinkPanelLastSeenDate");
        WinCoins(play);
        play.Run(TimeSpan.FromSeconds(3));
        Assert.False(play.CanRead("Keep what you win"));
        RegisterLineup(play);
        // The line-up alone doesn't bring the question; it takes another win after it.
        WinCoins(play);
        play.Sees("Keep what you win");
        play.Press("Later");
        // The question was answered a moment ago, so this win must pass without it.
        WinCoins(play);
        play.Run(TimeSpan.FromSeconds(3));
        Assert.False(play.CanRead("Keep what you win"));

        // Exactly 21 days, the shortest age at which the question is due again. With 20 days the
        // win below would not bring it.
        LiteLocalStorageManager.SaveString("LinkPanelLastSeenDate", Time.UtcNow.AddDays(-21).ToString("yyyy-MM-dd", CultureInfo.InvariantCulture));
        // The rewards stop and go on without anything won. Although the date is due, that must not
        // bring the question.
        Playthrough.Universe.Store.Rewards.Pause();
        Playthrough.Universe.Store.Rewards.Resume();
        play.Run(TimeSpan.FromSeconds(3));
        Assert.False(play.CanRead("Keep what you win"));
        WinCoins(play);
        play.Press("Connect your account");
        play.Sees("Sign in");
        // Turning back from the sign-in connects nothing, so the question has to be there again
        // and its button has to work a second time.
        play.Press(Key.Escape);
        play.Sees("Keep what you win");
        play.Press("Connect your account");
        play.Sees("Sign in");
    }

    /// <summary>The gift, the starter pack and the request for a review are all due when the player returns, shortly before a kick-off.</summary>
    [Fact]
    public void Popups_that_open_by_themselves_wait_until_a_game_is_over_that_begins_soon()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        ZarnEvent next = play.NextEvent();
        DateTime kickoff = next.GetNextGameSchedule()!.GameTimeUTC;
        play.Wait(OnlineSDK.Instance.Get<IEventManager>().RegisterLineup(next, Team.OfFreeAgents(OnlineSDK.Instance, next), []));
        // The restart and the steps up to the range check below must fit in before the kick-off:
        // from 110 seconds down to the required 10 they may take about 100.
        play.Until(() => TimeUtils.GetRemainingTime(kickoff) < TimeSpan.FromSeconds(110), "the game doesn’t come nearer");
        // Makes the gift due again for the start that follows.
        GiftPopupCount.Value = 0;
        play.StartAgain();
        play.Reaches<MainMenu>();
        new AppRating(Playthrough.Universe.Basics.Switches, static () => "", MainMenu.Instance!.Get<Prompts>()!).RateAndReview(force: true);

        // Guards the premise: were the kick-off already over or far away, the loop below would not
        // test the waiting.
        Assert.InRange(TimeUtils.GetRemainingTime(kickoff), TimeSpan.FromSeconds(10), TimeSpan.FromMinutes(2));
        LiteLocalStorageManager.Delete("LinkPanelLastSeenDate");
        WinCoins(play);
        // The event is looked up by its id in each round, as its status has to be the current one
        // and not that of the object fetched before the restart.
        while (OnlineSDK.Instance.Get<IEventManager>().GetEventFromId(next.Id)!.EventStatus != EventStatus.Past)
        {
            // Looks for a modal of whatever kind, so nothing else may open before the game is over
            // either.
            Assert.Null(play.Stage.Root.Find<Modal>());
            play.Run(TimeSpan.FromSeconds(0.5));
        }
        Assert.True(TimeUtils.ServerTime() > kickoff);

        // The four come one after the other, each once the one before is closed: gift, starter
        // pack, review, account. Changing their order breaks the steps from here on.
        play.Sees("A gift for you");
        play.Press("Later");
        play.Reaches<PackDetailsPanel>();
        play.Press(Key.Escape);
        play.Sees("Do you like ZARN?");
        play.Press(Key.Escape);
        play.Sees("Keep what you win");
    }

    /// <summary>Both come within a second of each other when the player returns to a line-up.</summary>
    [Fact]
    public void The_starter_pack_is_offered_again_after_the_player_has_followed_the_reminder_above_it()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        // The line-up is what brings the reminder after the restart.
        RegisterLineup(play);
        play.StartAgain();
        play.Reaches<MainMenu>();
        play.LeaveRewards();
        play.Reaches<PackDetailsPanel>();
        play.Press("Last chance to check your line-up.");
        play.Run(TimeSpan.FromSeconds(1));
        // The reminder leads away from the offer and closes its page, which must not be taken for
        // a refusal; the next start shows that.
        Assert.False(play.IsOpen<PackDetailsPanel>());

        // Closing the game is no answer either.
        play.InLeague(static league => league.Jump(TimeUtils.ServerTime().AddHours(12)));
        play.StartAgain();
        play.Reaches<MainMenu>();
        play.LeaveRewards();
        play.Reaches<PackDetailsPanel>();
        play.StartAgain();
        // This is the answer that counts. The rounds below rely on it having been stored.
        play.LeaveStarterPack();

        // The answer holds for good, also for a player who has signed out and comes back.
        GameManager.Instance!.RequestLogout();
        play.Press("Play as guest");
        // The first round checks the menu right after the new sign-in, the other two check it
        // after a restart each.
        for (int start = 0; start < 3; start++)
        {
            if (start > 0)
                play.StartAgain();
            play.Reaches<MainMenu>();
            play.LeaveRewards();
            // The offer opens by itself after a while, so its absence means something only once
            // that time has passed.
            play.Run(TimeSpan.FromSeconds(5));
            Assert.False(play.IsOpen<PackDetailsPanel>());
        }
    }

    [Fact]
    public void An_Enter_that_was_meant_for_the_menu_does_not_buy_the_starter_pack()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        play.StartAgain();
        play.Reaches<MainMenu>();
        play.LeaveRewards();
        play.Press(Key.Tab);
        // While the window is minimised the offer has to hold back, even for five seconds, and
        // come only when the player is there again.
        play.Minimise(true);
        play.Run(TimeSpan.FromSeconds(5));
        Assert.Null(play.Stage.Root.Find<Modal>());

        play.Minimise(false);
        play.Reaches<PackDetailsPanel>();
        // Enter is pressed twice. After the first the page must still be open, as no button is
        // chosen for the player; after the second it must be gone.
        foreach (bool isStillOffered in (bool[])[true, false])
        {
            play.Run(TimeSpan.FromSeconds(1));
            play.Press(Key.Enter);
            play.Run(TimeSpan.FromSeconds(1));
            Assert.Equal(isStillOffered, play.IsOpen<PackDetailsPanel>());
        }
    }

    [Fact]
    public void Closing_the_game_over_the_reminder_does_not_count_as_an_answer()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        RegisterLineup(play);
        // 30 days are more than the three weeks between two questions, so the win below brings it.
        string longAgo = Time.UtcNow.AddDays(-30).ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);
        LiteLocalStorageManager.SaveString("LinkPanelLastSeenDate", longAgo);
        WinCoins(play);
        play.Sees("Keep what you win");
        play.StartAgain();
        play.Reaches<MainMenu>();
        // The old date must survive: had merely showing the question stored today's, the player
        // would not be asked again for three weeks.
        Assert.Equal(longAgo, LiteLocalStorageManager.GetString("LinkPanelLastSeenDate"));
    }

    [Fact]
    public void A_weak_connection_is_told_where_it_matters()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        Playthrough.SetNetwork(SimulatedNetwork.Weak);
        play.Until(() => SystemUniverse.Instance.ConnectivityManager.Connection.IsDegraded, "the connection stays good");
        // Gives the notice time to appear before its absence is checked, as the connection has
        // only just become weak.
        play.Run(TimeSpan.FromSeconds(1));
        Assert.False(play.CanRead("Weak connection"));

        play.Press("Shop");
        play.Sees("Weak connection");
        play.Press("Events");
        play.Until(() => !play.CanRead("Weak connection"), "the notice stays");
        // Past and Upcoming are lists of the same tab, so the notice depends on the list that is
        // shown and not just on the tab.
        play.Press("Past");
        play.Sees("Weak connection");
        play.Press("Upcoming");
        play.Until(() => !play.CanRead("Weak connection"), "the notice stays");
    }

    /// <summary>For a game that doesn't begin before the test is over.</summary>
    private static void RegisterLineup(Playthrough play)
    {
        // The five minutes keep the kick-off, and what it would set off, out of the tests that use
        // this.
        ZarnEvent next = play.NextEvent(ahead: TimeSpan.FromMinutes(5));
        play.Wait(OnlineSDK.Instance.Get<IEventManager>().RegisterLineup(next, Team.OfFreeAgents(OnlineSDK.Instance, next), []));
        // The league's answer may come before the count of the player's steps has risen. Any count
        // above zero will do, so this waits for the first line-up of a playthrough only.
        play.Until(static () => Playthrough.Universe.Events.Steps.Made.Value.LineupsRegistered > 0, "nobody counts it");
    }

    /// <summary>
    /// Puts five coins straight into the queue of rewards and closes their scene, so that whatever
    /// follows a win can open.
    /// </summary>
    private static void WinCoins(Playthrough play)
    {
        Playthrough.Universe.Store.Rewards.Add(new CurrencyReward(CurrencyType.MainCurrency, 5));
        play.LeaveRewards();
    }

    /// <summary>
    /// Sends the key to the stage's input and lets half a second pass, so that the change of tab or
    /// the question is there when the caller looks.
    /// </summary>
    private static void Escape(Playthrough play)
    {
        play.Stage.Input.KeyDown(Key.Escape, KeyModifiers.None);
        play.Run(TimeSpan.FromSeconds(0.5));
    }
}

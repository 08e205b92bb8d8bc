/*
 * Follows the client from its start through sign-in to the main menu, and through logout,
 * failures, outages and shifts of the league's time. Apart from the RealClock test, each test
 * creates an OnlinePlay, whose constructor already runs the start up to the sign-in; ComeIn or
 * SignIn then goes on from there. Disturbances make the league refuse or alter answers, and Until
 * and Wait run frames until the client has reacted. A new start within a test needs Shutdown
 * before Begin.
 */
using System.Net;
using System.Text.RegularExpressions;
using Zarn.Online;
using Zarn.Online.Entities;
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Zarn.Online.Parameters;
using Zarn.Online.Sdk;

namespace Zarn.Game.Tests.Online;

/// <summary>The start up to the main menu, and the way back.</summary>
public sealed class OnlineSDKTests
{
    /// <summary>The requests of the start. Those of one row may come in any order, but the rows may not.</summary>
    private static readonly string[][] _calls =
    [
        [@"/applications/.*/parameters", @"/spaces/.*/parameters\?"],
        ["facade/createSession"],
        ["/items/all", "/stats[?]statNames=PlaytimeAbsolute", "/entities.*boot_config", @"GET .*/persona\?", "profile/requestProfiles", @"POST .*/persona\?"],
        // The store and the season don't wait for each other.
        ["/offers.*fetch_mandatory&offset=0", "secondaryprimarymapping", "primaryStore/requestProducts", "playerInventory/requestInventoryAll", "type=zarn.schedule", "/claims"],
    ];

    [Fact]
    public void A_new_guest_comes_into_the_main_menu_and_each_call_is_made_once_and_in_order()
    {
        using OnlinePlay play = new();
        List<bool> online = [];
        // Must be subscribed before ComeIn, or the single change to online would be missed.
        play.Online.OnOnlineChange += online.Add;

        play.ComeIn();

        Assert.Equal([true], online);
        Assert.True(play.Online.Get<IFeatureSwitchesManager>().GetFeatureSwitch(FeatureSwitch.ClanV2));
        Assert.NotEmpty(play.Online.Get<OnlineConfigManager>().Get(EOnlineConfigFlag.EventConfig));
        Assert.DoesNotContain(play.Log.Entries, entry => entry.Level >= LogLevel.Warning && entry.Category is (LogCategory.Online or LogCategory.Velservices));

        // The claims are requested while the menu opens.
        play.Until(() => play.Log.Entries.Any(static entry => entry.Message.Contains("/claims", StringComparison.Ordinal)));
        string[] requests =
            [.. play.Log.Entries.Where(entry => entry.Category == LogCategory.RequestManager && entry.Message.Contains("http", StringComparison.Ordinal)).Select(entry => entry.Message)];
        // Turns each request into the index of the first row that matches it, and drops those that
        // match none.
        int[] rows = [.. requests.Select(request => Array.FindIndex(_calls, row => row.Any(call => Regex.IsMatch(request, call)))).Where(row => row >= 0)];
        // Sorting must change nothing: 0, 0, 1, 2, 3 passes, while 0, 2, 1 means that a request
        // ran ahead of its row.
        Assert.Equal(rows.Order(), rows);
        // Exactly one request may match each pattern, so a repeated call fails just like a missing
        // one.
        Assert.All(_calls.SelectMany(row => row), call => Assert.Single(requests, request => Regex.IsMatch(request, call)));
    }

    [Fact]
    public void Signing_out_and_coming_back_begins_anew()
    {
        using OnlinePlay play = new();
        Guid device = Guid.NewGuid();
        play.ComeIn(device);
        Guid player = play.Online.ProfileId;
        List<bool> online = [];
        play.Online.OnOnlineChange += online.Add;

        play.Wait(play.Online.Logout(keepAccount: true));
        Assert.Equal(EOnlineSDKState.Logout, play.Online.State);
        // The handler was added after coming in, so the list holds only the change to offline.
        Assert.Equal([false], online);

        play.Online.Shutdown();
        play.Begin();
        play.ComeIn(device);
        // The same device leads back to the same player, since the logout kept the account.
        Assert.Equal(player, play.Online.ProfileId);
    }

    [Fact]
    public void Minor_failures_do_not_stop_the_start_and_serious_ones_end_it()
    {
        using OnlinePlay play = new();
        // A missing statistic, a garbled persona and refused offers and entities must all leave
        // the way to the menu open; ComeIn returns only once the state is Ready.
        play.League.Disturbances.Refuse("/stats", status: 404);
        play.League.Disturbances.Garble("/persona");
        play.League.Disturbances.Refuse("/offers", status: 400);
        play.League.Disturbances.Refuse("/entities", status: 400);
        play.ComeIn();

        play.Online.Shutdown();
        play.Begin();
        play.League.Disturbances.Refuse("/items/all", status: 404);
        // Signs in without going on to the menu, so that the exception can be pinned to
        // StartGameplay.
        play.SignIn();
        Assert.Throws<OnlineException>(() => play.Wait(play.Universe.StartGameplay()));
    }

    [Fact]
    public void A_manager_begins_once_by_itself_and_only_while_its_player_is_there()
    {
        using OnlinePlay play = new();
        Counting first = play.Online.Add(new Counting());
        play.ComeIn();
        Assert.Equal(1, first.Begun);
        // After a late welcome the menu opens once more.
        Counting second = play.Online.Add(new Counting());
        play.Wait(play.Online.MenuOpened(CancellationToken.None));
        // Opening the menu again begins only the manager that was added since; the first stays at
        // 1.
        Assert.Equal((1, 1), (first.Begun, second.Begun));

        // Added while the player is there, but not begun before the logout. Neither the menu
        // opening afterwards nor a start in the next run may begin it.
        Counting late = play.Online.Add(new Counting());
        play.Wait(play.Online.Logout(keepAccount: true));
        play.Wait(play.Online.MenuOpened(CancellationToken.None));
        play.Online.Shutdown();
        play.Begin();
        // The last start may still be on its way when the next one has begun.
        play.Wait(play.Online.Start(late));
        Assert.Equal(0, late.Begun);

        // Both are added after the new Begin, unlike the late one. The first start throws its
        // failure to the caller; after that, starting the next one completes without beginning it.
        Counting failing = play.Online.Add(new Counting { Failure = new OnlineException(Code.Ok, "It is missing.") }), next = play.Online.Add(new Counting());
        Assert.Throws<OnlineException>(() => play.Wait(play.Online.Start(failing)));
        play.Wait(play.Online.Start(next));
        Assert.Equal(0, next.Begun);
    }

    [Fact]
    public void Notices_and_changed_switches_reach_the_game()
    {
        using OnlinePlay play = new();
        play.ComeIn();
        List<string> notices = [];
        // The listener is chosen by source and name, and gets the content exactly as the league
        // sent it.
        play.Online.Get<Zarn.Online.Notifications.PlayerNotificationService>().AddListener(NotificationSource.Custom, "SANCTIONS2_LIFT", (_, content) => notices.Add(content));

        play.Wait(play.League.Notify(play.Online.ProfileId, "custom", "SANCTIONS2_LIFT", """{"Username":"x"}"""));
        play.Until(() => notices.Count > 0);
        Assert.Equal(["""{"Username":"x"}"""], notices);

        DateTime tomorrow = play.League.Now.AddDays(1);
        play.Wait(play.League.Jump(tomorrow));
        // Nothing here asks for the time: the client has to learn of the jump by itself.
        play.Until(() => play.Online.Get<ServerTimeManager>().UtcNow >= tomorrow);
    }

    [Theory]
    [InlineData("requestParametersGroupsSpace")]
    [InlineData("/clock")]
    public void A_jump_of_league_time_during_an_outage_is_noticed_afterwards(string broken)
    {
        // Enough times for all repetitions of the request.
        const int many = 8;
        using OnlinePlay play = new();
        play.ComeIn();
        play.League.Disturbances.Refuse(broken);
        DateTime tomorrow = play.League.Now.AddDays(1);
        play.Wait(play.League.Jump(tomorrow));
        // Waits for more than eight logged refusals, so the client has surely run into the outage
        // before its clock is checked.
        play.Until(() => play.Log.Entries.Count(entry => entry.Message.Contains(broken, StringComparison.Ordinal) && entry.Message.Contains(": 503 with", StringComparison.Ordinal)) > many);
        // The frames so far add up to far less than a day, so only news of the jump could have
        // moved the clock this far.
        Assert.True(play.Online.Get<ServerTimeManager>().UtcNow < tomorrow);
        play.League.Disturbances.Calm();
        play.Until(() => play.Online.Get<ServerTimeManager>().UtcNow >= tomorrow);
    }

    [Fact]
    public void The_leagues_time_is_known_before_anybody_signs_in()
    {
        using OnlinePlay play = new();
        // There is no SignIn here: the constructor's Begin alone must have fetched the time.
        Assert.InRange(play.Online.Get<ServerTimeManager>().UtcNow - play.League.Now, TimeSpan.FromMinutes(-1), TimeSpan.FromMinutes(1));
    }

    [Fact]
    public void An_answer_about_the_time_that_was_overtaken_sets_no_clock_back()
    {
        using OnlinePlay play = new();
        play.ComeIn();
        ServerTimeManager clock = play.Online.Get<ServerTimeManager>();
        using ManualResetEventSlim asked = new(), overtaken = new();
        // Holds back one answer that already carries the time from before the jump. The wait
        // blocks the league's side, so the test can go on running frames; with times at 1, later
        // questions about the time get through.
        play.League.Disturbances.Rewrite("/clock", answer =>
        {
            asked.Set();
            overtaken.Wait();
            return answer;
        }, times: 1);

        Task late = clock.SyncAsync(CancellationToken.None);
        // The jump may only come once the old answer exists, or the late answer would carry the
        // new time and prove nothing.
        play.Until(() => asked.IsSet);
        DateTime tomorrow = play.League.Now.AddDays(1);
        play.Wait(play.League.Jump(tomorrow));
        play.Until(() => clock.UtcNow >= tomorrow);
        overtaken.Set();
        // The old answer has to be fully handled before the last check, otherwise the clock might
        // still be set back after it.
        play.Wait(late);

        Assert.True(clock.UtcNow >= tomorrow);
    }

    [Fact]
    public void A_ticket_is_renewed_before_it_ends_through_a_passing_trouble_and_never_logged()
    {
        using OnlinePlay play = new();
        Session session = play.SignIn();
        // Two refusals stand for the passing trouble: the renewal has to be tried again until it
        // succeeds.
        play.League.Disturbances.Refuse("extendSession", times: 2);

        // Moves the clock to nine minutes before the ticket ends. With an end at 15:00 and the
        // time at 12:00, it advances by 2 hours and 51 minutes.
        play.Clock.Advance(session.TicketExpiresAt - play.Clock.GetUtcNow().UtcDateTime - TimeSpan.FromMinutes(9));
        play.Until(() => play.Online.Services.Session!.TicketExpiresAt > session.TicketExpiresAt);

        Assert.True(play.Online.Services.HasValidSession);
        // Looks for the text of the first ticket in the entries of all levels and categories.
        Assert.DoesNotContain(play.Log.Entries, entry => entry.Message.Contains(session.Ticket, StringComparison.Ordinal));
    }

    [Fact]
    public void News_that_were_long_in_coming_do_not_set_the_clock_back()
    {
        using OnlinePlay play = new();
        play.ComeIn();
        // Wait for the first requests, because one of their answers may also be late.
        play.Until(() => play.Log.Entries.Any(static entry => entry.Message.Contains("New notif receive", StringComparison.Ordinal)));
        // Lets 500 frames of 16 ms pass, which is 8 seconds on the game's clock and at least half
        // a second of real time for answers still on their way.
        for (int i = 0; i < 500; i++)
        {
            play.Step();
            Thread.Sleep(1);
        }
        DateTime before = play.Online.Http.Clock.UtcNow;
        // The 20 seconds pass in one frame, so whatever arrives next seems to have been long in
        // coming.
        play.Pass(TimeSpan.FromSeconds(20));
        play.Wait(play.League.Notify(play.Online.ProfileId, "custom", "LATE_NEWS", "{}"));
        play.Until(() => play.Log.Entries.Any(static entry => entry.Message.Contains("LATE_NEWS", StringComparison.Ordinal)));
        // The clock must keep the 20 seconds that passed. Less than 19 would mean that the late
        // news had set it back.
        Assert.InRange(play.Online.Http.Clock.UtcNow - before, TimeSpan.FromSeconds(19), TimeSpan.FromSeconds(40));
    }

    [Fact]
    public void Answers_that_were_heard_late_put_the_clock_back_only_until_the_next_one()
    {
        RealClock clock = new();
        DateTime now = Time.UtcNow;
        // This answer is 3.5 seconds behind and the next only 1. The result must lie within a
        // second of now, so the first may not hold the clock back any longer.
        clock.Hear(now.AddSeconds(-3.5));
        clock.Hear(now.AddSeconds(-1));
        Assert.InRange(clock.UtcNow, now.AddSeconds(-1), now.AddSeconds(1));
    }

    [Fact]
    public void A_proxy_of_the_machine_is_not_in_the_way_to_the_games_own_league()
    {
        // The default proxy applies to the whole process, so it is put back even when the test
        // fails.
        IWebProxy before = HttpClient.DefaultProxy;
        // The address belongs to a range reserved for documentation, so a request sent through
        // this proxy would fail. It is set before OnlinePlay creates the client.
        HttpClient.DefaultProxy = new WebProxy("http://192.0.2.1:1");
        try
        {
            using OnlinePlay play = new();
            play.SignIn();
        }
        finally
        {
            HttpClient.DefaultProxy = before;
        }
    }

    private sealed class Counting : IOnlineManager
    {
        public Exception? Failure { private get; init; }

        public int Begun { get; private set; }

        public Task StartGameplay()
        {
            // Counts before it fails, so a failed beginning counts as well.
            Begun++;
            return Failure is null ? Task.CompletedTask : Task.FromException(Failure);
        }
    }
}

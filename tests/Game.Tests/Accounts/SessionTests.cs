/*
 * Checks how the game keeps, renews and gives up its session when another device signs in, the
 * network fails, the league refuses or the player signs out. OtherDevice plays the rival,
 * Disturbances block or delay requests, and Lose takes the session away from the game's client. A
 * renewal is wanted after a plain loss but forbidden once another device has the account, so tests
 * call ValidateSession or let frames pass to provoke one. The counter told shows how often the
 * player heard of the other device, and log entries stand for what has no result of its own.
 */
using Zarn.Connectivity;
using Zarn.Game.Tests.Online;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Zarn.Online.Parameters;
using Zarn.Online.Sdk;
using Zarn.UI.Overlays;

namespace Zarn.Game.Tests.Accounts;

public sealed class SessionTests
{
    [Fact]
    public void Signing_in_elsewhere_is_told_at_once_and_ends_the_session_here_for_good()
    {
        using OnlinePlay play = new();
        play.PlayAsGuest();
        play.Wait(play.Accounts.LinkAccount(Device.New("nachtschicht")));
        // Kept to show later that no new session has taken its place.
        Guid session = play.Online.Services.Session!.SessionId;
        int told = 0;
        play.Sessions.OnConcurrentSession += () => told++;

        using OtherDevice other = new(play.League.Address);
        play.Wait(other.SignIn(Device.Existing("nachtschicht")));
        play.Until(() => told > 0);
        play.Until(() => !play.Sessions.IsConnected);
        // The game must not take the session back, neither after waking up nor when the network returns.
        play.Wait(play.Sessions.ValidateSession());
        // Leaves a hundred frames for a wrong renewal or a second message to appear.
        play.Step(100);

        // Told exactly once, and the old session is still the one on record. A renewal would have
        // brought another id.
        Assert.Equal((1, session), (told, play.Online.Services.Session?.SessionId));
        Assert.NotNull(play.Stage.Root.Find<GenericModalPopup>());
        Assert.True(other.IsConnected);
        Assert.Null(play.StartAgain(afterSigningOut: true));
    }

    /// <summary>
    /// The other device signs in while the game is minimised. Neither the check during that time
    /// nor the return may open a session, and the player must have been told once after he is back.
    /// </summary>
    [Fact]
    public void Coming_back_to_a_minimised_game_does_not_take_the_account_from_the_other_device()
    {
        using OnlinePlay play = new();
        play.PlayAsGuest();
        play.Wait(play.Accounts.LinkAccount(Device.New("nachtschicht")));
        int told = 0;
        play.Sessions.OnConcurrentSession += () => told++;

        OnlinePlay.Minimise(true);
        using OtherDevice other = new(play.League.Address);
        play.Wait(other.SignIn(Device.Existing("nachtschicht")));
        play.Until(() => !play.Sessions.IsConnected);
        // Asks for a valid session while the game is still minimised, which would be the moment to
        // take the account back by mistake.
        play.Wait(play.Sessions.ValidateSession());
        OnlinePlay.Minimise(false);
        play.Until(() => told > 0);
        play.Step(100);

        Assert.Equal((1, true, false), (told, other.IsConnected, play.Sessions.IsConnected));
    }

    [Fact]
    public void A_device_that_was_cut_off_while_another_signed_in_is_told_and_leaves_it_the_account()
    {
        using OnlinePlay play = new();
        play.PlayAsGuest();
        play.Wait(play.Accounts.LinkAccount(Device.New("nachtschicht")));
        int told = 0;
        play.Sessions.OnConcurrentSession += () => told++;

        // Keeps the notice of the other sign-in away, so the game has to learn of it in another
        // way.
        play.League.Disturbances.Refuse("playerNotification");
        // Ends the running request for notices. By the next one, the league has deleted the notice.
        play.Pass(TimeSpan.FromMinutes(1));
        using OtherDevice other = new(play.League.Address);
        play.Wait(other.SignIn(Device.Existing("nachtschicht")));
        play.Pass(TimeSpan.FromMinutes(3));
        // Nobody has been told yet, so the message below cannot stem from a notice that slipped
        // through.
        Assert.Equal(0, told);
        play.League.Disturbances.Calm();
        play.Wait(play.Sessions.ValidateSession());
        // Gives the game time to ask the league again after the connection is back.
        play.Pass(TimeSpan.FromMinutes(2));
        play.Until(() => told > 0);
        play.Step(100);

        Assert.Equal((1, true, false), (told, other.IsConnected, play.Sessions.IsConnected));
    }

    /// <summary>Asleep for ten minutes, for 75, and for a night.</summary>
    [Theory]
    [InlineData(5)]
    [InlineData(65)]
    [InlineData(590)]
    public void A_laptop_that_wakes_leaves_the_account_to_the_device_that_plays(int minutesBefore)
    {
        using OnlinePlay play = new();
        play.PlayAsGuest();
        play.Wait(play.Accounts.LinkAccount(Device.New("nachtschicht")));
        int told = 0;
        play.Sessions.OnConcurrentSession += () => told++;

        FallAsleep(play);
        // The other device signs in after this time, and always five minutes before the waking, so
        // that its session is still fresh however long the sleep was.
        play.Pass(TimeSpan.FromMinutes(minutesBefore));
        using OtherDevice other = new(play.League.Address);
        play.Wait(other.SignIn(Device.Existing("nachtschicht")));
        play.Pass(TimeSpan.FromMinutes(5));
        WakeUp(play);
        play.Until(() => told > 0);
        // Asked for only after the player was told: even then the session must not be taken back.
        play.Wait(play.Sessions.ValidateSession());
        play.Step(100);

        Assert.Equal((1, true, false), (told, other.IsConnected, play.Sessions.IsConnected));
        Assert.NotNull(play.Stage.Root.Find<GenericModalPopup>());
        // The log must not speak of a new start, since the game has to give way and not begin
        // again with a session of its own.
        Assert.DoesNotContain(play.Log.Entries, static entry => entry.Message.Contains("starts anew", StringComparison.Ordinal));
    }

    /// <summary>
    /// The counterpart of the test before. Here 65 minutes, not five, lie between the other sign-in
    /// and the waking, and the other client is closed. The game may then take up the account again
    /// without a message.
    /// </summary>
    [Fact]
    public void A_laptop_that_wakes_when_the_other_device_has_long_been_left_goes_on()
    {
        using OnlinePlay play = new();
        Guid player = play.PlayAsGuest();
        play.Wait(play.Accounts.LinkAccount(Device.New("nachtschicht")));
        int told = 0;
        play.Sessions.OnConcurrentSession += () => told++;

        FallAsleep(play);
        play.Pass(TimeSpan.FromMinutes(65));
        // Disposed right after signing in, so that this device does nothing more for its session.
        using (OtherDevice other = new(play.League.Address))
            play.Wait(other.SignIn(Device.Existing("nachtschicht")));
        play.Pass(TimeSpan.FromMinutes(65));
        WakeUp(play);
        play.Until(() => play.Sessions.IsConnected);
        play.Step(100);

        Assert.Equal((0, player), (told, play.Online.ProfileId));
    }

    [Fact]
    public void A_league_that_cannot_open_sessions_for_a_while_throws_nobody_out()
    {
        using OnlinePlay play = new();
        Guid player = play.PlayAsGuest();
        play.League.Disturbances.Refuse("createSession", status: 503);
        // The session is lost while no new one can be opened, so every attempt to renew it is
        // refused.
        play.Online.Services.Lose(play.Online.Services.Session!);
        // The condition moves time on by a second at each check, because the attempts are spread
        // over time. More than ten must fail before the league recovers.
        play.Until(() =>
        {
            play.Pass(TimeSpan.FromSeconds(1));
            return play.Log.Entries.Count(static entry => entry.Message.Contains("opening a new one", StringComparison.Ordinal)) > 10;
        });
        play.League.Disturbances.Calm();
        play.Until(() =>
        {
            play.Pass(TimeSpan.FromSeconds(1));
            return play.Sessions.IsConnected;
        });

        // The same player goes on after all the refusals, and the log shows no new start.
        Assert.Equal(player, play.Online.ProfileId);
        Assert.DoesNotContain(play.Log.Entries, static entry => entry.Message.Contains("starts anew", StringComparison.Ordinal));
    }

    /// <summary>
    /// The game gives up a sign-in whose answer takes too long. When the league's answer comes
    /// after all, its session must not be put in place.
    /// </summary>
    [Fact]
    public void A_late_answer_to_an_abandoned_sign_in_signs_nobody_in()
    {
        using OnlinePlay play = new();
        using ManualResetEventSlim asked = new(), mayAnswer = new();
        // One event tells that the league has the request, the other holds its answer back. The
        // attempt thus fails by waiting and not because nothing was sent.
        play.League.Disturbances.Rewrite("createSession", answer =>
        {
            asked.Set();
            mayAnswer.Wait();
            return answer;
        });
        Task<OnlineAsyncResult<Session>> attempt = play.Accounts.ConnectAsGuest();
        play.Until(() => asked.IsSet);
        // Moves time on until the attempt gives up by itself, without relying on how long that
        // takes.
        while (!attempt.IsCompleted)
            play.Pass(TimeSpan.FromSeconds(1));
        Assert.True(play.Wait(attempt).Failed);

        mayAnswer.Set();
        // The log shows that the late answer has really arrived. Without this wait the null below
        // would prove nothing.
        play.Until(() => Opened(play) > 0);
        // Waits in real time, so that whatever follows the answer can still run.
        play.Wait(Task.Delay(200));
        Assert.Null(play.Online.Services.Session);
    }

    [Fact]
    public void A_session_that_the_league_has_ended_is_renewed_once_for_all_who_ask()
    {
        using OnlinePlay play = new();
        play.PlayAsGuest();
        play.Wait(play.Accounts.LinkAccount(Device.New("nachtschicht")));
        Guid player = play.Online.ProfileId;
        Session ended = play.Online.Services.Session!;
        int told = 0;
        play.Sessions.OnConcurrentSession += () => told++;
        // The sign-in has already opened sessions, so only the difference counts.
        int openedBefore = Opened(play);

        // Changed without a notice to the game. If the switch is known later, the renewal has
        // brought it.
        play.Switches["LeagueNews"] = false;
        play.Online.Services.Lose(ended);
        Assert.False(play.Sessions.IsConnected);
        // Both calls find the session lost at the same time, and must share one renewal.
        play.Wait(Task.WhenAll(play.Sessions.ValidateSession(), play.Sessions.ValidateSession()));
        play.Step(100);

        Assert.True(play.Sessions.IsConnected);
        Assert.NotEqual(ended.SessionId, play.Online.Services.Session!.SessionId);
        // Same player, one newly opened session, and no word of another device, since the league
        // merely ended the old one.
        Assert.Equal((player, 1, 0), (play.Online.ProfileId, Opened(play) - openedBefore, told));

        // Changed switches are known again, and the league's notices arrive again.
        play.Until(() => !play.Online.Get<IFeatureSwitchesManager>().GetFeatureSwitch(FeatureSwitch.LeagueNews));
        using OtherDevice other = new(play.League.Address);
        play.Wait(other.SignIn(Device.Existing("nachtschicht")));
        play.Until(() => told > 0);
    }

    [Fact]
    public void Requests_right_after_a_long_sleep_are_all_answered()
    {
        using OnlinePlay play = new();
        Guid player = play.PlayAsGuest();
        OnlineCall call = new(FeatureCode.ServerTime, FeatureServerTimeCode.Fetch, LogCategory.Online);

        play.Pass(TimeSpan.FromHours(5));
        // Twelve requests start together, each with an address of its own. None may fail because
        // the others are waiting for the session too.
        Task<OnlineAsyncResult<long>>[] all =
            [.. Enumerable.Range(0, 12).Select(i => play.Online.Send<long>(ZarnHttpRequest.Get($"{play.Online.Urls.Service(1, "clock")}/now?{i}"), call))];

        Assert.All(play.Wait(Task.WhenAll(all)), answer => Assert.True(answer.IsSuccess, $"{answer.Error}"));
        Assert.Equal(player, play.Online.ProfileId);
    }

    [Fact]
    public void A_switch_that_the_operator_turns_off_is_off_at_once_and_nonsense_changes_nothing_else()
    {
        using OnlinePlay play = new();
        play.PlayAsGuest();
        IFeatureSwitchesManager switches = play.Online.Get<IFeatureSwitchesManager>();
        Assert.True(switches.GetFeatureSwitch(FeatureSwitch.LeagueNews));

        // Changes only the league's value. The game learns of it through the notice below, which
        // names the group of switches and not the new value.
        play.Switches["LeagueNews"] = false;
        play.Wait(play.League.Notify(play.Online.ProfileId, "parameters", "SpaceParametersGroupUpdated", SpaceParameterGroupName.FeatureSwitches));

        play.Until(() => !switches.GetFeatureSwitch(FeatureSwitch.LeagueNews));
        // Reading the group again must leave the other switches as they were.
        Assert.True(switches.GetFeatureSwitch(FeatureSwitch.PlayerNews));
    }

    [Fact]
    public void A_feature_switched_while_the_player_was_offline_is_noticed_although_its_notice_is_gone()
    {
        using OnlinePlay play = new();
        play.PlayAsGuest();
        // Kept to show at the end that the change was noticed within the same session, and not
        // through a new sign-in.
        Session session = play.Online.Services.Session!;
        play.League.Disturbances.Refuse("playerNotification");
        play.Pass(TimeSpan.FromMinutes(1));
        play.Switches["LeagueNews"] = false;
        // This notice cannot be fetched. Eleven minutes later it is too old, and the next notice
        // makes the league delete it, so the game has to find the change without it.
        play.Wait(play.League.Notify(play.Online.ProfileId, "parameters", "SpaceParametersGroupUpdated", SpaceParameterGroupName.FeatureSwitches));
        play.Pass(TimeSpan.FromMinutes(11));
        play.Wait(play.League.Notify(play.Online.ProfileId, "custom", "ANYTHING", ""));

        play.League.Disturbances.Calm();
        play.Until(() => !play.Online.Get<IFeatureSwitchesManager>().GetFeatureSwitch(FeatureSwitch.LeagueNews));
        Assert.Equal(session.SessionId, play.Online.Services.Session!.SessionId);
    }

    [Fact]
    public void A_session_renewal_that_is_still_running_does_not_undo_signing_out()
    {
        using OnlinePlay play = new();
        play.PlayAsGuest();
        play.League.Disturbances.Refuse("createSession", status: 503);
        play.Online.Services.Lose(play.Online.Services.Session!);
        // Not awaited, because the refusals keep it running. It must still be under way when the
        // game is restarted.
        Task renewal = play.Sessions.ValidateSession();
        play.Pass(TimeSpan.FromSeconds(1));
        Assert.False(renewal.IsCompleted);

        play.Restart();
        play.League.Disturbances.Calm();
        // The league opens sessions again, and the old renewal has time for another attempt. It
        // has to end without leaving a session behind.
        play.Pass(TimeSpan.FromMinutes(1));
        play.Until(() => renewal.IsCompleted);
        Assert.Null(play.Online.Services.Session);
        Assert.DoesNotContain(play.Log.Entries, static entry => entry.Message.Contains("starts anew", StringComparison.Ordinal));
    }

    /// <summary>From now on nothing of the game reaches the league, while the frames go on for others.</summary>
    private static void FallAsleep(OnlinePlay play)
    {
        // Connected, but no longer online. New sessions are not refused, because the other device
        // needs them to sign in.
        play.Connection.Determine(ConnectivityStatus.Connected);
        play.League.Disturbances.Refuse("playerNotification", status: 503);
        play.League.Disturbances.Refuse("extendSession", status: 503);
        // Ends the running request for notices.
        play.Pass(TimeSpan.FromMinutes(1));
    }

    private static void WakeUp(OnlinePlay play)
    {
        // The league answers again before the game is told that it is online. The other way round,
        // its first requests would still be refused.
        play.League.Disturbances.Calm();
        play.Connection.Determine(ConnectivityStatus.ConnectedAndOnline);
    }

    /// <summary>
    /// Counts over the whole log, so a test that wants only later sessions has to subtract an
    /// earlier count. Refused attempts are not included.
    /// </summary>
    private static int Opened(OnlinePlay play) =>
        play.Log.Entries.Count(entry => entry.Message.Contains("createSession: 200", StringComparison.Ordinal));
}

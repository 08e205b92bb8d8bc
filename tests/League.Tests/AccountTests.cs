/*
 * Drives a running test league through its client calls to pin down how guests, named accounts,
 * remember-me tickets and sessions behave. Each test starts a league of its own, signs in one or
 * more players and reads status and code from the replies. A Player keeps the ticket and session
 * of its latest sign-in, so a test that needs an older session saves that ticket first and puts it
 * back later. Expiry is tested by advancing league.Time instead of waiting.
 */
using System.Text.Json.Nodes;
using Zarn.League.Accounts;
using Zarn.League.Hosting;

namespace Zarn.League.Tests;

public sealed class AccountTests
{
    /// <summary>
    /// Create decides whether this call makes an account or opens an existing one. It answers with
    /// the account's profile and a remember-me ticket but doesn't move the caller there: that takes
    /// a new sign-in with the ticket.
    /// </summary>
    private const string SignIn = "velmoraConnect/launchVelmoraConnectAuthentication";

    [Fact]
    public async Task A_guest_keeps_his_profile_on_his_device_and_after_a_restart()
    {
        await using TestLeague league = await TestLeague.Start();
        Player first = await league.SignIn();
        Player second = await league.SignIn(first.Device);
        Assert.Equal(first.ProfileId, second.ProfileId);
        Assert.Null(second.Session["UserId"]);
        Assert.NotEqual(first.ProfileId, (await league.SignIn()).ProfileId);

        // No sign-in follows the restart, so the ticket issued before it must still be accepted.
        await league.Restart();
        Assert.Equal(200, (await second.Backend("clock", "now")).Status);
    }

    [Fact]
    public async Task An_account_carries_a_guests_profile_to_another_device_and_ends_the_session_there()
    {
        await using TestLeague league = await TestLeague.Start();
        Player home = await league.SignIn();
        Player travelling = await league.SignIn();
        var login = new { Name = "Marisol", Password = "correct horse", Create = true, LoginOnly = false };
        JsonNode made = (await home.Call(SignIn, login)).Json;
        Assert.Equal(home.ProfileId, (Guid)made["RoamingProfileId"]!);

        // The capitals check that names are matched regardless of case. The name read back further
        // down keeps the spelling it was created with.
        var again = new { Name = "MARISOL", Password = "correct horse", Create = false };
        JsonNode found = (await travelling.Call(SignIn, again)).Json;
        Assert.Equal(home.ProfileId, (Guid)found["RoamingProfileId"]!);
        // Logging in has only handed out a ticket so far. The traveller stays on the guest profile
        // until the next line uses it.
        Assert.NotEqual(home.ProfileId, travelling.ProfileId);
        await travelling.SignIn((string)found["RememberMeTicket"]!);
        Assert.Equal(home.ProfileId, travelling.ProfileId);
        Assert.NotNull(travelling.Session["UserId"]);
        Assert.Equal("Marisol", (string)(await travelling.Call("user/requestPersonalUserInfo", new { })).Json["Username"]!);

        // The device that loses the account learns it twice: by a notification, and by code 4010
        // on its next call. The device that took over must get no such notification.
        await home.Heard("SessionTerminatedDueToConcurrentConnectDetected");
        Reply ended = await home.Backend("clock", "now");
        Assert.Equal((401, 4010), (ended.Status, ended.Code));
        Assert.Equal(200, (await travelling.Backend("clock", "now")).Status);
        Assert.Empty((await travelling.Poll())["Notifications"]!.AsArray());
    }

    [Fact]
    public async Task A_device_that_slept_while_another_signed_in_is_told_until_it_signs_in_again()
    {
        await using TestLeague league = await TestLeague.Start();
        Player asleep = await league.SignIn(), other = await league.SignIn();
        JsonNode made = (await asleep.Call(SignIn, new { Name = "Marisol", Password = "correct horse", Create = true })).Json;
        await other.SignIn((string)made["RememberMeTicket"]!);
        // Three hours outlast any session that was not extended. The old ticket must still be
        // answered with 4010, even after an unrelated player's sign-in, so that the sleeping
        // device learns the reason.
        league.Time!.Advance(TimeSpan.FromHours(3));
        await league.SignIn();
        Assert.Equal(4010, (await asleep.Backend("clock", "now")).Code);

        // Signing in overwrites Ticket, so the old one is kept to show that it stays refused after
        // the device has come back.
        string old = asleep.Ticket!;
        await asleep.SignIn();
        asleep.Ticket = old;
        Assert.Equal(401, (await asleep.Backend("clock", "now")).Code);
    }

    [Fact]
    public async Task A_session_that_has_ended_is_renewed_unless_another_device_plays()
    {
        await using TestLeague league = await TestLeague.Start();
        Player laptop = await league.SignIn(), other = await league.SignIn();
        JsonNode made = (await laptop.Call(SignIn, new { Name = "Marisol", Password = "correct horse", Create = true })).Json;
        string remembered = (string)made["RememberMeTicket"]!;
        // The laptop's hour is over after 65 minutes, and only then does the other device sign in.
        // Ten minutes later its session is still running, so the laptop's renewal meets an expired
        // session of its own and a live one elsewhere.
        league.Time!.Advance(TimeSpan.FromMinutes(65));
        await other.SignIn(remembered);
        league.Time.Advance(TimeSpan.FromMinutes(10));

        Reply refused = await Renew(laptop);
        Assert.Equal((401, 4010), (refused.Status, refused.Code));
        Assert.Equal(200, (await other.Backend("clock", "now")).Status);

        // The player himself may take the account back, and the other device's session may run out.
        await laptop.SignIn();
        // The laptop's plain sign-in, unlike its renewal, took the account over, so now the other
        // device is refused.
        Assert.Equal((401, 4010), await Renew(other) is var reply ? (reply.Status, reply.Code) : default);
        // After 61 minutes the laptop's session has run out too. Nobody is playing, and the same
        // renewal that was just refused goes through.
        league.Time.Advance(TimeSpan.FromMinutes(61));
        Assert.Equal(200, (await Renew(other)).Status);

        // The same device has signed in with another id in place of this session, and never got the answer.
        Player again = await league.SignIn();
        // The newer session is still running, but it named this one as the session it replaces.
        // That is why the renewal below succeeds where the laptop's was refused.
        await again.SignIn(remembered, replaces: (Guid)other.Session["SessionId"]!);
        Assert.Equal(200, (await Renew(other)).Status);

        // Calls the facade directly so that a refusal comes back as a Reply to inspect. It sends
        // the device and the old session's id but no remember-me ticket.
        static Task<Reply> Renew(Player player) => player.Call(
            "facade/createSession", new { Credentials = new { MobileUserId = player.Device }, ReplacesSessionId = (Guid)player.Session["SessionId"]! });
    }

    [Fact]
    public async Task A_session_that_its_own_device_replaces_ends_quietly_after_a_minute()
    {
        await using TestLeague league = await TestLeague.Start();
        Player player = await league.SignIn();
        await player.Call(SignIn, new { Name = "Marisol", Password = "correct horse", Create = true });
        string old = player.Ticket!;
        // Naming the session to be replaced is what makes this a quiet change: the old ticket goes
        // on working for a minute and no notification is sent.
        await player.SignIn(replaces: (Guid)player.Session["SessionId"]!);
        string current = player.Ticket!;

        player.Ticket = old;
        Assert.Equal(200, (await player.Backend("clock", "now")).Status);
        Assert.Empty((await player.Poll())["Notifications"]!.AsArray());
        // One second past the minute, the old ticket must fail while the new one carries on.
        league.Time!.Advance(TimeSpan.FromSeconds(61));
        Assert.Equal(401, (await player.Backend("clock", "now")).Status);
        player.Ticket = current;
        Assert.Equal(200, (await player.Backend("clock", "now")).Status);
    }

    [Fact]
    public async Task Sessions_last_an_hour_and_can_be_extended()
    {
        await using TestLeague league = await TestLeague.Start();
        Player player = await league.SignIn();
        league.Time!.Advance(TimeSpan.FromMinutes(50));
        // Extending answers with a new ticket, which has to be put in place by hand. Made at
        // minute 50, it lasts until minute 110: the call at minute 100 passes, though the first
        // ticket would have ended at 60, and the one at 111 fails.
        player.Ticket = (string)(await player.Call("authentication/extendSession", new { })).Json["Ticket"]!;
        league.Time.Advance(TimeSpan.FromMinutes(50));
        Assert.Equal(200, (await player.Backend("clock", "now")).Status);
        league.Time.Advance(TimeSpan.FromMinutes(11));
        Assert.Equal(401, (await player.Backend("clock", "now")).Status);
    }

    /// <summary>
    /// A wrong password and an unknown name share code 6930, so the answer doesn't tell which names
    /// exist. 6931 means the name is taken, whatever its case. 6932 covers a name or password of
    /// unfit form: too short, or with an invisible zero-width space that would make it look like
    /// somebody else's name. The last case shows that form is checked when logging in, too.
    /// </summary>
    [Theory]
    [InlineData("Marisol", "wrong horse", false, 6930)]
    [InlineData("Nobody", "correct horse", false, 6930)]
    [InlineData("marisol", "correct horse", true, 6931)]
    [InlineData("Ma", "correct horse", true, 6932)]
    [InlineData("Mari\u200Bsol", "correct horse", true, 6932)]
    [InlineData("Marisol", "horse", false, 6932)]
    public async Task Names_and_passwords_that_do_not_fit_are_refused(string name, string password, bool create, int code)
    {
        await using TestLeague league = await TestLeague.Start();
        await (await league.SignIn()).Call(SignIn, new { Name = "Marisol", Password = "correct horse", Create = true });
        Reply refused = await (await league.SignIn()).Call(SignIn, new { Name = name, Password = password, Create = create });
        Assert.Equal((409, code), (refused.Status, refused.Code));
    }

    [Fact]
    public async Task Who_tries_made_up_names_keeps_nobody_at_another_address_from_signing_in()
    {
        await using TestLeague league = await TestLeague.Start();
        await (await league.SignIn()).Call(SignIn, new { Name = "Marisol", Password = "correct horse", Create = true });
        Player owner = await league.SignIn(), stranger = league.StrangerElsewhere();
        await stranger.SignIn();
        // Starts 200 logins without awaiting them. Each uses another name, so a limit counted per
        // name would not slow them down.
        Task<Reply>[] tries = [.. Enumerable.Range(0, 200).Select(number => stranger.Call(SignIn, new { Name = $"Fan {number}", Password = "correct horse" }))];
        // Waits for one answer, so that the league is already working on the flood when the owner
        // tries to log in.
        await Task.WhenAny(tries);
        Assert.Equal(200, (await owner.Call(SignIn, new { Name = "Marisol", Password = "correct horse" })).Status);
        // Some tries must still be waiting. Otherwise the owner might have got in only because the
        // flood was already over.
        Assert.Contains(tries, one => !one.IsCompleted);
    }

    [Fact]
    public async Task Guessing_passwords_locks_out_the_guesser_and_not_the_owner()
    {
        await using TestLeague league = await TestLeague.Start();
        // Calls the service itself, because the test has to choose the place that each attempt
        // comes from.
        Logins logins = league.Server.Service<Logins>();
        var guess = new Credentials("Marisol", "wrong horse");
        // On a slow machine new attempts are granted while the last password is still being checked, so it takes more of them.
        const int most = 100;
        List<int> answers = [];
        // The list is empty at first and LastOrDefault gives 0, so at least one guess is made. If
        // no 429 comes within the limit, the last answer is still 409 and the assertion below
        // fails.
        while (answers.LastOrDefault() != 429 && answers.Count < most)
            answers.Add(Assert.Throws<Refusal>(() => logins.Check(guess, "", "somewhere")).Status);
        Assert.Equal((409, 429), (answers[0], answers[^1]));
        // From another place the same wrong guess gets 409, not 429: the password is still being
        // checked there, so the owner isn't locked out.
        Assert.Equal(409, Assert.Throws<Refusal>(() => logins.Check(guess, "", "at home")).Status);
    }

    [Fact]
    public async Task A_ticket_opens_only_what_it_was_made_for()
    {
        await using TestLeague league = await TestLeague.Start();
        Player owner = await league.SignIn(), other = await league.SignIn();
        string ticket = (string)(await owner.Call(SignIn, new { Name = "Marisol", Password = "correct horse", Create = true })).Json["RememberMeTicket"]!;
        // Swaps the last character for one that surely differs, A for B or anything else for A, so
        // the ticket keeps its form but is wrong by one character.
        Reply wrongTicket = await other.Call("facade/createSession", Credentials(ticket[..^1] + (ticket[^1] == 'A' ? 'B' : 'A'), null));
        // Here the ticket is genuine, but the profile named beside it belongs to the other guest.
        Reply wrongProfile = await other.Call("facade/createSession", Credentials(ticket, other.ProfileId));
        Assert.Equal((403, 326), (wrongTicket.Status, wrongTicket.Code));
        Assert.Equal((409, 373), (wrongProfile.Status, wrongProfile.Code));

        // The league's files hold nothing that lets anybody sign in.
        await league.Server.DisposeAsync();
        foreach (string file in Directory.GetFiles(league.Options.Data))
        {
            // Latin-1 turns every byte into exactly one character, so plain text can be found in
            // binary files as well.
            string kept = System.Text.Encoding.Latin1.GetString(await File.ReadAllBytesAsync(file));
            // Only the part after the dot is looked for, in this ticket and in the session's.
            Assert.DoesNotContain(ticket.Split('.')[1], kept, StringComparison.Ordinal);
            Assert.DoesNotContain(owner.Ticket!.Split('.')[1], kept, StringComparison.Ordinal);
            Assert.DoesNotContain("correct horse", kept, StringComparison.Ordinal);
            Assert.DoesNotContain($"{owner.Device}", kept, StringComparison.Ordinal);
        }

        object Credentials(string rememberMe, Guid? profile) =>
            new { Credentials = new { MobileUserId = other.Device, RoamingProfileId = profile, RememberMeTicket = rememberMe } };
    }

    [Fact]
    public async Task Deleting_an_account_removes_everything_and_frees_its_names()
    {
        await using TestLeague league = await TestLeague.Start();
        Player player = await league.SignIn();
        var login = new { Name = "Marisol", Password = "correct horse", Create = true };
        await player.Call(SignIn, login);
        await player.Call("persona/updatePersona", new { Nickname = "Marisol7" });
        Assert.Equal("Deleted", (string)(await player.Call("user/deleteAccount", new { IsGuest = false })).Json["Status"]!);
        Assert.Equal(401, (await player.Backend("clock", "now")).Status);

        // The device must have been forgotten as well, or it would lead back to the deleted
        // profile.
        Player next = await league.SignIn(player.Device);
        Assert.NotEqual(player.ProfileId, next.ProfileId);
        // The login still says Create, so a name that was not freed would be refused with 6931.
        Assert.Equal(200, (await next.Call(SignIn, login)).Status);
        Assert.Equal(200, (await next.Call("persona/updatePersona", new { Nickname = "marisol7" })).Status);
    }
}

/*
 * Plays through signing in, linking, switching and deleting accounts, and checks that no player
 * gets lost or mixed up with another on the way. Each test has its own OnlinePlay, which brings
 * the client and a league whose answers can be disturbed, and whose Wait and Until carry
 * asynchronous work forward. StartAgain gives the player who is signed in after a restart, or null
 * for nobody, so many tests look twice: at the running client and at what the device remembers. A
 * disturbance either has a number of times or is ended with Calm before the undisturbed way is
 * tried.
 */
using Zarn.Accounts;
using Zarn.Game.Tests.Online;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Zarn.Online.Sdk;
using Zarn.Online.Tracking;
using Zarn.Platform;
using Zarn.Platform.Consent;

namespace Zarn.Game.Tests.Accounts;

public sealed class AccountTests
{
    [Fact]
    public void A_guest_is_the_same_at_every_start_and_after_signing_out()
    {
        using OnlinePlay play = new();
        // A new device has nobody to sign in, so the guest comes into being only on the next line.
        Assert.Null(play.Wait(play.Accounts.TryAutoLogin()));
        Guid guest = play.PlayAsGuest();
        string name = play.Profiles.Profile.Value!.Name;

        Assert.Equal(guest, play.StartAgain());
        Assert.Equal(name, play.Profiles.Profile.Value!.Name);

        Assert.Null(play.StartAgain(afterSigningOut: true));
        // The second start shows that signing out lasts: the guest doesn't come back unasked, but
        // is still the same when asked for.
        Assert.Null(play.StartAgain());
        Assert.Equal(guest, play.PlayAsGuest());
    }

    [Fact]
    public void While_the_league_refuses_nobody_is_signed_in_and_the_next_attempt_works()
    {
        using OnlinePlay play = new();
        // Only the first session is refused, so the same call can work right afterwards without
        // Calm.
        play.League.Disturbances.Refuse("createSession", status: 403, times: 1);

        Assert.True(play.Wait(play.Accounts.ConnectAsGuest()).Failed);
        play.PlayAsGuest();

        // The refused attempt must not leave a user of its own beside the one who is now signed
        // in.
        Assert.Single(play.Online.Services.MobileUsers.GetMobileUsers()!);
    }

    [Fact]
    public void A_guest_keeps_everything_when_linked_to_a_new_account()
    {
        using OnlinePlay play = new();
        Guid guest = play.PlayAsGuest();

        // The account is new and has no player yet, so it takes over the guest under the same ID
        // instead of asking which one to keep.
        Assert.Equal(LinkOutcome.Linked, play.Wait(play.Accounts.LinkAccount(Device.New("nachtschicht"))).Result);

        Assert.Equal((guest, EAccountLinkStatus.Linked), (play.Online.ProfileId, play.Accounts.LinkingStatus));
        Assert.Equal(guest, play.StartAgain());
        Assert.Equal(EAccountLinkStatus.Linked, play.Accounts.LinkingStatus);

        // After signing out the account is gone from the device, but not from the league.
        Assert.Null(play.StartAgain(afterSigningOut: true));
        // The guest now belongs to the account, so playing as a guest makes a new player. The old
        // one is reached by name and password below.
        Assert.NotEqual(guest, play.PlayAsGuest());
        Assert.Null(play.StartAgain(afterSigningOut: true));
        Assert.Equal(guest, play.Wait(play.Accounts.ConnectToAccount(Device.Existing("nachtschicht"))).Result!.ProfileId);
    }

    /// <summary>
    /// Two players compete here, the account's owner and the guest of the device. Linking changes
    /// nothing until the answer is given, and either answer leaves both players in existence.
    /// </summary>
    [Fact]
    public void An_account_with_a_player_of_its_own_waits_for_the_answer()
    {
        using OnlinePlay play = new();
        Guid owner = play.MakeAccount("nachtschicht");
        Guid guest = play.PlayAsGuest();

        Assert.Equal(LinkOutcome.HasOtherProfile, play.Wait(play.Accounts.LinkAccount(Device.Existing("nachtschicht"))).Result);
        play.Accounts.CancelPendingLink();
        // Cancelling forgets the question, so there is nothing left to accept, and a late yes must
        // not switch players.
        Assert.True(play.Wait(play.Accounts.AcceptPendingLink()).Failed);
        Assert.Equal((guest, EAccountLinkStatus.NotLinked), (play.Online.ProfileId, play.Accounts.LinkingStatus));
        Assert.Equal(guest, play.StartAgain());

        // The question has to be asked anew, as the first one was cancelled.
        play.Wait(play.Accounts.LinkAccount(Device.Existing("nachtschicht")));
        Assert.True(play.Wait(play.Accounts.AcceptPendingLink()).IsSuccess);
        Assert.Equal(owner, play.StartAgain());

        Assert.Null(play.StartAgain(afterSigningOut: true));
        // Accepting has put the guest aside, not replaced it: without the account, the device goes
        // back to it.
        Assert.Equal(guest, play.PlayAsGuest());
    }

    [Fact]
    public void A_guest_keeps_play_time_and_unfinished_work_when_the_device_goes_on_with_an_accounts_player()
    {
        using OnlinePlay play = new();
        play.MakeAccount("nachtschicht");
        play.PlayAsGuest();
        TrackingEvents.SetProfileConfirmed(true);
        PlayTimeClock clock = play.Online.Get<PlayTimeClock>();
        // Far more than the test itself can take, so that hours of the guest which reach the other
        // player show up in the last line.
        clock.Add(TimeSpan.FromHours(50));
        bool hasSwitched = false;
        using ScriptedServer server = new(_ => hasSwitched ? new ScriptedServer.Answer(200, "{}") : null);

        play.Wait(play.Accounts.LinkAccount(Device.Existing("nachtschicht")));
        // The request isn't waited for here, because it has to be still open when the players
        // change.
        Task write = play.Online.RegisterCustomAsyncRequest(ZarnHttpRequest.Post(server.Address));
        // Without this the switch could come before the request has even left, and nothing would
        // be unfinished.
        play.Until(() => !server.Requests.IsEmpty);
        // The clock reports on both sides of the switch, since the guest's hours could reach the
        // other player either way.
        clock.Report();
        play.Wait(play.Accounts.AcceptPendingLink());
        hasSwitched = true;
        clock.Report();
        play.Wait(write);

        // The request may arrive several times, but each repeat has to equal the first, even after
        // the player has changed.
        Assert.Single(server.Requests.Distinct());
        play.StartAgain();
        Assert.InRange(play.Online.Get<PlayTimeClock>().Played, TimeSpan.Zero, TimeSpan.FromHours(1));
    }

    /// <summary>
    /// Each row names the step that fails, whether the account already has a player, and whether
    /// the step is refused or its answer is spoilt. In all of them the guest must stay as it was,
    /// and the same attempt must work once the league is calm.
    /// </summary>
    [Theory]
    [InlineData("launchVelmoraConnect", false, false)]
    [InlineData("launchVelmoraConnect", false, true)]
    [InlineData("createSession", false, false)]
    [InlineData("createSession", false, true)]
    [InlineData("launchVelmoraConnect", true, false)]
    [InlineData("createSession", true, false)]
    [InlineData("createSession", true, true)]
    [Trait("Category", "Long")]
    public void No_player_is_lost_whichever_step_of_linking_fails(string step, bool hasOtherProfile, bool answerIsLost)
    {
        using OnlinePlay play = new();
        Guid? owner = hasOtherProfile ? play.MakeAccount("nachtschicht") : null;
        Guid guest = play.PlayAsGuest();
        // The retry uses the same credentials. For a new account it therefore asks for creation
        // again, even if the league created the account in the failed attempt.
        AccountCredentials account = hasOtherProfile ? Device.Existing("nachtschicht") : Device.New("nachtschicht");

        if (answerIsLost)
            play.League.Disturbances.Garble(step);
        else
            play.League.Disturbances.Refuse(step, status: 403);
        Code? failure = Link();
        play.League.Disturbances.Calm();

        Assert.NotNull(failure);
        // Looks at the running client first and then at a restart, as a failed step could have
        // changed only one of them.
        Assert.Equal(guest, play.Online.ProfileId);
        Assert.Equal(guest, play.StartAgain());
        Assert.Null(Link());
        // Without another player the owner is null and the guest goes on; otherwise the account's
        // own player takes over.
        Assert.Equal(owner ?? guest, play.StartAgain());

        // Links as a player would who says yes at once. Both steps end in one error, null when all
        // went well, so a failure in either is seen in the same way.
        Code? Link()
        {
            OnlineAsyncResult<LinkOutcome> linked = play.Wait(play.Accounts.LinkAccount(account));
            return linked.IsSuccess && linked.Result == LinkOutcome.HasOtherProfile ? play.Wait(play.Accounts.AcceptPendingLink()).Error : linked.Error;
        }
    }

    /// <summary>The league has created the account, but linking it has failed.</summary>
    [Fact]
    public void The_player_of_an_account_can_be_reached_only_with_its_password()
    {
        using OnlinePlay play = new();
        Guid guest = play.PlayAsGuest();
        // The guest already has its session, so the refusal hits the one that linking needs.
        play.League.Disturbances.Refuse("createSession", status: 403);
        Assert.True(play.Wait(play.Accounts.LinkAccount(Device.New("nachtschicht"))).Failed);
        play.League.Disturbances.Calm();
        // The account counts as linked, so the question before signing out doesn't promise that the guest stays on this device.
        Assert.Equal(EAccountLinkStatus.Linked, play.Accounts.LinkingStatus);

        Assert.Null(play.StartAgain(afterSigningOut: true));
        // Although linking failed, the guest is no longer handed out without a password; a new
        // player is made instead.
        Assert.NotEqual(guest, play.PlayAsGuest());
        Assert.Equal(guest, play.Wait(play.Accounts.ConnectToAccount(Device.Existing("nachtschicht"))).Result!.ProfileId);
    }

    [Fact]
    public void A_wrong_password_is_told_to_the_player_alone_and_no_secret_is_logged()
    {
        using OnlinePlay play = new();
        play.MakeAccount("nachtschicht");
        List<Code> reported = [];
        // Collects what is reported as a fault of the service. A mistyped password must not be
        // among it, as the caller gets that error as its result.
        play.Online.OnServiceError += reported.Add;

        Code wrong = play.Wait(play.Accounts.ConnectToAccount(new AccountCredentials("nachtschicht", "not-the-one", Create: false))).Error!;
        // The name differs from the existing one only in its capital letter and still counts as
        // taken.
        Code taken = play.Wait(play.Accounts.ConnectToAccount(new AccountCredentials("Nachtschicht", "not-the-one", Create: true))).Error!;
        // A sign-in that works is needed too: it gives the session whose ticket is looked for in
        // the log below.
        play.Wait(play.Accounts.ConnectToAccount(Device.Existing("nachtschicht")));
        play.Step(10);

        Assert.Equal((ErrorDetails.WrongPassword, ErrorDetails.AccountNameTaken), (wrong.PlatformSpecificCode, taken.PlatformSpecificCode));
        Assert.Empty(reported);
        string[] secrets = ["not-the-one", Device.Password, play.Online.Services.Session!.Ticket];
        Assert.DoesNotContain(play.Log.Entries, entry => secrets.Any(secret => entry.Message.Contains(secret, StringComparison.Ordinal)));
    }

    [Fact]
    public void Deleting_the_account_is_all_or_nothing()
    {
        using OnlinePlay play = new();
        Guid guest = play.PlayAsGuest();
        play.Wait(play.Accounts.LinkAccount(Device.New("nachtschicht")));

        // Consent is given first, so that one can see whether a deletion has cleared it: not when
        // refused, but when done.
        play.Online.Get<UserAgreementManager>().UpdateSettings(new TrackingConsentResult(AnalyticsConsent: true));
        play.League.Disturbances.Refuse("deleteAccount", times: 1, status: 403);
        Assert.True(play.Wait(play.Accounts.DeleteAccount()).Failed);
        Assert.True(play.Online.Get<UserAgreementManager>().GetTrackingConsentResult().AnalyticsConsent);
        Assert.Equal(guest, play.StartAgain());

        // The league deletes the account, but its answer is lost, and the request is repeated.
        play.League.Disturbances.CutOff("deleteAccount", times: 1);
        // The repeated request meets an account that is already gone, and this has to count as
        // success.
        Assert.True(play.Wait(play.Accounts.DeleteAccount()).IsSuccess);
        Assert.False(play.Online.Get<UserAgreementManager>().GetTrackingConsentResult().AnalyticsConsent);
        Assert.Null(play.StartAgain(afterSigningOut: true));
        // A deleted account answers just as a wrong password does.
        Assert.Equal(ErrorDetails.WrongPassword, play.Wait(play.Accounts.ConnectToAccount(Device.Existing("nachtschicht"))).Error!.PlatformSpecificCode);
        Assert.NotEqual(guest, play.PlayAsGuest());
        // The league answers with an empty list for the deleted player, not with an error.
        Assert.Empty(play.Wait(play.Profiles.RequestProfilesAsync([guest], CancellationToken.None)).Result!);
    }

    /// <summary>The answer is lost. Before the request is repeated, another one shows that the player doesn't exist any more.</summary>
    [Fact]
    public void A_deletion_that_another_question_finds_out_has_worked_all_the_same()
    {
        using OnlinePlay play = new();
        Guid guest = play.PlayAsGuest();
        play.League.Disturbances.CutOff("deleteAccount", times: 1);
        // After the lost answer two repeats are refused, which keeps the deletion open long enough
        // for other requests to get in between.
        play.League.Disturbances.Refuse("deleteAccount", times: 2, status: 503);
        Task<OnlineAsyncResult<string>> deletion = play.Accounts.DeleteAccount();
        play.Until(() =>
        {
            // Every check sends another question about the deleted player, so that one of them can
            // find out before the deletion has its own answer. The results don't matter here.
            Background.Observe(play.Profiles.RequestProfilesAsync([guest], CancellationToken.None));
            return deletion.IsCompleted;
        });
        Assert.True(play.Wait(deletion).IsSuccess);
        Assert.Null(play.StartAgain());
        Assert.NotEqual(guest, play.PlayAsGuest());
    }

    /// <summary>
    /// The device knows two players, its guest and the account's. Deleting the account from another
    /// device may take away only the second.
    /// </summary>
    [Fact]
    public void After_the_account_was_deleted_elsewhere_the_guest_of_this_device_is_still_there()
    {
        using OnlinePlay play = new();
        Guid owner = play.MakeAccount("nachtschicht");
        Guid guest = play.PlayAsGuest();
        // Connecting to the account leaves the guest on the device, which the last line relies on.
        Assert.Equal(owner, play.Wait(play.Accounts.ConnectToAccount(Device.Existing("nachtschicht"))).Result!.ProfileId);

        using OtherDevice other = new(play.League.Address);
        play.Wait(other.SignIn(Device.Existing("nachtschicht")));
        play.Wait(other.DeleteAccount());

        // The remembered account no longer exists, so the start ends with nobody signed in and
        // doesn't fall back to the guest by itself.
        Assert.Null(play.StartAgain());
        Assert.Equal(guest, play.PlayAsGuest());
    }
}

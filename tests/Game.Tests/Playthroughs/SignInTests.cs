/*
 * Follows players through signing in, linking and losing an account, using the real screens and a
 * simulated league. Playthrough is the game under test, and OtherDevice is a second client of the
 * same league that signs in to the same account to provoke conflicts. CreateAccount and Link lead
 * to the state a test needs, and both type the account's name and password through FillIn. The
 * tests then compare OnlineSDK.Instance.ProfileId with the one noted earlier, to tell whether the
 * same player is back.
 */
using Zarn.Accounts;
using Zarn.Accounts.Login;
using Zarn.Engine.Input;
using Zarn.EventScreens.Registration;
using Zarn.Game.Tests.Accounts;
using Zarn.Online;
using Zarn.Storage;
using Zarn.UI.Fields;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>Accounts on the screens of the real game.</summary>
public sealed class SignInTests
{
    [Fact]
    public void An_account_opened_elsewhere_sends_the_player_to_the_sign_in_screen()
    {
        using Playthrough play = Playthrough.Start();
        Guid player = CreateAccount(play);

        using OtherDevice other = new(play.Address);
        // The other device uses the account that CreateAccount has just opened, so this sign-in is
        // what ends the session in the game.
        play.InLeague(_ => other.SignIn(Device.Existing("nachtschicht")));
        play.Sees("Signed in elsewhere");
        play.Press("OK");
        play.Reaches<LoginScreenManager>();

        play.Press("Connect your account");
        FillIn(play, "nachtschicht");
        play.Reaches<MainMenu>();
        // The same id shows that signing in led back to the old profile and did not open a new
        // one.
        Assert.Equal(player, OnlineSDK.Instance.ProfileId);
    }

    /// <summary>The player has left his account open on a laptop, which has slept until its session was over.</summary>
    [Fact]
    public void A_laptop_that_wakes_does_not_disturb_the_line_up_that_its_owner_puts_together_elsewhere()
    {
        using Playthrough play = Playthrough.Start();
        using OtherDevice laptop = new(play.Address);
        play.InLeague(_ => laptop.SignIn(Device.New("nachtschicht")));
        // Notifications and extensions are refused while 65 minutes pass, so that the session is
        // not prolonged in the meantime.
        play.League.Refuse("playerNotification", status: 503);
        play.League.Refuse("extendSession", status: 503);
        play.StayAway(TimeSpan.FromMinutes(65));
        play.Calm();
        play.Press("Accept necessary only");
        play.Press("I already have an account");
        FillIn(play, "nachtschicht");
        play.ChooseTeam();
        play.Reaches<MainMenu>();
        play.StayAway(TimeSpan.FromMinutes(10));

        RegistrationTests.PutTogether(play);
        // The laptop must fail to go on. The ten seconds after it leave time for any effect on the
        // owner's game, where the registration has to stay open and the line-up must still be
        // accepted.
        play.InLeague(async _ => Assert.False(await laptop.GoOn()));
        play.Run(TimeSpan.FromSeconds(10));
        Assert.True(play.IsOpen<EventRegistration>(), play.Describe());
        play.Press("Save line-up");
        play.Sees("Line-up saved");
    }

    [Fact]
    public void After_a_temporary_refusal_the_player_signs_in_without_a_password()
    {
        using Playthrough play = Playthrough.Start();
        Guid player = CreateAccount(play);

        // The two refusals are used up before the second press of "Connect your account". That
        // press must get in although nothing was typed, as the pop-up was closed with Escape.
        play.League.Refuse("createSession", status: 403, times: 2);
        play.StartAgain();
        play.Sees("We couldn’t sign you in");
        play.Press("Connect your account");
        play.Reaches<SignInPopup>();
        play.Press(Key.Escape);
        play.Press("Connect your account");
        play.LeaveStarterPack();
        play.Reaches<MainMenu>();
        Assert.Equal(player, OnlineSDK.Instance.ProfileId);
    }

    /// <summary>
    /// A refusal of 30 seconds must leave both messages out of the log, and one of 70 seconds must
    /// bring both.
    /// </summary>
    [Theory]
    [InlineData(30, false)]
    [InlineData(70, true)]
    public void A_league_that_refuses_its_own_tickets_for_a_moment_throws_nobody_out(int seconds, bool startsAnew)
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();

        foreach (string route in (string[])["playerNotification", "backend", "gateway"])
            play.League.Refuse(route, status: 401);
        // The given seconds count from the moment when the session is no longer valid, not from
        // the moment when the refusals are set.
        play.Until(() => !OnlineSDK.Instance.Services.HasValidSession, "nobody is refused");
        play.Rest(TimeSpan.FromSeconds(seconds));
        play.Calm();
        // More time after the league has recovered, so that a late reload would still be seen in
        // the log.
        play.Rest(TimeSpan.FromSeconds(20));

        Assert.Equal(startsAnew, play.Log.Entries.Any(static entry => entry.Message.EndsWith("the league refuses the tickets that it gives", StringComparison.Ordinal)));
        Assert.Equal(startsAnew, play.Log.Entries.Any(static entry => entry.Message.EndsWith("-> FullReload", StringComparison.Ordinal)));
    }

    [Fact]
    public void A_guest_decides_whether_to_go_on_as_the_player_of_an_account()
    {
        using Playthrough play = Playthrough.Start();
        using OtherDevice other = new(play.Address);
        // Gives the account a profile of its own, without which the guest would have nothing to
        // decide.
        play.InLeague(_ => other.SignIn(Device.New("nachtschicht")));
        play.ComeIn();
        Guid guest = OnlineSDK.Instance.ProfileId;

        // Not awaited here, because the task ends only with the player's decision. Staying a guest
        // must complete it with false and keep the profile.
        Task<bool> linked = Link(play);
        play.Press("Stay guest");
        play.Reaches<MainMenu>();
        Assert.True(linked is { IsCompletedSuccessfully: true, Result: false });
        Assert.Equal(guest, OnlineSDK.Instance.ProfileId);
        // Stored while the guest plays. After the switch both must read as false again, since they
        // belong to the guest and not to the player of the account.
        LiteLocalStorageManager.SaveProfileSpaceLocalData("Seen", true);
        LiteLocalStorageManager.SaveBool("Club-Benefits", true);

        Link(play);
        play.Press("Switch");
        // The id alone is not enough: the main menu must be open too before the new player's state
        // is checked.
        play.Until(() => OnlineSDK.Instance.ProfileId != guest && play.IsOpen<MainMenu>(), "nobody else comes in");
        Assert.Equal(EAccountLinkStatus.Linked, OnlineSDK.Instance.Get<AccountService>().LinkingStatus);
        Assert.False(LiteLocalStorageManager.GetProfileSpaceLocalData("Seen", false));
        Assert.False(LiteLocalStorageManager.GetBool("Club-Benefits"));
    }

    /// <summary>
    /// Starts linking from the main menu and stops at the question whether to switch. The caller
    /// answers it by pressing a button and may then look at the returned task.
    /// </summary>
    private static Task<bool> Link(Playthrough play)
    {
        Task<bool> linked = AccountLinking.Start(OnlineSDK.Instance.Get<AccountService>(), play.Reaches<MainMenu>());
        // The guest himself needs no word about the guest.
        play.Sees("Create account");
        Assert.False(play.CanRead("A guest who has played here"));
        play.Press("Sign in");
        FillIn(play, "nachtschicht");
        play.Sees("This account has a profile");
        return linked;
    }

    /// <summary>Goes from the logo to the main menu, as a new player with an account.</summary>
    private static Guid CreateAccount(Playthrough play)
    {
        play.Press("Accept necessary only");
        play.Press("I already have an account");
        play.Press("Create account");
        FillIn(play, "nachtschicht");
        play.ChooseTeam();
        play.Reaches<MainMenu>();
        return OnlineSDK.Instance.ProfileId;
    }

    /// <summary>
    /// Serves both for signing in and for creating an account. Zip pairs the first field with the
    /// name and the second with the password. Enter sends the form, and the caller has to wait for
    /// what follows.
    /// </summary>
    private static void FillIn(Playthrough play, string name)
    {
        TextField[] fields = [.. play.Reaches<SignInPopup>().FindAll<TextField>()];
        foreach ((TextField field, string text) in fields.Zip([name, Device.Password]))
        {
            field.Focus();
            play.Stage.Input.TextTyped(text);
            // Lets the game take in the typed text before the focus moves to the next field.
            play.Step();
        }
        play.Stage.Input.KeyDown(Key.Enter, KeyModifiers.None);
    }
}

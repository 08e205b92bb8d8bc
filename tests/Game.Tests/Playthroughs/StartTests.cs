/*
 * Plays the game from its launch to the main menu through a Playthrough, which presses texts,
 * waits for screens and disturbs the league. Many tests set a trouble in the callback of
 * Playthrough.Start, so that it meets the first start, or set it before StartAgain, so that it
 * meets a returning player. They then check what the player reads, end the trouble with Calm and
 * go on to the menu. Calm has to come before the next press, or the new try meets the same
 * trouble.
 */
using System.Text.RegularExpressions;
using Zarn.Connectivity;
using Zarn.Ftue.Welcome;
using Zarn.Online;
using Zarn.Store;
using Zarn.Store.Rewards;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>The start from the logo to the main menu.</summary>
public sealed partial class StartTests
{
    /// <summary>
    /// The longest time a disturbed start may take to go on or to show an error. The test of the
    /// thin line uses it the other way round, as the time that must be exceeded.
    /// </summary>
    private static readonly TimeSpan _patience = TimeSpan.FromSeconds(30);
    /// <summary>
    /// How far the time of a catching-up start may be from the 40 seconds expected: 25 to 55
    /// seconds pass.
    /// </summary>
    private static readonly TimeSpan _rest = TimeSpan.FromSeconds(15);
    /// <summary>
    /// A delay far beyond _patience, so an answer that is late by it counts as one that doesn't
    /// come.
    /// </summary>
    private static readonly TimeSpan _never = TimeSpan.FromHours(1);

    /// <summary>
    /// Crosses eight parts of addresses with four troubles, which makes 32 cases.
    /// </summary>
    public static IEnumerable<object[]> Troubles =>
        from route in (string[])["applications/", "createSession", "/now", "items/all", "persona", "requestProducts", "requestInventoryAll", "applyOffer"]
        from trouble in (string[])["refuse", "hang", "cut off", "garble"]
        select (object[])[route, trouble];

    [Fact]
    public void A_new_player_comes_in_and_each_step_is_taken_once()
    {
        using Playthrough play = Playthrough.Start();
        play.Sees("Before kick-off");
        play.ComeIn();

        // Takes the target of each logged change of state, in the order of the log. A state that
        // is entered twice would be listed twice, so comparing with the exact list also proves
        // that no step is repeated.
        string[] steps = [.. play.Log.Entries.Select(entry => Step().Match(entry.Message)).Where(match => match.Success).Select(match => match.Groups[1].Value)];
        Assert.Equal(
        [
            "Boot", "Start", "CheckInternet", "DevelopperMenu", "Initialize", "LegalAgreement", "Attribution", "Login", "OnlineReadiness", "End",
            "PreGameplay", "Ftue", "Download", "Gameplay",
        ], steps);
    }

    [Fact]
    public void A_new_player_is_welcomed_with_a_pack_and_only_once()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        play.Sees("1.5K");
        play.StartAgain();
        // The second start offers a pack to buy, and gives none.
        play.LeaveStarterPack();
        play.Reaches<MainMenu>();
        // The same balance as before the second start: nothing was given again.
        play.Sees("1.5K");
    }

    /// <summary>Without the offers it isn't known whether the player is new. In the second case the main menu opens before it is.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_newcomer_is_welcomed_also_when_the_league_tells_late_of_its_offers(bool isInMenu)
    {
        using Playthrough play = Playthrough.Start(play => play.League.Refuse("offers", times: isInMenu ? int.MaxValue : 4));
        // Four refusals run out by themselves, so the first case needs no Calm. Refusals without
        // end last until Calm, which lets the main menu open first.
        play.Press("Accept necessary only");
        play.Press("Play as guest");
        if (isInMenu)
        {
            play.Reaches<MainMenu>();
            // No pack has been given yet, so the cards that are counted at the end come from the
            // late welcome.
            Assert.Empty(Store.CardsInInventory.Value);
            play.Calm();
            // The game asks for the offers again within a minute.
            play.Run(TimeSpan.FromMinutes(1));
        }
        play.ChooseTeam();
        play.Reaches<MainMenu>();
        Assert.True(Store.CardCount > 0);
    }

    [Fact]
    public void Unknown_balances_and_cards_are_not_shown_as_empty()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        // Refused after the first start, so the player does own coins and cards that the second
        // start can't learn of.
        play.League.Refuse("requestInventoryAll");
        play.StartAgain();
        play.Reaches<MainMenu>();
        play.Sees("--");
        play.Press("Collection");
        play.Sees("No answer");
        // Either text would claim to know something about the cards, although the request for them
        // was refused.
        Assert.False(play.CanRead("Full") || play.CanRead("No cards yet"));
        play.Calm();
        play.Press("Try again");
        play.Sees("1.5K");
        play.Until(() => !play.CanRead("No answer"), "the cards stay away");
        Assert.True(Store.CardCount > 0);
    }

    [Fact]
    public void A_start_that_fails_says_why_and_can_be_tried_again()
    {
        using Playthrough play = Playthrough.Start(play => play.League.Refuse("items/all"));
        play.Press("Accept necessary only");
        play.Press("Play as guest");
        play.Sees("Start-up failed");
        // The beginning of an error code.
        // Any_failure_of_the_start_is_reported_in_time_and_can_be_tried_again recognises errors by
        // the same characters.
        play.Sees("(0x");

        play.Calm();
        play.Press("Try again");
        // The agreement and the choice to play as a guest aren't asked for again after the
        // failure, so the choice of a team comes next.
        play.ChooseTeam();
        play.Reaches<MainMenu>();
    }

    [Fact]
    public void A_league_that_fails_to_start_or_takes_too_long_can_be_tried_again_until_it_plays()
    {
        using Playthrough play = Playthrough.Start(play =>
        {
            // The first start of the league fails at once. The queue is empty after two entries,
            // so the third start is an ordinary one.
            play.LeagueStarts.Enqueue(Task.FromException(new InvalidOperationException("It can't start.")));
            // This task never ends, so the error can come from a time limit alone.
            play.LeagueStarts.Enqueue(new TaskCompletionSource().Task);
        });
        for (int failures = 2; failures > 0; failures--)
        {
            play.Sees("Start-up failed");
            play.Press("Try again");
            // Waits until the old message is gone. Otherwise the next round would take it for the
            // second failure.
            play.Until(() => !play.CanRead("Start-up failed"), "it isn't tried again");
        }
        play.ComeIn();
    }

    [Fact]
    public void On_a_thin_line_the_player_waits_longer_but_comes_in()
    {
        using Playthrough play = Playthrough.Start(play => play.Slow(bytesPerSecond: 15_000));
        play.Press("Accept necessary only");
        play.Press("Play as guest");
        TimeSpan begin = Time.Real;
        play.Reaches<GameOfCards>();
        // If the player came in within 30 seconds, the line would be too fast to prove that the
        // game waits longer.
        Assert.True(Time.Real - begin > _patience, "The line wasn't thin.");
    }

    /// <summary>After a long absence the league first plays the weeks that were missed.</summary>
    [Fact]
    public void Who_comes_back_to_a_league_that_catches_up_comes_in_and_always_knows_the_time()
    {
        TimeSpan missed = TimeSpan.FromSeconds(40), wrong = default;
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        play.CatchUp(missed);
        play.StartAgain();
        TimeSpan begin = Time.Real;
        play.Until(IsIn, "nobody comes in");
        Assert.InRange(Time.Real - begin, missed - _rest, missed + _rest);
        // On a busy machine an answer is seconds on its way by the game's clock, which doesn't wait here.
        Assert.InRange(wrong, TimeSpan.Zero, missed / 2);

        // Serves as the condition of the wait and also as the measurement. Each call compares the
        // clock of the online side with the game's and keeps the largest gap in wrong, which may
        // reach 20 seconds at most. While there is no OnlineSDK, the gap counts as zero.
        bool IsIn()
        {
            TimeSpan off = OnlineSDK.Exists ? (OnlineSDK.Instance.Http.Clock.UtcNow - Time.UtcNow).Duration() : default;
            wrong = off > wrong ? off : wrong;
            return play.IsOpen<MainMenu>();
        }
    }

    [Fact]
    public void The_next_try_reuses_what_a_failed_start_has_loaded()
    {
        using Playthrough play = Playthrough.Start(play => play.League.Refuse("/now"));
        play.Press("Accept necessary only");
        play.Press("Play as guest");
        play.Sees("Start-up failed");

        play.Calm();
        // The items were loaded before “/now” failed. If the second try asked for them again, it
        // would be refused and not reach the cards. This must follow Calm, which would end the new
        // refusal too.
        play.League.Refuse("items/all");
        play.Press("Try again");
        play.Reaches<GameOfCards>();
    }

    [Fact]
    public void A_ticket_that_is_refused_on_the_way_to_the_menu_is_renewed_there()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        // A single 401 refuses the ticket once. Nobody presses “Try again” below, so the game has
        // to get over it by itself.
        play.League.Refuse("items/all", times: 1, status: 401);
        play.StartAgain();
        play.LeaveStarterPack();
        play.Reaches<MainMenu>();
        play.Sees("1.5K");
    }

    [Fact]
    public void A_sign_in_without_an_answer_leaves_the_choice_to_the_player()
    {
        using Playthrough play = Playthrough.Start(play => play.League.CutOff("createSession"));
        play.Press("Accept all");
        // The sign-in begins after “Accept all” without another press. When its answer is cut off,
        // the player can still choose to play as a guest.
        play.Sees("We couldn’t sign you in. Try again. (0x");
        play.Calm();
        play.PlayAsGuest();
    }

    [Theory]
    [MemberData(nameof(Troubles))]
    [Trait("Category", "Long")]
    public void Any_failure_of_the_start_is_reported_in_time_and_can_be_tried_again(string route, string trouble)
    {
        using Playthrough play = Playthrough.Start(play => Disturb(play, route, trouble));
        // The disturbed address may be needed before the agreement, after the sign-in or after the
        // choice of a team, so the test listens for an error at each of these stages. The first
        // error ends the trouble, and the later stages then run undisturbed.
        if (HearsOfIt(() => play.CanRead("Before kick-off")))
            play.Press("Try again");
        play.Press("Accept necessary only");
        play.Press("Play as guest");
        // An error here comes either from the start-up, which offers “Try again”, or from the
        // sign-in, where the player chooses again to be a guest.
        if (HearsOfIt(() => play.IsOpen<GameOfCards>() || play.IsOpen<MainMenu>()))
            play.Press(play.CanRead("Start-up failed") ? "Try again" : "Play as guest");
        play.Until(() => play.IsOpen<GameOfCards>() || play.IsOpen<MainMenu>(), "nobody comes in");
        // When the main menu has opened directly, there is no team to pick at this point.
        if (play.IsOpen<GameOfCards>())
        {
            play.PickTeam();
            if (HearsOfIt(() => play.IsOpen<RewardPage>() || play.IsOpen<MainMenu>()))
                play.Press("Try again");
            play.LeaveFirstPack();
        }
        play.Reaches<MainMenu>();

        // Either the game goes on, or it shows an error with a code. Then the trouble ends.
        bool HearsOfIt(Func<bool> goesOn)
        {
            TimeSpan begin = Time.Real;
            play.Until(() => goesOn() || play.CanRead("(0x"), "nothing happens");
            Assert.InRange(Time.Real - begin, TimeSpan.Zero, _patience);
            // Going on has precedence: if an error is readable as well, the trouble isn't ended
            // here.
            if (goesOn())
                return false;
            play.Calm();
            return true;
        }
    }

    [Fact]
    public void Without_a_network_the_game_waits_and_goes_on_by_itself()
    {
        using Playthrough play = Playthrough.Start(play => play.League.CutOff("health"));
        play.Sees("No internet");
        // Half a minute without a connection must change nothing on the screen.
        play.Run(TimeSpan.FromSeconds(30));
        Assert.True(play.CanRead("No internet"));

        play.Calm();
        // Nothing like “Try again” is pressed after the connection is back. ComeIn finds the game
        // already going on.
        play.ComeIn();

        Playthrough.SetNetwork(SimulatedNetwork.Lost);
        play.Sees("Looking for the network");
        // None means that no trouble is simulated, so this brings the network back.
        Playthrough.SetNetwork(SimulatedNetwork.None);
        play.Reaches<MainMenu>();
    }

    /// <summary>
    /// Looked up at each use, so that it belongs to the present OnlineSDK also after StartAgain.
    /// </summary>
    private static ISecondaryStoreManager Store => OnlineSDK.Instance.Get<ISecondaryStoreManager>();

    private static void Disturb(Playthrough play, string route, string trouble)
    {
        // The names are those in Troubles. A new one needs a case here, as an unknown name
        // disturbs nothing.
        switch (trouble)
        {
            case "refuse": play.League.Refuse(route); break;
            case "hang": play.Delay(route, _never); break;
            case "cut off": play.League.CutOff(route); break;
            case "garble": play.League.Garble(route); break;
        }
    }

    /// <summary>
    /// The anchors demand that the whole message matches. “[StateMachine&lt;Abc&gt;] Switching
    /// state: Boot -&gt; Start” gives “Start” in the first group.
    /// </summary>
    [GeneratedRegex(@"^\[StateMachine<\w+>\] Switching state: \w+ -> (\w+)$")]
    private static partial Regex Step();
}

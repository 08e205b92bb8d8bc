/*
 * Covers the ways out of the main menu and back: signing out, quitting, a league that closes, a
 * reload, and a minimised window. Each test brings a player in or stops at the door, disturbs the
 * game through GameManager, the league or the window, and then checks the state, the session and
 * the log. Several count the listeners in a quiet menu first and compare them after the return, so
 * both counts need the same screen and a short pause before them. The last test also follows old
 * players with weak references.
 */
using System.Runtime.CompilerServices;
using Zarn.Accounts.Login;
using Zarn.App;
using Zarn.Engine.Input;
using Zarn.Online;
using Zarn.Online.Sdk;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>Leaving the main menu, and returning to it.</summary>
public sealed class LeavingTests
{
    [Fact]
    public void A_league_that_closes_sends_the_player_out_and_lets_them_in_again_unasked_when_it_is_open()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        Guid player = OnlineSDK.Instance.ProfileId;
        // The question is opened before the league closes, to see that the closing takes it away.
        play.Press(Key.Escape);
        play.Sees("Leave ZARN?");

        play.InLeague(league => league.Close(true));
        play.Sees("Back soon");
        play.Until(() => !play.CanRead("Leave ZARN?"), "the question stays open");
        // The number of state changes must stay the same for a minute, which shows that the game
        // rests on the notice and doesn't start over and over.
        int steps = Steps(play);
        play.Run(TimeSpan.FromMinutes(1));

        Assert.True(play.CanRead("Back soon"));
        Assert.Equal(steps, Steps(play));
        play.Press("Close ZARN");
        Assert.True(play.Stage.Quitting.IsCancellationRequested);

        play.InLeague(league => league.Close(false));
        play.StartAgain();
        play.LeaveStarterPack();
        play.Reaches<MainMenu>();
        // Nobody pressed "Play as guest" after the restart, so the stored player was signed in
        // again.
        Assert.Equal(player, OnlineSDK.Instance.ProfileId);
    }

    [Theory]
    [InlineData("sendSignals")]
    [InlineData("deleteSession")]
    public void A_goodbye_that_takes_long_does_nothing_to_who_signs_in_meanwhile(string goodbye)
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        // The delay has to be in place before the sign-out sends its goodbye. The answer then
        // comes after 12 seconds, when the next player is already in.
        play.Delay(goodbye, TimeSpan.FromSeconds(12));
        GameManager.Instance!.RequestLogout();
        play.Press("Play as guest");
        play.Reaches<MainMenu>();

        play.Calm();
        // Longer than the 12 seconds, so the late answer arrives within this time and could still
        // harm the new session.
        play.Run(TimeSpan.FromSeconds(30));
        Assert.Equal(EOnlineSDKState.Ready, OnlineSDK.Instance.State);
        Assert.NotNull(OnlineSDK.Instance.Services.Session);
    }

    [Fact]
    public void A_restored_game_wakes_up_even_if_the_session_cannot_be_checked()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        play.Minimise(true);
        // Replaced before the session is lost and while the window is minimised, so that restoring
        // it runs into the failing check.
        Playthrough.Universe.Accounts.Sessions.Reconnect = static () => throw new OperationCanceledException("Nobody plays.");
        OnlineSDK.Instance.Services.Lose(OnlineSDK.Instance.Services.Session!);
        play.Minimise(false);
        play.Until(static () => Presence.State == PlatformState.Foreground, "it sleeps on");
    }

    [Fact]
    public void A_version_that_is_too_old_is_turned_away_before_anybody_signs_in()
    {
        using Playthrough play = Playthrough.Start();
        play.InLeague(league => league.RequireVersion("99.0"));
        play.Sees("New version");
    }

    [Fact]
    public void Signing_out_twice_happens_once_keeps_the_player_and_leaves_no_listeners_behind()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        Guid player = OnlineSDK.Instance.ProfileId;
        play.Run(TimeSpan.FromSeconds(1));
        SortedDictionary<string, int> listeners = Subscriptions.Count();

        GameManager.Instance!.RequestLogout();
        // Comes before the clock moves on, while the first request is still being dealt with. The
        // log may show only one change to Logout.
        GameManager.Instance.RequestLogout();
        play.Reaches<LoginScreenManager>();
        Assert.DoesNotContain(play.Log.Entries, static entry => entry.Level >= LogLevel.Error);
        Assert.Single(play.Log.Entries, entry => entry.Message.EndsWith("-> Logout", StringComparison.Ordinal));
        play.Press("Play as guest");
        play.Reaches<MainMenu>();

        // The guest stays stored on the device, so signing in again gives the same profile.
        Assert.Equal(player, OnlineSDK.Instance.ProfileId);
        play.Run(TimeSpan.FromSeconds(1));
        Subscriptions.AssertNobodyStayed(listeners);
    }

    [Fact]
    public void Pages_go_with_the_player_who_signs_out_unasked()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        // Unsaved refuses to close, so these two pages can go only if the sign-out removes them by
        // force. Whoever waits for one must be told by a cancelled task, or would wait forever.
        Task waiting = Pages.Open(new Unsaved());
        Pages.Open(new Unsaved());
        play.Run(TimeSpan.FromSeconds(1));
        GameManager.Instance!.RequestLogout();
        play.Reaches<LoginScreenManager>();
        Assert.True(waiting.IsCanceled);
        Assert.False(Pages.AreOpen);
        // A page left behind would take this key, and the question wouldn't appear.
        play.Press(Key.Escape);
        play.Sees("Leave ZARN?");
    }

    [Fact]
    public void Escape_does_nothing_while_the_game_starts_anew()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        int steps = Steps(play);
        GameManager.Instance!.RequestFullReload();
        // Waits for the third change of state since the request, so that Escape falls into the
        // middle of the start. From 10 changes it goes on at 13.
        play.Until(() => Steps(play) > steps + 2, "it doesn’t start anew");
        play.Press(Key.Escape);
        play.Reaches<MainMenu>();
        play.Run(TimeSpan.FromSeconds(1));
        Assert.False(play.CanRead("Leave ZARN?"));
    }

    [Fact]
    public void A_window_that_is_minimised_and_restored_fifty_times_starts_one_game()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        play.Run(TimeSpan.FromSeconds(3));
        SortedDictionary<string, int> listeners = Subscriptions.Count();
        GameManager.Instance!.RequestFullReload();

        for (int i = 0; i < 50; i++)
        {
            play.Minimise(true);
            // The pauses grow from 0 to 245 milliseconds, about 6 seconds in all, so the window is
            // minimised at many different moments of the start.
            play.Run(TimeSpan.FromMilliseconds(i * 5));
            play.Minimise(false);
        }

        play.Reaches<MainMenu>();
        // One comes from the first start and one from the reload. More would mean that restoring
        // the window had begun another game.
        Assert.Equal(2, play.Log.Entries.Count(entry => entry.Message.EndsWith("-> PreGameplay", StringComparison.Ordinal)));
        play.Run(TimeSpan.FromSeconds(1));
        Subscriptions.AssertNobodyStayed(listeners);
    }

    [Fact]
    public void Leaving_the_game_ends_all_of_its_services()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();

        play.Press(Key.Escape);
        play.Sees("Leave ZARN?");
        play.Press("Leave");

        Assert.True(play.Stage.Quitting.IsCancellationRequested);
        // If there is no GameManager, the state is null and the comparison fails.
        Assert.Equal((EGameState.Shutdown, EOnlineSDKState.Shutdown), (GameManager.Instance?.CurrentState, OnlineSDK.Instance.State));
    }

    /// <summary>Half of the players leave while the league doesn't answer, and many of their requests are still running.</summary>
    [Fact]
    public void Nothing_is_left_of_players_who_came_and_went()
    {
        const int guests = 20;
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        play.Run(TimeSpan.FromSeconds(3));
        SortedDictionary<string, int> listeners = Subscriptions.Count();
        MainMenuSubMenus[] tabs = Enum.GetValues<MainMenuSubMenus>();
        List<WeakReference> world = [];
        HashSet<Guid> players = [];
        for (int i = 0; i < guests; i++)
        {
            players.Add(OnlineSDK.Instance.ProfileId);
            // Taken before the sign-out, while the player's objects are still the current ones.
            Remember(world);
            // Longer than the game waits for the sign-out. It must not be longer than the next start waits, whose first request may still be delayed.
            if (i % 2 == 0)
                play.Delay("", TimeSpan.FromSeconds(8));
            // A reward may cover the menu, as some players leave before they have seen their first pack.
            GoTo(tabs[i % tabs.Length]);
            play.Run(TimeSpan.FromSeconds(0.2));
            GameManager.Instance!.RequestLogout();
            play.Until(static () => GameManager.Instance!.CurrentState == EGameState.Boot, "the player stays");
            play.Calm();
            play.Reaches<LoginScreenManager>();
            MobileUsersStorage device = OnlineSDK.Instance.Services.MobileUsers;
            // Each round needs a new guest. Otherwise the stored one would return, and the set
            // would hold fewer than 20 players.
            foreach (MobileUserInfo user in device.GetMobileUsers()!)
                device.DeleteUser(user.MobileUserId);
            play.PlayAsGuest();
        }

        Assert.Equal(guests, players.Count);
        // Running requests keep their player in memory until they are given up.
        for (int minutes = 0; minutes < 5 && StillThere(world).Length > 0; minutes++)
        {
            // Moves the game's clock on, so that delayed requests run out. The first collection
            // then lets finalizers run, and the second frees what they still held.
            play.Rest(TimeSpan.FromMinutes(1));
            GC.Collect();
            GC.WaitForPendingFinalizers();
            GC.Collect();
        }
        Assert.Empty(StillThere(world));
        Subscriptions.AssertNobodyStayed(listeners);
    }

    // Methods of their own, so that no variable of the test keeps a player in memory.
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static void GoTo(MainMenuSubMenus tab) => MainMenu.Instance!.Show(tab);

    /// <summary>
    /// Weak references watch the objects without keeping them alive.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static void Remember(List<WeakReference> world)
    {
        world.Add(new WeakReference(Playthrough.Universe));
        world.AddRange(OnlineSDK.Instance.Managers.Select(static manager => new WeakReference(manager)));
    }

    /// <summary>
    /// Returns only text such as "2 Foo" for two survivors of a type Foo, because returning the
    /// objects themselves would keep them in memory.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static string[] StillThere(List<WeakReference> world) =>
        [.. world.Select(static one => one.Target).OfType<object>().CountBy(static one => one.GetType().Name).Select(static one => $"{one.Value} {one.Key}")];

    /// <summary>
    /// Counts over the whole log, so callers compare two results instead of reading one alone.
    /// </summary>
    private static int Steps(Playthrough play) => play.Log.Entries.Count(entry => entry.Message.Contains("Switching state", StringComparison.Ordinal));

    /// <summary>
    /// A page that never agrees to close, as if it had changes that aren't saved.
    /// </summary>
    private sealed class Unsaved : Page
    {
        protected override Task<bool> MayClose() => Task.FromResult(false);
    }
}

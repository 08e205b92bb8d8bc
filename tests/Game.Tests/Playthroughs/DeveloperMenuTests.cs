/*
 * Runs the developer menu over the real game and presses its buttons, to show that windows open,
 * log no trouble and leave the game's keys alone. The pressing is done by Gui.Presser, a static
 * hook that is asked about each label as it is drawn and answers whether that button counts as
 * pressed. Since the hook is shared, whoever sets it must clear it in a finally block, or later
 * tests would press buttons too. PressAll is the common path, and the other tests set their own
 * hook or send keys and pointer events.
 */
using System.Numerics;
using ImGuiNET;
using Zarn.DevTools;
using Zarn.DevTools.Host;
using Zarn.DevTools.Menu;
using Zarn.Engine.Input;
using Zarn.Events;
using Zarn.GameCenter;
using Zarn.Online;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>The developer menu over the real game.</summary>
public sealed class DeveloperMenuTests
{
    /// <summary>The buttons that crash the program or sign the player out.</summary>
    private static readonly string[] _dangerous =
    [
        "Trigger Managed Exception", "Trigger OOM", "Trigger Segfault",
        "Trigger Engine Fatal Error", "Trigger Engine Abort", "Trigger Engine Access Violation", "Trigger Engine PV Call",
        "Logout",
    ];

    [Fact]
    public void Every_window_can_be_opened_and_every_button_pressed()
    {
        using Playthrough play = Playthrough.Start();
        ImGuiMenu menu = DeveloperTools.Open(play.Stage);
        menu.IsOpen = true;
        // Opens the closed windows while nobody is signed in, so that they are drawn without a
        // player for a second.
        foreach (ImGuiBaseDebugWindow window in menu.Windows.Where(static window => !window.IsMenuOpen))
            window.OnMenuClicked();
        // Before the sign-in.
        play.Run(TimeSpan.FromSeconds(1));
        menu.IsOpen = false;
        play.ComeIn();
        PressAll(play, menu);
    }

    [Fact]
    public void The_game_centre_has_windows_and_a_menu_of_its_own()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        ZarnEvent contest = RegistrationTests.Register(play);
        IEventManager events = OnlineSDK.Instance.Get<IEventManager>();
        // The centre has something to show only once the game is live.
        play.Until(() => events.GetEventFromId(contest.Id)?.EventStatus == EventStatus.Live, "the game doesn’t begin");
        Playthrough.Ways.WatchGame(contest);
        play.Reaches<GameCenterPage>();
        play.Run(TimeSpan.FromSeconds(20));

        HashSet<string> pressed = PressAll(play, DeveloperTools.Open(play.Stage));
        // The four labels must be among those pressed; others may be there too.
        Assert.Superset(new HashSet<string> { "Snapshot", "Debug Overlay", "Update Score Target", "Generate Fake Score" }, pressed);
    }

    /// <summary>If the offers moved after an answer, a second press would buy the wrong one.</summary>
    [Fact]
    public void In_a_narrow_game_offers_are_within_reach_and_stay_in_their_place_whatever_the_league_answers()
    {
        const int width = 400;
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        play.Resize(width, 700);
        DeveloperTools.Open(play.Stage).IsOpen = true;
        play.League.Refuse("applyOffer", status: 409);
        List<Vector2> places = [];
        bool isFirst = false, isStoreOpen = false;
        Gui.Presser = label =>
        {
            // The menu bar is drawn first in each frame, so its label marks a new frame.
            isFirst |= label == "Store";
            // The answer is true once only, as a second press on "Store" would close the menu
            // again.
            if (label == "Store")
                return !isStoreOpen && (isStoreOpen = true);
            // Only the first "Apply" of a frame counts, so places holds one position per frame.
            if (label != "Apply" || !isFirst)
                return false;
            isFirst = false;
            places.Add(ImGui.GetItemRectMin());
            // Nine frames pass without a press, and the tenth presses the offer that the league
            // refuses. The positions noted after it show whether the answer moved the offers.
            return places.Count == 10;
        };
        try { play.Run(TimeSpan.FromSeconds(5)); }
        finally { Gui.Presser = null; }
        Assert.InRange(places[5].X, 0, width);
        // The first five frames are left out, as the menu may still be finding its size. From the
        // sixth on, before and after the press, the place must be the same.
        Assert.Single(places.Skip(5).Distinct());
    }

    [Fact]
    public void Escape_closes_an_open_menu_before_it_reaches_the_game()
    {
        using Playthrough play = Playthrough.Start();
        play.Resize(400, 700);
        DeveloperTools.Open(play.Stage).IsOpen = true;
        play.Run(TimeSpan.FromSeconds(0.2));
        Assert.False(TakesEscape());
        // Opens the first menu of the bar.
        play.Stage.Input.PointerPressed(20, 10);
        // Press and release fall into different frames, so the menu sees the button both down and
        // up.
        play.Run(TimeSpan.FromSeconds(0.2));
        play.Stage.Input.PointerReleased(20, 10);
        play.Run(TimeSpan.FromSeconds(0.2));
        // The question is also the deed: this call sends Escape and closes the menu. After a few
        // frames the next Escape must be left to the game.
        Assert.True(TakesEscape());
        play.Run(TimeSpan.FromSeconds(0.2));
        Assert.False(TakesEscape());

        bool TakesEscape() => play.Stage.Overlay!.KeyDown(Key.Escape, KeyModifiers.None, held: false);
    }

    /// <summary>Opens all windows from the menus, and presses every button in them.</summary>
    private static HashSet<string> PressAll(Playthrough play, ImGuiMenu menu)
    {
        menu.IsOpen = true;
        // OnMenuClicked switches a window over, so the open ones are closed first. The hook
        // presses each menu entry once, which would otherwise close them.
        foreach (ImGuiBaseDebugWindow window in menu.Windows.Where(static window => window.IsMenuOpen))
            window.OnMenuClicked();
        HashSet<string> pressed = [];
        // Add is true only for a label not seen before, so each one is pressed once, even if two
        // buttons share it. The dangerous ones are sorted out before they are added and don't
        // appear in the result.
        Gui.Presser = label => !_dangerous.Contains(label) && pressed.Add(label);
        try { play.Run(TimeSpan.FromSeconds(10)); }
        finally { Gui.Presser = null; }

        Assert.All(menu.Windows, static window => Assert.True(window.IsMenuOpen));
        // More labels than windows means that buttons inside the windows were pressed too, and not
        // just the entries that open them.
        Assert.True(pressed.Count > menu.Windows.Count());
        Assert.DoesNotContain(play.Log.Entries, static entry => entry.Message.StartsWith("The window ", StringComparison.Ordinal));
        return pressed;
    }
}

using Zarn.DevTools;
using Zarn.DevTools.Host;
using Zarn.DevTools.Menu;
using Zarn.Events;
using Zarn.GameCenter;
using Zarn.Online;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>The developer menu over the real game.</summary>
public sealed class DeveloperMenuTests
{
    /// <summary>Those that are there to end the program, or to leave the player.</summary>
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
        foreach (ImGuiBaseDebugWindow window in menu.Windows.Where(static window => !window.IsMenuOpen))
            window.OnMenuClicked();
        // Nobody is signed in yet.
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
        play.Until(() => events.GetEventFromId(contest.Id)?.EventStatus == EventStatus.Live, "the game doesn’t begin");
        Playthrough.Ways.WatchGame(contest);
        play.Reaches<GameCenterPage>();
        play.Run(TimeSpan.FromSeconds(20));

        HashSet<string> pressed = PressAll(play, DeveloperTools.Open(play.Stage));
        Assert.Superset(new HashSet<string> { "Snapshot", "Debug Overlay", "Update Score Target", "Generate Fake Score" }, pressed);
    }

    /// <summary>Opens the windows from their menus, and presses whatever comes up.</summary>
    private static HashSet<string> PressAll(Playthrough play, ImGuiMenu menu)
    {
        menu.IsOpen = true;
        foreach (ImGuiBaseDebugWindow window in menu.Windows.Where(static window => window.IsMenuOpen))
            window.OnMenuClicked();
        HashSet<string> pressed = [];
        Gui.Presser = label => !_dangerous.Contains(label) && pressed.Add(label);
        try { play.Run(TimeSpan.FromSeconds(10)); }
        finally { Gui.Presser = null; }

        Assert.All(menu.Windows, static window => Assert.True(window.IsMenuOpen));
        Assert.True(pressed.Count > menu.Windows.Count());
        Assert.DoesNotContain(play.Log.Entries, static entry => entry.Message.StartsWith("The window ", StringComparison.Ordinal));
        return pressed;
    }
}

using Zarn.DevTools;
using Zarn.DevTools.Host;
using Zarn.DevTools.Menu;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>The developer menu over the real game.</summary>
public sealed class DeveloperMenuTests
{
    /// <summary>Those that are there to end the program, or to leave the player.</summary>
    private static readonly string[] _dangerous = [];

    [Fact]
    public void Every_window_can_be_opened_and_every_button_pressed()
    {
        using Playthrough play = Playthrough.Start();
        ImGuiMenu menu = DeveloperTools.Open(play.Stage);
        menu.IsOpen = true;
        foreach (ImGuiBaseDebugWindow window in menu.Windows)
            window.OnMenuClicked();
        // Nobody is signed in yet.
        play.Run(TimeSpan.FromSeconds(1));
        menu.IsOpen = false;
        play.ComeIn();
        menu.IsOpen = true;
        HashSet<string> pressed = [];
        Gui.Presser = label => !_dangerous.Contains(label) && pressed.Add(label);
        try { play.Run(TimeSpan.FromSeconds(10)); }
        finally { Gui.Presser = null; }

        Assert.True(pressed.Count > menu.Windows.Count());
        Assert.DoesNotContain(play.Log.Entries, static entry => entry.Message.StartsWith("The window ", StringComparison.Ordinal));
    }
}

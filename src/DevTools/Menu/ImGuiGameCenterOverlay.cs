/*
 * Describes an overlay from the live game's page, reading its state anew in each frame.
 */
using Zarn.DevTools.Host;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Scores;

namespace Zarn.DevTools.Menu;

/// <summary>The last play of the watched game, and the active modifiers.</summary>
internal sealed class ImGuiGameCenterOverlay : ImGuiOverlayBase
{
    public override bool IsVisible => LiveGame.Page is not null;

    public override void Render()
    {
        using Scope overlay = Gui.Overlay("Game Center Overlay");
        if (!overlay.IsOpen || LiveGame.Page is not { WatchedEvent: var watched })
            return;
        // Read once, so that the text and the modifier checks refer to the same play.
        EventPlayData? last = watched.GetLastPlay();
        Gui.Text("Last play:");
        Gui.Wrapped($"{last}");
        Gui.Text("Active modifiers:");
        // Without a score yet, the list is empty and only the heading appears.
        foreach (ModifierScores modifier in watched.Score.Value?.ModifierScores ?? [])
            if (modifier.IsStillActive(last))
                Gui.Wrapped($"{modifier.ModifierHashCode} {modifier.Action}");
    }
}

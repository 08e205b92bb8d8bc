using System.Text;
using System.Text.Json;
using Zarn.Core.Json;
using Zarn.DevTools.Host;
using Zarn.Engine.Devices;
using Zarn.GameCenter;

namespace Zarn.DevTools.Menu;

/// <summary>Actions for the game centre. The menu exists only while the player is there.</summary>
internal static class ImGuiGameCenterDebugMenu
{
    private const string SnapshotPath = "GameCenterSnapshot.json";

    private static readonly JsonSerializerOptions _readable = new(JsonHelper.Options) { WriteIndented = true };

    public static void AddMenu()
    {
        if (LiveGame.Page is not { WatchedEvent: var watched })
            return;
        using Scope menu = Gui.Menu("GameCenter");
        if (!menu.IsOpen)
            return;
        if (Gui.MenuItem("Snapshot"))
            SnapshotSituation(watched);
        bool isEnabled = ImGuiOverlayBase.Enabled;
        if (Gui.CheckBox("Debug Overlay", ref isEnabled))
            ImGuiOverlayBase.Enabled = isEnabled;
    }

    /// <summary>Saves the state of the player's line-up to a file, and opens its folder.</summary>
    private static void SnapshotSituation(WatchedEvent watched)
    {
        string text = string.Join(Environment.NewLine,
            "SNAPSHOTS", "", "LINEUP :", ToJson(watched.Now.Lineup), "DECK SCORE :", ToJson<object>(watched.Score.Value), "LASTPLAY", ToJson(watched.GetLastPlay()));
        if (Folders.Replace(Path.Combine(Folders.Data, SnapshotPath), Encoding.UTF8.GetBytes(text)))
            Stage.Current.Window.Open(new Uri(Folders.Data + Path.DirectorySeparatorChar));
    }

    // With object as T, as for scores, the value is written with all members of its runtime type.
    private static string ToJson<T>(T? value) => JsonSerializer.Serialize(value, _readable);
}

/*
 * Describes one picture: an empty element fills the stage, then the developer tools are opened
 * over it with sample data, the tracking window, the log and the drawing times.
 */
using Zarn.Gallery;

namespace Zarn.DevTools.Menu;

/// <summary>Pictures of the developer menu over an empty game, with some of its windows.</summary>
internal sealed class DeveloperMenuPictures : IPictures
{
    public IEnumerable<Picture> All =>
    [
        new("devtools-menu", static () => new Element { Place = Place.Fill() })
        {
            Then = static (stage, _) =>
            {
                ImGuiMenu menu = DeveloperTools.Open(stage);
                ImGuiMenu.Log(LogLevel.Info, "100 % of “Zarn” — ready…");
                // Would come out garbled if the log's text were ever taken for a format.
                ImGuiMenu.Log(LogLevel.Warning, "50%s is no format");
                ImGuiTracking.Note("OnMenuOpened");
                foreach (ImGuiBaseDebugWindow window in menu.Windows.Where(static one => one is ImGuiTracking))
                    window.OnMenuClicked();
                menu.ShowLogs();
                menu.IsOpen = true;
            },
        },
    ];
}

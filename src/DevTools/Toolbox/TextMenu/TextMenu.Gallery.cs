/*
 * Supplies the gallery with one picture: a debug menu on an element that fills its parent. The
 * base constructor fills the rows, and opening the menu draws them, so no update is needed.
 */
using System.Numerics;
using Zarn.Gallery;

namespace Zarn.DevTools.Toolbox.TextMenu;

/// <summary>Pictures of a text menu with every kind of row.</summary>
internal sealed class TextMenuPictures : IPictures
{
    public IEnumerable<Picture> All => [new("toolbox-text-menu", Menu)];

    private static Element Menu()
    {
        Element screen = new() { Place = Place.Fill() };
        ExampleMenu menu = new();
        menu.Attach(screen, new Vector2(90, 200));
        menu.Open();
        return screen;
    }

    private sealed class ExampleMenu : DebugMenuBase
    {
        protected override InputFunctions GetInputs() =>
            new(static () => false, static () => false, static () => false, static () => false, static () => false, static () => false);

        protected override string GetBuildVersion() => "1.0";

        protected override void PopulateMenu()
        {
            // Comes before the first row, so the category DEFAULT stays empty, Reload removes it,
            // and the menu opens on MATCH.
            SetCategory("Match");
            AddTextLine($"Build {GetBuildVersion()}");
            AddFormattedTextLine("{0} points in {1:F1} s", static () => 21, static () => 4.25);
            AddSpacer();
            AddToggleCommand("Rain", static () => true, null);
            AddToggleCommand("Wind", static () => false, null);
            // With the five rows above, these eight make 13. A page holds 12, so quarter 8 goes to
            // a second page and the arrows are shown.
            for (int quarter = 1; quarter <= 8; quarter++)
                AddExecuteCommand($"Skip to quarter {quarter}", null, shouldQuitAfter: true, shouldRefreshMenuAfter: false);
        }
    }
}

namespace Zarn.DevTools.Menu;

/// <summary>Information over the game that is shown even while the menu is closed. One switch controls all of them.</summary>
internal abstract class ImGuiOverlayBase
{
    static ImGuiOverlayBase() => Statics.OnReset(static () => Enabled = false);

    public static bool Enabled { get; set; }

    public static bool IsEnabled() => Enabled;

    /// <summary>Whether there is anything to show.</summary>
    public abstract bool IsVisible { get; }

    /// <summary>Describes its content for this frame.</summary>
    public abstract void Render();
}

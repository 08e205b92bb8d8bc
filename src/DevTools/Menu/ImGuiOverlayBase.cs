namespace Zarn.DevTools.Menu;

/// <summary>Something that lies over the game also while the menu is closed. One switch is for all of them.</summary>
internal abstract class ImGuiOverlayBase
{
    static ImGuiOverlayBase() => Statics.OnReset(static () => Enabled = false);

    public static bool Enabled { get; set; }

    public static bool IsEnabled() => Enabled;

    /// <summary>Whether it has anything to show now.</summary>
    public abstract bool IsVisible { get; }

    /// <summary>Describes it for this frame.</summary>
    public abstract void Render();
}

namespace Zarn.UI.Colors;

/// <summary>The shadows of things that lie over the screen, the same in both looks.</summary>
public static class Shadows
{
    /// <summary>For things that come and go: menus, toasts, tips, and dragged elements.</summary>
    public static Shadow Passing { get; } = new(16, 40, Color.Rgb(0).Fade(0.4f));

    /// <summary>For popups, which the player has to answer.</summary>
    public static Shadow Popup { get; } = new(32, 80, Color.Rgb(0).Fade(0.65f));
}

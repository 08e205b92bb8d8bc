namespace Zarn.UI.Colors;

/// <summary>How far things stand out from the screen that they lie over, the same in both looks.</summary>
public static class Shadows
{
    /// <summary>What comes and goes: menus, toasts, tips, and what the hand takes along.</summary>
    public static Shadow Passing { get; } = new(16, 40, Color.Rgb(0).Fade(0.4f));

    /// <summary>What the player has to answer.</summary>
    public static Shadow Popup { get; } = new(32, 80, Color.Rgb(0).Fade(0.65f));
}

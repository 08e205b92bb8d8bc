using Zarn.Engine.Devices;

namespace Zarn.UI.Colors;

/// <summary>Switches between the game's two looks: dark like the stadium at night, and light like a Sunday afternoon.</summary>
public static class ColorPalettes
{
    /// <summary>The theme of the light look.</summary>
    public const string Light = "Light";

    private const string Dark = "Dark";
    private const string PaletteKey = "ColorPalette";

    static ColorPalettes() => Statics.OnReset(() => OnSwitchColorPalette = null);

    /// <summary>Raised after a switch. Named colours change by themselves.</summary>
    public static event Action? OnSwitchColorPalette;

    /// <summary>Whether the light look is on.</summary>
    public static bool IsLight => ColorPaletteRuntime.IsThemeActive(Light);

    /// <summary>Restores the look that the player chose last; dark at first.</summary>
    public static void Restore() => Apply(Preferences.GetText(PaletteKey) == Light);

    /// <summary>Switches to the other look, and remembers it.</summary>
    public static void ToggleColorPalette()
    {
        bool light = !IsLight;
        Preferences.Set(PaletteKey, light ? Light : Dark);
        Apply(light);
        Engine.Guard.Raise(OnSwitchColorPalette);
    }

    /// <summary>The colour with this name in the active look; transparent for a number without a name.</summary>
    public static Color GetColorFor(ColorTypeName name) => Palette.Find(name)?.GetColor() ?? Color.Clear;

    private static void Apply(bool light)
    {
        if (light)
            ColorPaletteRuntime.ActivateTheme(Light);
        else
            ColorPaletteRuntime.DeactivateTheme(Light);
    }
}

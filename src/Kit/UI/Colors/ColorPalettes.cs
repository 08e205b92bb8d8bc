using Zarn.Engine.Devices;

namespace Zarn.UI.Colors;

/// <summary>The two looks of the game: the stadium at night, and on a Sunday afternoon.</summary>
public static class ColorPalettes
{
    /// <summary>The theme that is on in the light look.</summary>
    public const string Light = "Light";

    private const string Dark = "Dark";
    private const string PaletteKey = "ColorPalette";

    static ColorPalettes() => Statics.OnReset(() => OnSwitchColorPalette = null);

    /// <summary>Raised after a switch. What is drawn in named colours follows by itself.</summary>
    public static event Action? OnSwitchColorPalette;

    /// <summary>Whether the light look is on.</summary>
    public static bool IsLight => ColorPaletteRuntime.IsThemeActive(Light);

    /// <summary>Brings back the look that the player chose last; dark the first time.</summary>
    public static void Restore() => Apply(Preferences.GetText(PaletteKey) == Light);

    /// <summary>Changes to the other look and remembers it.</summary>
    public static void ToggleColorPalette()
    {
        bool light = !IsLight;
        Preferences.Set(PaletteKey, light ? Light : Dark);
        Apply(light);
        Engine.Guard.Raise(OnSwitchColorPalette);
    }

    /// <summary>The colour of that name in the look that is on; nothing at all for a number without a name.</summary>
    public static Color GetColorFor(ColorTypeName name) => Palette.Find(name)?.GetColor() ?? Color.Clear;

    private static void Apply(bool light)
    {
        if (light)
            ColorPaletteRuntime.ActivateTheme(Light);
        else
            ColorPaletteRuntime.DeactivateTheme(Light);
    }
}

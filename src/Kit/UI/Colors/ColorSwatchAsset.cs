namespace Zarn.UI.Colors;

/// <summary>A named colour that themes may replace.</summary>
public sealed class ColorSwatchAsset(string displayName, Color defaultColor, params ThemeOverride[] themeOverrides) : ColorSwatch
{
    private int _cachedVersion = -1;
    private (Color Color, bool IsUsingHdr) _cached;

    /// <summary>The name it has in the palette.</summary>
    public string DisplayName => displayName;

    /// <summary>Whether its own colour may be brighter than white.</summary>
    public bool DefaultUsingHdrColor { get; init; }

    private (Color Color, bool IsUsingHdr) Current
    {
        get
        {
            if (ColorPaletteRuntime.IsNight)
                return (defaultColor, DefaultUsingHdrColor);
            if (_cachedVersion == ColorPaletteRuntime.ChangeVersion)
                return _cached;
            _cached = (defaultColor, DefaultUsingHdrColor);
            foreach (ThemeOverride theme in themeOverrides)
            {
                if (!ColorPaletteRuntime.IsThemeActive(theme.ThemeName))
                    continue;
                _cached = (theme.Color, theme.UsingHdrColor);
                break;
            }
            _cachedVersion = ColorPaletteRuntime.ChangeVersion;
            return _cached;
        }
    }

    /// <summary>The colour of the first override whose theme is on, or else its own.</summary>
    public override Color GetColor() => Current.Color;

    /// <summary>Whether that colour may be brighter than white.</summary>
    public bool IsUsingHdr() => Current.IsUsingHdr;
}

/// <summary>The colour that replaces another one while a theme is active.</summary>
public readonly record struct ThemeOverride(string ThemeName, Color Color, bool UsingHdrColor = false);

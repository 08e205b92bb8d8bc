namespace Zarn.UI.Colors;

/// <summary>A named colour that themes may replace.</summary>
public sealed class ColorSwatchAsset(string displayName, Color defaultColor, params ThemeOverride[] themeOverrides) : ColorSwatch
{
    private int _cachedVersion = -1;
    private Color _cachedColor;

    /// <summary>The name it has in the palette.</summary>
    public string DisplayName => displayName;

    /// <summary>The colour of the first override whose theme is on, or else its own.</summary>
    public override Color GetColor()
    {
        if (ColorPaletteRuntime.IsNight)
            return defaultColor;
        if (_cachedVersion == ColorPaletteRuntime.ChangeVersion)
            return _cachedColor;
        _cachedColor = defaultColor;
        foreach (ThemeOverride theme in themeOverrides)
        {
            if (!ColorPaletteRuntime.IsThemeActive(theme.ThemeName))
                continue;
            _cachedColor = theme.Color;
            break;
        }
        _cachedVersion = ColorPaletteRuntime.ChangeVersion;
        return _cachedColor;
    }
}

/// <summary>What a colour becomes while a theme is on.</summary>
public readonly record struct ThemeOverride(string ThemeName, Color Color);

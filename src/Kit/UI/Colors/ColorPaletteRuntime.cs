namespace Zarn.UI.Colors;

/// <summary>The active themes. A <see cref="ColorSwatchAsset"/> takes its colour from them at the next drawing.</summary>
public static class ColorPaletteRuntime
{
    private static readonly HashSet<string> _activeThemes = new(StringComparer.Ordinal);

    static ColorPaletteRuntime() => Statics.OnReset(() =>
    {
        _activeThemes.Clear();
        ChangeVersion++;
        IsNight = false;
        (ThemeActiveChanged, ChangeVersionIncremented) = (null, null);
    });

    /// <summary>Raised with the name of a theme, and whether it is active now.</summary>
    public static event Action<string, bool>? ThemeActiveChanged;

    /// <summary>Raised whenever a named colour may have changed.</summary>
    public static event Action? ChangeVersionIncremented;

    /// <summary>Rises with every change. A colour that was computed for an older version is out of date.</summary>
    public static int ChangeVersion { get; private set; }

    /// <summary>While it is set, all colours are those without a theme. Only drawing sets it, for elements on a <see cref="NightLook"/>.</summary>
    internal static bool IsNight { get; set; }

    /// <summary>Turns a theme on.</summary>
    public static void ActivateTheme(string themeName)
    {
        if (_activeThemes.Add(themeName))
            Announce(active: true, themeName);
    }

    /// <summary>Turns a theme off.</summary>
    public static void DeactivateTheme(string themeName)
    {
        if (_activeThemes.Remove(themeName))
            Announce(active: false, themeName);
    }

    /// <summary>Goes back to the colours as they are without any theme.</summary>
    public static void DeactivateAllThemes()
    {
        string[] themes = GetAllActiveThemes();
        _activeThemes.Clear();
        Announce(active: false, themes);
    }

    /// <summary>Whether a theme is on.</summary>
    public static bool IsThemeActive(string themeName) => _activeThemes.Contains(themeName);

    /// <summary>The names of all themes that are on.</summary>
    public static string[] GetAllActiveThemes() => [.. _activeThemes];

    /// <summary>Makes every named colour be computed again.</summary>
    public static void ForceIncrementChangeVersion()
    {
        ChangeVersion++;
        Guard.Raise(ChangeVersionIncremented);
        if (Stage.IsRunning)
            Stage.Current.Root.Redraw();
    }

    private static void Announce(bool active, params string[] themes)
    {
        ForceIncrementChangeVersion();
        foreach (string theme in themes)
            ThemeActiveChanged?.Invoke(theme, active);
    }
}

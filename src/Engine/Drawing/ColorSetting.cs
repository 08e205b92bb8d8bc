namespace Zarn.Engine.Drawing;

/// <summary>
/// A colour to draw with: a fixed one, or a named one that depends on the current theme. It is looked up at every drawing, so nothing
/// has to listen for a change of theme.
/// </summary>
public readonly record struct ColorSetting
{
    private readonly ColorSwatch? _swatch;
    private readonly Color _raw;

    /// <summary>A named colour.</summary>
    public ColorSetting(ColorSwatch swatch) => (_swatch, _raw) = (swatch ?? throw new ArgumentNullException(nameof(swatch)), Color.White);

    /// <summary>A fixed colour.</summary>
    public ColorSetting(Color color) => _raw = color;

    /// <summary>The colour at the moment.</summary>
    public Color GetColor() => _swatch?.GetColor() ?? _raw;

    /// <summary>A fixed colour.</summary>
    public static implicit operator ColorSetting(Color color) => new(color);

    /// <summary>A named colour.</summary>
    public static implicit operator ColorSetting(ColorSwatch swatch) => new(swatch);
}

/// <summary>A named colour whose value may depend on a theme.</summary>
public abstract class ColorSwatch
{
    /// <summary>The colour at the moment.</summary>
    public abstract Color GetColor();
}

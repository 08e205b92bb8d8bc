namespace Zarn.Engine.Drawing;

/// <summary>
/// The colour of something drawn: a fixed one, or a named one that changes with the active theme. It is resolved at every
/// drawing, so a switch of themes needs no listeners.
/// </summary>
public readonly record struct ColorSetting
{
    private readonly ColorSwatch? _swatch;
    private readonly Color _raw;

    /// <summary>A named colour.</summary>
    public ColorSetting(ColorSwatch swatch) => (_swatch, _raw) = (swatch ?? throw new ArgumentNullException(nameof(swatch)), Color.White);

    /// <summary>A fixed colour.</summary>
    public ColorSetting(Color color) => _raw = color;

    /// <summary>The colour as of now.</summary>
    public Color GetColor() => _swatch?.GetColor() ?? _raw;

    /// <summary>A fixed colour.</summary>
    public static implicit operator ColorSetting(Color color) => new(color);

    /// <summary>A named colour.</summary>
    public static implicit operator ColorSetting(ColorSwatch swatch) => new(swatch);
}

/// <summary>A named colour whose value may depend on a theme.</summary>
public abstract class ColorSwatch
{
    /// <summary>The colour as of now.</summary>
    public abstract Color GetColor();
}

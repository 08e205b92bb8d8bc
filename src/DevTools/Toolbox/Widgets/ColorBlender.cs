using System.Numerics;
using Zarn.UI.Colors;

namespace Zarn.DevTools.Toolbox.Widgets;

/// <summary>
/// Mixes up to eight colours by their weights. Like all named colours it is worked out when it is drawn, so it follows the theme.
/// </summary>
public sealed class ColorBlender(params WeightedColor[] weightedColors) : ColorSwatch
{
    /// <summary>Mixtures with a smaller difference count as the same.</summary>
    private const float Tolerance = 0.00001f;

    private Action<Color>? _colorChanged;
    private Color _told;

    /// <summary>
    /// Raised with the new mixture when the theme changes or <see cref="ForceUpdateColor"/> is called, if it differs from the old one.
    /// </summary>
    public event Action<Color>? ColorChanged
    {
        add
        {
            if (_colorChanged is null)
            {
                _told = GetColor();
                ColorPaletteRuntime.ChangeVersionIncremented += ForceUpdateColor;
            }
            _colorChanged += value;
        }

        remove
        {
            _colorChanged -= value;
            if (_colorChanged is null)
                ColorPaletteRuntime.ChangeVersionIncremented -= ForceUpdateColor;
        }
    }

    /// <summary>The colours and their weights. They can be changed at any time.</summary>
    public WeightedColorArray WeightedColors { get; } = new(weightedColors);

    /// <summary>The mixture; white when all weights are 0.</summary>
    public override Color GetColor()
    {
        Color mixture = Color.Clear;
        float total = 0;
        foreach ((ColorSetting setting, float weight) in WeightedColors)
        {
            total += weight;
            if (weight <= 0)
                continue;
            Color color = setting.GetColor();
            mixture = new(mixture.R + weight * color.R, mixture.G + weight * color.G, mixture.B + weight * color.B, mixture.A + weight * color.A);
        }
        return total == 0 ? Color.White : new(mixture.R / total, mixture.G / total, mixture.B / total, mixture.A / total);
    }

    /// <summary>Raises <see cref="ColorChanged"/> if the mixture has changed.</summary>
    public void ForceUpdateColor()
    {
        Color now = GetColor();
        if (Vector4.Distance(new(now.R, now.G, now.B, now.A), new(_told.R, _told.G, _told.B, _told.A)) < Tolerance)
            return;
        _told = now;
        _colorChanged?.Invoke(now);
    }
}

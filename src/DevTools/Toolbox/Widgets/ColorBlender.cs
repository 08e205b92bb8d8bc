using System.Numerics;
using Zarn.UI.Colors;

namespace Zarn.DevTools.Toolbox.Widgets;

/// <summary>Up to eight colours mixed by their weights. Like every named colour it is worked out when it is drawn, so it follows the look.</summary>
public sealed class ColorBlender(params WeightedColor[] weightedColors) : ColorSwatch
{
    /// <summary>Two mixtures closer than this are the same.</summary>
    private const float Tolerance = 0.00001f;

    private Action<Color>? _colorChanged;
    private Color _told;

    /// <summary>Told the new mixture when the palette changes, and by <see cref="ForceUpdateColor"/>, if it is another one.</summary>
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

    /// <summary>What goes into the mixture. It may change at any time.</summary>
    public WeightedColorArray WeightedColors { get; } = new(weightedColors);

    /// <summary>The mixture; white where nothing weighs anything.</summary>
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

    /// <summary>Tells who listens, if the mixture has become another one.</summary>
    public void ForceUpdateColor()
    {
        Color now = GetColor();
        if (Vector4.Distance(new(now.R, now.G, now.B, now.A), new(_told.R, _told.G, _told.B, _told.A)) < Tolerance)
            return;
        _told = now;
        _colorChanged?.Invoke(now);
    }
}

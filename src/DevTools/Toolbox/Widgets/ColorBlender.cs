namespace Zarn.DevTools.Toolbox.Widgets;

/// <summary>Several colours mixed by their weights. Like every named colour it is worked out when it is drawn, so it follows the look.</summary>
public sealed class ColorBlender(params WeightedColor[] weightedColors) : ColorSwatch
{
    /// <summary>The mixture; white where nothing weighs anything.</summary>
    public override Color GetColor()
    {
        Color mixture = Color.Clear;
        float total = 0;
        foreach ((ColorSetting setting, float weight) in weightedColors)
        {
            total += weight;
            if (weight <= 0)
                continue;
            Color color = setting.GetColor();
            mixture = new(mixture.R + weight * color.R, mixture.G + weight * color.G, mixture.B + weight * color.B, mixture.A + weight * color.A);
        }
        return total == 0 ? Color.White : new(mixture.R / total, mixture.G / total, mixture.B / total, mixture.A / total);
    }
}

/// <summary>A colour and how much of it there is in a mixture.</summary>
public readonly record struct WeightedColor(ColorSetting Color, float Weight);

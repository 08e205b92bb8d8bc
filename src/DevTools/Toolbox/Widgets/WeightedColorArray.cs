using System.Collections.ObjectModel;

namespace Zarn.DevTools.Toolbox.Widgets;

/// <summary>The colours of a mixture, at most eight.</summary>
public sealed class WeightedColorArray : Collection<WeightedColor>
{
    private const int MaxLength = 8;

    public WeightedColorArray(IEnumerable<WeightedColor> colors)
    {
        foreach (WeightedColor color in colors)
            Add(color);
    }

    public void Add(ColorSetting color, float weight) => Add(new(color, weight));

    /// <summary>Inserts a colour at an index; at the end if the list is shorter.</summary>
    public void Insert(int index, ColorSetting color, float weight) => Insert(Math.Min(index, Count), new(color, weight));

    public void SetColorSetting(int index, ColorSetting color) => this[index] = this[index] with { Color = color };

    public void SetWeight(int index, float weight) => this[index] = this[index] with { Weight = weight };

    protected override void InsertItem(int index, WeightedColor item)
    {
        if (Count == MaxLength)
            throw new ArgumentException($"This array cannot have more than '{MaxLength}' items.");
        base.InsertItem(index, item);
    }
}

/// <summary>A colour and its weight in a mixture.</summary>
public readonly record struct WeightedColor(ColorSetting Color, float Weight);

using SkiaSharp;
using Zarn.Engine;
using Zarn.Engine.Drawing;
using Zarn.UI.Colors;

namespace Zarn.UI;

/// <summary>Which page of how many one is on; the lit one is where one is.</summary>
public sealed class PageDots : Element
{
    private const float Radius = 8, Distance = 32;

    /// <summary>As many dots as there are pages.</summary>
    public PageDots(int count)
    {
        Count = count;
        Place = Place.TopCentre(0, Distance * (count - 1) + 2 * Radius, 2 * Radius);
    }

    /// <summary>Number of pages.</summary>
    public int Count { get; }

    /// <summary>The page one is on, from 0.</summary>
    public int Current { get; set => Redraw(ref field, value); }

    /// <inheritdoc/>
    protected override void Draw(SKCanvas canvas)
    {
        for (int i = 0; i < Count; i++)
            canvas.DrawCircle(Radius + i * Distance, Radius, Radius, Brush.Fill(i == Current ? Palette.Light : Palette.Default_4));
    }
}

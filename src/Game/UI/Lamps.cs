/*
 * Draws a set of round lamps and lights them one by one on a timer. The factories work out the
 * centres and the size around them. Each tick changes the count of lit lamps and asks for a
 * redraw, where lamps with an index below the count glow.
 */
using SkiaSharp;
using Zarn.Engine;
using Zarn.Engine.Drawing;
using Zarn.UI.Colors;

namespace Zarn.UI;

/// <summary>Lamps that come on one after the other and go out together, for as long as something takes.</summary>
public sealed class Lamps : Element
{
    private static readonly TimeSpan _step = TimeSpan.FromMilliseconds(120);

    private readonly (float X, float Y)[] _places;
    private readonly float _radius;
    private int _lit;

    private Lamps(float width, float height, float radius, IEnumerable<(float X, float Y)> places)
    {
        (_places, _radius) = ([.. places], radius);
        Place = Place.Centre(width, height);
        // Outer centres lie one radius inside the edge, so a glow of two radii spills over it.
        Overhang = GlowRadius;
    }

    private float GlowRadius => 2 * _radius;

    /// <summary>Five in a row, inside a screen.</summary>
    public static Lamps InRow()
    {
        const int count = 5;
        const float radius = 12, distance = 40;
        return new(distance * (count - 1) + 2 * radius, 2 * radius, radius, Enumerable.Range(0, count).Select(i => (radius + i * distance, radius)));
    }

    /// <summary>Eight in a ring, over a dimmed screen.</summary>
    public static Lamps InRing()
    {
        const int count = 8;
        const float radius = 10, ring = 48, middle = ring + radius;
        return new(2 * middle, 2 * middle, radius, Enumerable.Range(0, count).Select(i =>
        {
            (float sin, float cos) = MathF.SinCos(i * MathF.Tau / count);
            // Index 0 is at the top, (58, 10), and the rest follow clockwise: index 2 is at (106,
            // 58).
            return (middle + ring * sin, middle - ring * cos);
        }));
    }

    /// <inheritdoc/>
    protected override void OnEnabled()
    {
        base.OnEnabled();
        _lit = 0;
        Every(_step, () =>
        {
            // The count includes the full number, so all stay lit for one step before going dark:
            // five lamps take six steps, 720 ms.
            _lit = _lit == _places.Length ? 0 : _lit + 1;
            Redraw();
        });
    }

    /// <inheritdoc/>
    protected override void Draw(SKCanvas canvas)
    {
        for (int i = 0; i < _places.Length; i++)
        {
            (float x, float y) = _places[i];
            if (i < _lit) canvas.DrawCircle(x, y, GlowRadius, Brush.Fill(Palette.Lamp.Fade(0.18f)));
            canvas.DrawCircle(x, y, _radius, Brush.Fill(i < _lit ? Palette.Light : Palette.Default_4));
        }
    }
}

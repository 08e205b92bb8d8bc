using SkiaSharp;

namespace Zarn.UI.Marks;

/// <summary>Shows that something takes a while: lamps that come on one after the other, and go out together.</summary>
public sealed class Lamps : Element
{
    private static readonly TimeSpan _step = TimeSpan.FromMilliseconds(120);

    private readonly float _radius;
    private readonly ColorSetting _on, _off;
    private int _lit;

    private Lamps(float width, float height, float radius, ColorSetting on, ColorSetting off, IEnumerable<(float X, float Y)> places)
    {
        (_radius, _on, _off) = (radius, on, off);
        Place = Place.Centre(width, height);
        float glow = 2.2f * radius;
        Children = [.. places.Select(place => new Glow(Palette.Lamp.Fade(0.7f))
        {
            Place = Place.At(place.X - glow, place.Y - glow, 2 * glow, 2 * glow),
            Active = false,
        })];
    }

    /// <summary>Five lamps in a row, for the inside of a screen.</summary>
    public static Lamps InRow() => InRow(5, radius: 12, distance: 40);

    /// <summary>Three small lamps, in place of a button whose action is running.</summary>
    public static Lamps Few() => InRow(3, radius: 8, distance: 28);

    private static Lamps InRow(int count, float radius, float distance) =>
        new(distance * (count - 1) + 2 * radius, 2 * radius, radius, Palette.Light, Palette.Default_4, Enumerable.Range(0, count).Select(i => (radius + i * distance, radius)));

    /// <summary>Eight lamps in a ring, for a dimmed screen. They are in the dark look's colours.</summary>
    public static Lamps InRing()
    {
        const int count = 8;
        const float radius = 10, ring = 48, middle = ring + radius;
        return new(2 * middle, 2 * middle, radius, Palette.Lamp, Palette.Chalk.Fade(0.3f), Enumerable.Range(0, count).Select(i =>
        {
            (float sin, float cos) = MathF.SinCos(i * MathF.Tau / count);
            return (middle + ring * sin, middle - ring * cos);
        }));
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        _lit = 0;
        Every(_step, () =>
        {
            _lit = _lit == Children.Count ? 0 : _lit + 1;
            for (int i = 0; i < Children.Count; i++)
                Children[i].Active = i < _lit;
        });
    }

    protected override void DrawOver(SKCanvas canvas)
    {
        for (int i = 0; i < Children.Count; i++)
        {
            Place glow = Children[i].Place;
            canvas.DrawCircle(glow.Position.X + glow.Size.X / 2, glow.Position.Y + glow.Size.Y / 2, _radius, Brush.Fill(i < _lit ? _on : _off));
        }
    }
}

/*
 * Keeps one path that covers the whole canvas with holes for the bright pieces, and fills it with
 * shade. Show rebuilds the path only when something differs from what was shown last, so it can be
 * called repeatedly while screens move. The guide fades the element in and out through its
 * opacity, which starts at 0.
 */
using System.Numerics;
using SkiaSharp;
using Zarn.UI.Buttons;

namespace Zarn.UI.Lessons;

/// <summary>Dims the screens except for the pieces that a guide explains, and marks the one to press with an orange line.</summary>
internal sealed class Spotlight : Element
{
    private const float Around = 8, Radius = 16, LineWidth = 6;

    private SKPath? _dark;
    private (Area[] Lit, Outline? Pressed, Vector2 Canvas) _shown = ([], null, default);

    public Spotlight()
    {
        Place = Place.Fill();
        Opacity = 0;
        BlocksInput = false;
    }

    /// <param name="lit">The areas that stay bright.</param>
    /// <param name="pressed">The outline of the piece to press, if there is one.</param>
    public void Show(ReadOnlySpan<Area> lit, Outline? pressed)
    {
        // The size counts too, because the dark area has to fill a resized window.
        if (_shown.Pressed == pressed && _shown.Canvas == Size && _shown.Lit.AsSpan().SequenceEqual(lit))
            return;
        _shown = ([.. lit], pressed, Size);
        _dark?.Dispose();
        _dark = Of(static (path, area) => path.AddRect(area), new SKRect(0, 0, Width, Height));
        foreach (Area one in lit)
            Open(one);
        // Overlapping holes simply merge, so a button inside a bright panel does no harm.
        if (pressed is { } button)
            Open(button.Area);
        Redraw();
    }

    protected override void Draw(SKCanvas canvas)
    {
        if (_dark is not null)
            canvas.DrawPath(_dark, Brush.Fill(Palette.Shade));
        if (_shown.Pressed is not var (area, radius))
            return;
        // A stroke is centred on its path, so moving it in by 3 keeps the 6 wide line inside the
        // piece. A radius of 24 becomes 21 to stay parallel.
        const float inset = LineWidth / 2;
        float round = Math.Max(0, radius - inset);
        canvas.DrawRoundRect(area.Left + inset, area.Top + inset, area.Width - LineWidth, area.Height - LineWidth, round, round, Brush.Stroke(Palette.Accent, LineWidth));
    }

    protected override void OnDestroyed()
    {
        _dark?.Dispose();
        base.OnDestroyed();
    }

    /// <summary>
    /// Needs a dark path already made. The difference is a new path, and the previous one is
    /// disposed on return.
    /// </summary>
    private void Open(in Area area)
    {
        using SKPath hole = Of(static (path, area) => path.AddRoundRect(area, Radius, Radius), new SKRect(area.Left - Around, area.Top - Around, area.Right + Around, area.Bottom + Around));
        using SKPath before = _dark!;
        _dark = before.Op(hole, SKPathOp.Difference);
    }

    private static SKPath Of(Action<SKPathBuilder, SKRect> draw, SKRect area)
    {
        using SKPathBuilder path = new();
        draw(path, area);
        return path.Detach();
    }
}

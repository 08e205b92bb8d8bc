using SkiaSharp;

namespace Zarn.UI.Numbers;

/// <summary>A bar that is filled to a share. It has marks like the yard lines of a field.</summary>
public sealed class ProgressBar : Element, IFilled
{
    private const float UsualHeight = 24, Radius = 4, BeforeLimit = 8;

    public ProgressBar(float fill = 0)
    {
        Fill = fill;
        Place = Place.Top(height: UsualHeight);
    }

    /// <summary>The filled share, from 0 to 1. Animate it with <c>bar.FillTo(0.4f, Motions.Count)</c>.</summary>
    public float Fill { get; set => Redraw(ref field, value); }

    /// <summary>The share from which on there is too much; 1 if there can't be.</summary>
    public float Limit { get; set => Redraw(ref field, value); } = 1;

    protected override void Draw(SKCanvas canvas)
    {
        float filled = Width * Math.Clamp(Fill, 0, 1), limit = Width * Math.Clamp(Limit, 0, 1);
        canvas.DrawRoundRect(0, 0, Width, Height, Radius, Radius, Brush.Fill(Palette.Default_3));
        Part(canvas, 0, filled > limit ? limit - BeforeLimit : filled, Palette.Light);
        Part(canvas, limit, filled, Palette.NegativeFill);
        YardMarks.Draw(canvas, Width, Height, filled);
    }

    private void Part(SKCanvas canvas, float from, float to, ColorSetting color)
    {
        if (to <= from)
            return;
        canvas.Save();
        canvas.ClipRect(new SKRect(from, 0, to, Height));
        canvas.DrawRoundRect(0, 0, Width, Height, Radius, Radius, Brush.Fill(color));
        canvas.Restore();
    }
}

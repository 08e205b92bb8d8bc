using SkiaSharp;

namespace Zarn.Engine.Drawing;

/// <summary>A rectangle in one colour, with round corners, an outline inside its edge and a shadow if they are set.</summary>
public class Box : Element, ITinted
{
    private SKMaskFilter? _blur;

    /// <summary>A rectangle in one colour.</summary>
    public Box(ColorSetting fill, float radius = 0) => (Fill, Radius) = (fill, radius);

    /// <summary>Colour of the rectangle.</summary>
    public ColorSetting Fill { get; set => Redraw(ref field, value); }

    ColorSetting ITinted.Tint { get => Fill; set => Fill = value; }

    /// <summary>Radius of the corners.</summary>
    public float Radius { get; set => Redraw(ref field, value); }

    /// <summary>Colour of a line inside the edge. Visible when <see cref="OutlineWidth"/> is set.</summary>
    public ColorSetting Outline { get; set => Redraw(ref field, value); }

    /// <summary>Width of the line inside the edge.</summary>
    public float OutlineWidth { get; set => Redraw(ref field, value); }

    /// <summary>The shadow, or null for none.</summary>
    public Shadow? Shadow
    {
        get;
        init
        {
            field = value;
            if (value is { } shadow)
                Overhang = shadow.Blur + shadow.Offset;
        }
    }

    protected internal override void Draw(SKCanvas canvas)
    {
        if (Shadow is { } shadow)
        {
            SKPaint paint = Brush.Fill(shadow.Color);
            paint.MaskFilter = _blur ??= SKMaskFilter.CreateBlur(SKBlurStyle.Normal, shadow.Blur / 2);
            canvas.DrawRoundRect(0, shadow.Offset, Width, Height, Radius, Radius, paint);
            paint.MaskFilter = null;
        }
        if (Fill.GetColor().A > 0)
            canvas.DrawRoundRect(0, 0, Width, Height, Radius, Radius, Brush.Fill(Fill));
        if (OutlineWidth <= 0)
            return;
        float inset = OutlineWidth / 2, radius = Math.Max(0, Radius - inset);
        canvas.DrawRoundRect(inset, inset, Width - OutlineWidth, Height - OutlineWidth, radius, radius, Brush.Stroke(Outline, OutlineWidth));
    }
}

/// <summary>A shadow that falls straight down: its distance, softness and colour.</summary>
public readonly record struct Shadow(float Offset, float Blur, Color Color);

using SkiaSharp;

namespace Zarn.UI.Stadium;

/// <summary>The game's name with the pylon in its A.</summary>
public sealed class Wordmark : Element
{
    private const float Ratio = 712 / 200f, DrawnHeight = 200;

    private static readonly SKPath _letters = SKPath.ParseSvgPathData(
        "M0 0H150V46L60 152H150V200H0V154L90 48H0ZM228 0H284L342 200H292L256 66L220 200H170ZM368 0H462C502 0 524 24 524 64C524 94 509 115 484 124L528 200H473L436 128H416V200H368ZM416 44V88H456C469 88 475 79 475 66C475 53 469 44 456 44ZM552 0H600L664 112V0H712V200H664L600 88V200H552Z");

    static Wordmark() => _letters.FillType = SKPathFillType.EvenOdd;

    /// <summary>The width follows from the height.</summary>
    public Wordmark(float height) => Place = Place.TopCentre(0, height * Ratio, height);

    /// <summary>Places it in its parent: the middle, the upper edge, and the height.</summary>
    public void Stand(float middle, float top, float height) => Place = Place.At(middle - height * Ratio / 2, top, height * Ratio, height);

    /// <summary>Colour of the letters.</summary>
    public ColorSetting Color { get; set => Redraw(ref field, value); } = Palette.TextDiamond1;

    protected override void Draw(SKCanvas canvas)
    {
        canvas.Scale(Height / DrawnHeight);
        Draw(canvas, Color);
    }

    /// <summary>The icon of the window: the name's A with the pylon, on a dark tile.</summary>
    public static SKBitmap MakeIcon(int side)
    {
        const float left = 170, width = 172, share = 0.72f, corner = 0.2f;
        SKBitmap icon = new(side, side);
        using SKCanvas canvas = new(icon);
        canvas.Clear(SKColors.Transparent);
        canvas.DrawRoundRect(0, 0, side, side, side * corner, side * corner, Brush.Fill(Palette.Ink));
        float scale = side * share / DrawnHeight;
        canvas.Translate((side - width * scale) / 2, side * (1 - share) / 2);
        canvas.Scale(scale);
        canvas.Translate(-left, 0);
        canvas.ClipRect(new SKRect(left, 0, left + width, DrawnHeight));
        Draw(canvas, Palette.Chalk);
        return icon;
    }

    /// <summary>Its area, from the middle of its upper edge.</summary>
    internal static SKRect Around(SKPoint top, float height) => SKRect.Create(top.X - height * Ratio / 2, top.Y, height * Ratio, height);

    /// <summary>Draws it on a canvas, from the middle of its upper edge.</summary>
    internal static void DrawAt(SKCanvas canvas, SKPoint top, float height, ColorSetting color)
    {
        int saved = canvas.Save();
        canvas.Translate(top.X - height * Ratio / 2, top.Y);
        canvas.Scale(height / DrawnHeight);
        Draw(canvas, color);
        canvas.RestoreToCount(saved);
    }

    private static void Draw(SKCanvas canvas, ColorSetting color)
    {
        canvas.DrawPath(_letters, Brush.Fill(color));
        canvas.DrawRect(244, 132, 24, 68, Brush.Fill(Palette.Accent));
    }
}

using Material.Icons;
using SkiaSharp;

namespace Zarn.UI.Football;

/// <summary>What drawings consist of: shapes, lines, emblems and lettering.</summary>
internal static class Sketch
{
    /// <summary>An emblem that is much higher than wide would look larger than others, so its height has less room.</summary>
    private const float EmblemHeight = 0.92f;

    /// <summary>The outline that SVG path data describe.</summary>
    public static SKPath Path(string data) => SKPath.ParseSvgPathData(data);

    /// <summary>What of a pattern lies on a shape.</summary>
    public static SKPath On(SKPath shape, string pattern)
    {
        using SKPath all = Path(pattern);
        return all.Op(shape, SKPathOp.Intersect);
    }

    /// <summary>A shape with straight sides.</summary>
    public static SKPath Polygon(params ReadOnlySpan<SKPoint> corners)
    {
        using SKPathBuilder shape = new();
        shape.AddPoly(corners, close: true);
        return shape.Detach();
    }

    /// <summary>Near black at a strength from 0 to 1.</summary>
    public static Color Ink(float strength) => Palette.Ink.Fade(strength);

    /// <summary>White at a strength from 0 to 1.</summary>
    public static Color White(float strength) => Color.White.Fade(strength);

    /// <summary>Fills a shape with one colour.</summary>
    public static void Fill(this SKCanvas canvas, SKPath shape, Color color) => canvas.DrawPath(shape, Brush.Fill(color));

    /// <summary>Fills a shape with a gradient.</summary>
    public static void Fill(this SKCanvas canvas, SKPath shape, SKShader shader) => canvas.DrawPath(shape, Brush.Fill(shader));

    /// <summary>Fills a rectangle with a gradient.</summary>
    public static void Fill(this SKCanvas canvas, SKRect area, SKShader shader) => canvas.DrawRect(area, Brush.Fill(shader));

    /// <summary>Follows a shape with a line that a gradient colours and a filter may blur.</summary>
    public static void Line(this SKCanvas canvas, SKPath shape, SKShader shader, float width, SKMaskFilter? blur = null)
    {
        SKPaint paint = Brush.Stroke(Color.White, width);
        (paint.Shader, paint.MaskFilter) = (shader, blur);
        canvas.DrawPath(shape, paint);
        (paint.Shader, paint.MaskFilter) = (null, null);
    }

    /// <summary>Follows a shape with a line of one colour whose ends and corners are round.</summary>
    public static void RoundLine(this SKCanvas canvas, SKPath shape, Color color, float width)
    {
        SKPaint paint = Brush.Stroke(color, width);
        (paint.StrokeJoin, paint.StrokeCap) = (SKStrokeJoin.Round, SKStrokeCap.Round);
        canvas.DrawPath(shape, paint);
        (paint.StrokeJoin, paint.StrokeCap) = (SKStrokeJoin.Miter, SKStrokeCap.Butt);
    }

    /// <summary>Draws only what lies inside a shape.</summary>
    public static void Clipped(this SKCanvas canvas, SKPath shape, Action draw)
    {
        int saved = canvas.Save();
        canvas.ClipPath(shape, SKClipOperation.Intersect, antialias: true);
        draw();
        canvas.RestoreToCount(saved);
    }

    /// <summary>An icon in the middle of a point, scaled by what is really drawn of it: icons differ a lot inside their field.</summary>
    public static void Emblem(this SKCanvas canvas, MaterialIconKind icon, float x, float y, float size, Color color) =>
        canvas.Emblem(IconShapes.Of(icon), x, y, size, color);

    /// <inheritdoc cref="Emblem(SKCanvas, MaterialIconKind, float, float, float, Color)"/>
    public static void Emblem(this SKCanvas canvas, SKPath shape, float x, float y, float size, Color color)
    {
        SKRect bounds = shape.TightBounds;
        float scale = Math.Min(size / Math.Max(bounds.Width, bounds.Height), size * EmblemHeight / bounds.Height);
        canvas.Icon(shape, x - bounds.MidX * scale, y - bounds.MidY * scale, scale * IconShapes.Field, color);
    }

    /// <summary>An icon whose field has its top left at a point.</summary>
    public static void Icon(this SKCanvas canvas, SKPath icon, float x, float y, float size, Color color)
    {
        int saved = canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(size / IconShapes.Field);
        canvas.DrawPath(icon, Brush.Fill(color));
        canvas.RestoreToCount(saved);
    }

    /// <summary>A line of text on a baseline. It shrinks when it is wider than told.</summary>
    /// <returns>How wide it is.</returns>
    public static float Text(this SKCanvas canvas, string text, TextStyle style, float x, float baseline, Color color,
        Align align = Align.Centre, float maxWidth = float.PositiveInfinity)
    {
        if (text.Length == 0)
            return 0;
        TextLayout layout = Set(text, style, maxWidth);
        layout.Draw(canvas, Left(layout, x, align), baseline - layout.Height, color);
        return layout.Width;
    }

    /// <summary>How wide a line of text is.</summary>
    public static float WidthOf(string text, TextStyle style) => Set(text, style, float.PositiveInfinity).Width;

    /// <summary>A text of several centred lines, the first one on the given baseline.</summary>
    public static void Paragraph(this SKCanvas canvas, string text, TextStyle style, float x, float baseline, float width, int maxLines, Color color)
    {
        TextLayout layout = new(MarkedText.Literal(text), style, new TextFrame(width, Align.Centre, maxLines, TextFrame.UsualShrinking));
        layout.Draw(canvas, x - width / 2, baseline - style.CapitalHeight * layout.Scale, color);
    }

    /// <summary>The same text again and again in lines of one width and one colour, the widest first, and at last filled.</summary>
    public static void OutlinedText(this SKCanvas canvas, string text, TextStyle style, float x, float baseline, Color color,
        params ReadOnlySpan<(float Width, Color Color)> outlines)
    {
        if (text.Length == 0)
            return;
        TextLayout layout = Set(text, style, float.PositiveInfinity);
        float left = Left(layout, x, Align.Centre), top = baseline - layout.Height;
        foreach ((float width, Color outline) in outlines)
        {
            using SKPaint paint = new() { IsAntialias = true, Style = SKPaintStyle.StrokeAndFill, StrokeWidth = width, StrokeJoin = SKStrokeJoin.Round, ColorF = outline };
            layout.Draw(canvas, left, top, paint);
        }
        layout.Draw(canvas, left, top, color);
    }

    /// <summary>A shape that reaches further by a distance, with round corners.</summary>
    public static SKPath Grow(SKPath shape, float distance)
    {
        using SKPaint paint = new() { Style = SKPaintStyle.StrokeAndFill, StrokeWidth = 2 * distance, StrokeJoin = SKStrokeJoin.Round };
        using SKPath grown = paint.GetFillPath(shape)!;
        return grown.Simplify();
    }

    private static TextLayout Set(string text, TextStyle style, float maxWidth)
    {
        const float smallest = 0.4f;
        return new TextLayout(MarkedText.Literal(text), style, new TextFrame(maxWidth, MaxLines: 1, SmallestScale: smallest));
    }

    private static float Left(TextLayout layout, float x, Align align) => align switch
    {
        Align.Centre => x - layout.Width / 2,
        Align.End => x - layout.Width,
        _ => x,
    };
}

using Material.Icons;
using SkiaSharp;

namespace Zarn.UI.Football;

/// <summary>Draws the elements of drawings: shapes, lines, emblems and texts.</summary>
internal static class Sketch
{
    /// <summary>
    /// The height limit of an emblem, as a share of its size. A much higher than wide emblem would otherwise look larger than others.
    /// </summary>
    private const float EmblemHeight = 0.92f;

    /// <summary>The path for SVG path data.</summary>
    public static SKPath Path(string data) => SKPath.ParseSvgPathData(data);

    /// <summary>The part of a pattern that lies on a shape.</summary>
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

    /// <summary>Near black with this opacity.</summary>
    public static Color Ink(float strength) => Palette.Ink.Fade(strength);

    /// <summary>White with this opacity.</summary>
    public static Color White(float strength) => Color.White.Fade(strength);

    /// <summary>Fills a shape with one colour.</summary>
    public static void Fill(this SKCanvas canvas, SKPath shape, Color color) => canvas.DrawPath(shape, Brush.Fill(color));

    /// <summary>Fills a shape with a gradient.</summary>
    public static void Fill(this SKCanvas canvas, SKPath shape, SKShader shader) => canvas.DrawPath(shape, Brush.Fill(shader));

    /// <summary>
    /// Fills a large shape with gradients that go straight down, one over the other. The colours are read from a column of pixels, which is several
    /// times as fast without a graphics card.
    /// </summary>
    public static void FillDown(this SKCanvas canvas, SKPath shape, params ReadOnlySpan<SKShader> gradients)
    {
        SKRect area = shape.Bounds;
        using SKSurface column = SKSurface.Create(new SKImageInfo(1, (int)MathF.Ceiling(area.Height)));
        column.Canvas.Translate(-area.Left, -area.Top);
        foreach (SKShader gradient in gradients)
            column.Canvas.Fill(area, gradient);
        using SKImage pixels = column.Snapshot();
        using SKShader colors = pixels.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, SKMatrix.CreateTranslation(0, area.Top));
        SKPaint paint = Brush.Fill(Color.White);
        paint.Shader = colors;
        canvas.DrawPath(shape, paint);
        paint.Shader = null;
    }

    /// <summary>Fills a rectangle with a gradient.</summary>
    public static void Fill(this SKCanvas canvas, SKRect area, SKShader shader) => canvas.DrawRect(area, Brush.Fill(shader));

    /// <summary>Draws the outline of a shape with a gradient, blurred if wanted.</summary>
    public static void Line(this SKCanvas canvas, SKPath shape, SKShader shader, float width, SKMaskFilter? blur = null)
    {
        SKPaint paint = Brush.Stroke(Color.White, width);
        (paint.Shader, paint.MaskFilter) = (shader, blur);
        canvas.DrawPath(shape, paint);
        (paint.Shader, paint.MaskFilter) = (null, null);
    }

    /// <summary>Draws the outline of a shape in one colour, with round ends and corners.</summary>
    public static void RoundLine(this SKCanvas canvas, SKPath shape, Color color, float width)
    {
        SKPaint paint = Brush.Stroke(color, width);
        (paint.StrokeJoin, paint.StrokeCap) = (SKStrokeJoin.Round, SKStrokeCap.Round);
        canvas.DrawPath(shape, paint);
        (paint.StrokeJoin, paint.StrokeCap) = (SKStrokeJoin.Miter, SKStrokeCap.Butt);
    }

    /// <summary>Clips what <paramref name="draw"/> draws to a shape.</summary>
    public static void Clipped(this SKCanvas canvas, SKPath shape, Action draw)
    {
        int saved = canvas.Save();
        canvas.ClipPath(shape, SKClipOperation.Intersect, antialias: true);
        draw();
        canvas.RestoreToCount(saved);
    }

    /// <summary>Draws an icon around a point, scaled by its visible part, as icons fill their boxes differently.</summary>
    public static void Emblem(this SKCanvas canvas, MaterialIconKind icon, float x, float y, float size, Color color) =>
        canvas.Emblem(IconShapes.Of(icon), x, y, size, color);

    /// <inheritdoc cref="Emblem(SKCanvas, MaterialIconKind, float, float, float, Color)"/>
    public static void Emblem(this SKCanvas canvas, SKPath shape, float x, float y, float size, Color color)
    {
        SKRect bounds = shape.TightBounds;
        float scale = Math.Min(size / Math.Max(bounds.Width, bounds.Height), size * EmblemHeight / bounds.Height);
        canvas.Icon(shape, x - bounds.MidX * scale, y - bounds.MidY * scale, scale * IconShapes.Field, color);
    }

    /// <summary>Draws an icon whose box has its upper left corner at a point.</summary>
    public static void Icon(this SKCanvas canvas, SKPath icon, float x, float y, float size, Color color)
    {
        int saved = canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(size / IconShapes.Field);
        canvas.DrawPath(icon, Brush.Fill(color));
        canvas.RestoreToCount(saved);
    }

    /// <summary>Draws a line of text on a baseline. The text shrinks if it is too wide.</summary>
    /// <returns>The width of the text.</returns>
    public static float Text(this SKCanvas canvas, string text, TextStyle style, float x, float baseline, Color color,
        Align align = Align.Centre, float maxWidth = float.PositiveInfinity)
    {
        if (text.Length == 0)
            return 0;
        TextLayout layout = Set(text, style, maxWidth);
        layout.Draw(canvas, Left(layout, x, align), baseline - layout.Height, color);
        return layout.Width;
    }

    /// <summary>The width of a line of text.</summary>
    public static float WidthOf(string text, TextStyle style) => Set(text, style, float.PositiveInfinity).Width;

    /// <summary>Draws several centred lines of text, the first one on this baseline.</summary>
    public static void Paragraph(this SKCanvas canvas, string text, TextStyle style, float x, float baseline, float width, int maxLines, Color color)
    {
        TextLayout layout = new(MarkedText.Literal(text), style, new TextFrame(width, Align.Centre, maxLines, TextFrame.UsualShrinking));
        layout.Draw(canvas, x - width / 2, baseline - style.CapitalHeight * layout.Scale, color);
    }

    /// <summary>Draws a text with outlines around it, the widest first.</summary>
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

    /// <summary>A shape enlarged by a distance on all sides, with round corners.</summary>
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

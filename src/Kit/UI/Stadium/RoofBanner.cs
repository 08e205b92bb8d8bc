/*
 * Paints a hanging cloth from back to front: its shadow, a vertical metal gradient, translucent
 * folds, marks along both sides and three lines of text. The one cloth path serves the shadow and
 * both gradients, so they share an outline. Drawing uses fixed units in a box of 680 by 890, and
 * the helpers leave the canvas origin as they found it.
 */
using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Stadium;

/// <summary>A banner under the stadium's roof with a result, in the metal of the medal. It begins 10 above its box.</summary>
/// <param name="Medal">The metal; null for a plain banner.</param>
/// <param name="Praise">The small first line.</param>
/// <param name="Title">The second line.</param>
/// <param name="Result">The rank or the score, as large as possible.</param>
public sealed record RoofBanner(MedalMetal? Medal, string Praise, string Title, string Result) : Artwork
{
    private const float Width = 680, Height = 890, Middle = Width / 2, WidestText = 540;

    private static readonly TextStyle _praiseStyle = new(FontFamily.Inter, 700, 40), _titleStyle = new(FontFamily.BebasNeue, 700, 140), _resultStyle = new(FontFamily.BebasNeue, 700, 450);
    /// <summary>
    /// The sides end at 770 and the point reaches 890, the height of the box.
    /// </summary>
    private static readonly SKPath _cloth = Sketch.Path("M0 -10H680V770L340 890L0 770Z");

    public override SKSize Box => new(Width, Height);

    /// <summary>
    /// The cloth starts above the box, and its shadow is blurred and 26 lower, so both paint
    /// outside it.
    /// </summary>
    public override float Overhang => 80;

    public override void Draw(SKCanvas canvas)
    {
        DrawShadow(canvas);
        (Color light, Color plain, Color dark) = Medal is { } medal ? MedalDrawing.Metals(medal) : (Color.White, Color.Rgb(0xCAD3E5), Color.Rgb(0x62708D));
        using SKShader metal = Shade.Down(-10, Height, (0, dark), (0.12f, dark.Mix(plain, 0.65f)), (0.4f, plain), (0.8f, light), (1, plain));
        using SKShader folds = Shade.Across(_cloth.Bounds, new(0, 0), new(1, 0), (0, Sketch.Ink(0.3f)), (0.07f, Sketch.White(0.2f)), (0.22f, Sketch.Ink(0.1f)),
            (0.4f, Sketch.White(0.22f)), (0.58f, Sketch.Ink(0.1f)), (0.78f, Sketch.White(0.18f)), (0.93f, Sketch.Ink(0.08f)), (1, Sketch.Ink(0.34f)));
        canvas.Fill(_cloth, metal);
        canvas.Fill(_cloth, folds);
        DrawYardMarks(canvas);
        canvas.Text(Praise, _praiseStyle, Middle, 116, Palette.Ink, maxWidth: WidestText);
        canvas.Text(Title, _titleStyle, Middle, 252, Palette.Ink, maxWidth: WidestText);
        canvas.Text(Result, _resultStyle, Middle, 610, Palette.Ink, maxWidth: WidestText);
    }

    private static void DrawShadow(SKCanvas canvas)
    {
        using SKMaskFilter blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 22);
        SKPaint shadow = Brush.Fill(Sketch.Ink(0.6f));
        shadow.MaskFilter = blur;
        canvas.Translate(0, 26);
        canvas.DrawPath(_cloth, shadow);
        canvas.Translate(0, -26);
        // The filter is disposed when this method ends, so the paint must not keep it.
        shadow.MaskFilter = null;
    }

    private static void DrawYardMarks(SKCanvas canvas)
    {
        const float edge = 24;
        SKPaint mark = Brush.Fill(Sketch.Ink(0.4f));
        for (int i = 0; i < 19; i++)
        {
            // Each fifth mark is longer, first at i = 4 with y = 194. The last, at i = 18, starts
            // at 754, just above the end of the straight sides.
            float length = i % 5 == 4 ? 34 : 20, y = 34 + 40 * i;
            canvas.DrawRect(edge, y, length, 5, mark);
            canvas.DrawRect(Width - edge - length, y, length, 5, mark);
        }
    }
}

/*
 * Paints a round coin from back to front: a dark disc for its thickness, the metal, the notches
 * and then the face. Draw leaves the face blank; GoodDrawing lays Sign over it in Engraving. The
 * shifts and line widths are fixed and don't grow with the radius.
 */
using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Goods;

/// <summary>The game's coin: the A of its name with the pylon in it.</summary>
internal static class Coin
{
    /// <summary>
    /// Its box runs from 170 to 342 and from 0 to 200, so it is centred by the point (256, 100).
    /// </summary>
    public static readonly SKPath Sign = Sketch.Path("M228 0H284L342 200H292L256 66L220 200H170ZM244 132H268V200H244Z");

    public static readonly Color Engraving = Color.Rgb(0xA87C33);

    private const int Notches = 48;
    private static readonly Color _dark = Color.Rgb(0x5E3F10), _gold = Color.Rgb(0xF3D9A2);

    /// <summary>A coin seen from the front.</summary>
    public static void Draw(SKCanvas canvas, float x, float y, float radius)
    {
        SKRect box = SKRect.Create(x - radius, y - radius, 2 * radius, 2 * radius);
        using SKShader metal = Shade.Across(box, new(0, 0), new(1, 1), (0, Color.Rgb(0xFFFBEF)), (0.4f, _gold), (1, Engraving));
        canvas.DrawCircle(x, y + 12, radius, Brush.Fill(_dark));
        using SKPath edge = Circle(x, y, radius);
        canvas.Fill(edge, metal);
        SKPaint notch = Brush.Stroke(_dark.Fade(0.45f), 5);
        for (int i = 0; i < Notches; i++)
        {
            (float sine, float cosine) = MathF.SinCos(2 * MathF.PI * i / Notches);
            canvas.DrawLine(x + 0.9f * radius * cosine, y + 0.9f * radius * sine, x + 0.985f * radius * cosine, y + 0.985f * radius * sine, notch);
        }
        canvas.DrawCircle(x, y, 0.86f * radius, Brush.Fill(Engraving));
        // The shift leaves a darker crescent at the upper left. With a radius of 150 the disc
        // below reaches 129 to the left, this one 126 − 3 = 123.
        canvas.DrawCircle(x + 3, y + 4, 0.84f * radius, Brush.Fill(_gold));
        canvas.DrawCircle(x, y, 0.86f * radius, Brush.Stroke(Sketch.White(0.5f), 3));
    }

    private static SKPath Circle(float x, float y, float radius)
    {
        using SKPathBuilder circle = new();
        circle.AddCircle(x, y, radius, SKPathDirection.Clockwise);
        return circle.Detach();
    }
}

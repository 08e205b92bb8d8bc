/*
 * Paints one good, large, in a box of 400 × 400. Draw picks the method by the good; the methods
 * other than DrawStar move and scale the canvas to the field of a shared shape, such as Bottle or
 * Diamond, and add their own shadows and shines. These transforms aren't undone here, so nothing
 * after the switch could count on the box's own units.
 */
using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Goods;

/// <summary>One large piece of a good, for rewards and for money that flies to its balance.</summary>
public sealed record GoodDrawing(Good Good) : Artwork
{
    private static readonly SKPath _bottleShine = Sketch.Path("M12 30Q14 27 19 26L17 48H10Q10 34 12 30Z"), _diamondEdges = Sketch.Path("M22 4H78L100 36L50 100L0 36ZM0 36H100");

    public override SKSize Box => new(400, 400);

    public override void Draw(SKCanvas canvas)
    {
        switch (Good)
        {
            case Good.Coins:
                DrawCoins(canvas);
                break;
            case Good.Diamonds:
                DrawDiamond(canvas);
                break;
            case Good.Adrenaline:
                DrawBottle(canvas);
                break;
            case Good.Dust:
                DrawStar(canvas, 176, 226, 172);
                DrawStar(canvas, 328, 92, 74);
                DrawStar(canvas, 334, 330, 50);
                break;
            // Card slots come here, as would a value that the enum doesn't name.
            default:
                DrawSlot(canvas);
                break;
        }
    }

    private static void DrawCoins(SKCanvas canvas)
    {
        Coin.Draw(canvas, 128, 200, 124);
        Coin.Draw(canvas, 228, 200, 150);
        // Puts the centre of the sign, (256, 100), on the front coin: 256 × 0.95 − 15.2 = 228 and
        // 100 × 0.95 + 105 = 200.
        canvas.Translate(-15.2f, 105);
        canvas.Scale(0.95f);
        canvas.Translate(4, 5);
        canvas.Fill(Coin.Sign, Sketch.White(0.7f));
        canvas.Translate(-4, -5);
        canvas.Fill(Coin.Sign, Coin.Engraving);
    }

    private static void DrawDiamond(SKCanvas canvas)
    {
        canvas.Translate(12, 14);
        canvas.Scale(3.76f);
        // The dark copy lies 3 × 3.76, about 11 units, lower and shows as thickness under the
        // stone. The shift is taken back before the facets.
        canvas.Translate(0, 3);
        canvas.Fill(Diamond.Outline, Color.Rgb(0x0B4A66));
        canvas.Translate(0, -3);
        Diamond.Draw(canvas, overlap: 0.4f);
        canvas.RoundLine(_diamondEdges, Sketch.White(0.55f), 1);
    }

    private static void DrawBottle(SKCanvas canvas)
    {
        canvas.Translate(104, 8);
        canvas.Scale(3.2f);
        canvas.Translate(0, 3);
        canvas.Fill(Bottle.Body, Color.Rgb(0x3E5200));
        canvas.Translate(0, -3);
        Bottle.DrawBody(canvas);
        Bottle.DrawCap(canvas);
        for (int x = 25; x <= 35; x += 5)
            canvas.DrawLine(x, 3, x, 15, Brush.Stroke(Sketch.Ink(0.25f), 1.6f));
        Bottle.DrawLabel(canvas);
        canvas.Fill(_bottleShine, Sketch.White(0.6f));
        // Runs over the label, so it comes after it, but before the bolt, which it would otherwise
        // pale.
        canvas.DrawRect(12, 50, 8, 54, Brush.Fill(Sketch.White(0.08f)));
        Bottle.DrawBolt(canvas);
    }

    private static void DrawSlot(SKCanvas canvas)
    {
        canvas.Translate(76, 22);
        canvas.Scale(2.48f);
        using SKShader metal = Shade.Across(new SKRect(2, 2, 98, 138), new(0, 0), new(1, 1), (0, Color.White), (0.4f, Color.Rgb(0xCAD3E5)), (1, Color.Rgb(0x7484A4)));
        using SKPaint edge = new() { IsAntialias = true, IsStroke = true, StrokeWidth = 4, Shader = metal };
        CardSlot.Draw(canvas, edge);
    }

    /// <summary>Draws a star with four points, with facets like a stone.</summary>
    private static void DrawStar(SKCanvas canvas, float x, float y, float radius)
    {
        const float waist = 0.3f;
        // One colour for each facet, clockwise from the top. There must be eight, because Corner
        // turns by 45° and corner 8 closes the star on corner 0.
        ReadOnlySpan<uint> facets = [0xFFFFFF, 0xCBB8FF, 0x7C5FD0, 0x6247B0, 0x7C5FD0, 0xCBB8FF, 0xCBB8FF, 0xE5DCFF];
        for (int i = 0; i < facets.Length; i++)
        {
            using SKPath facet = Sketch.Polygon(new(x, y), Corner(i), Corner(i + 1));
            canvas.Fill(facet, Color.Rgb(facets[i]));
        }

        SKPoint Corner(int number)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.PI * number / 4);
            // Even corners are the points, odd ones the waist: with a radius of 172 they lie 172
            // and 51.6 from the centre.
            float reach = number % 2 == 0 ? radius : waist * radius;
            return new(x + reach * sine, y - reach * cosine);
        }
    }
}

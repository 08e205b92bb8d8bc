/*
 * Draws wedge-shaped creases that start at the two seams and fade towards the middle, then the
 * bright seam lines and the ribs beyond them. It uses only translucent white and ink, so the one
 * instance in Drawing suits every foil.
 */
using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Packs;

/// <summary>The folds and seams in the foil of every large pack.</summary>
internal sealed record PackFolds : Artwork
{
    private const float Top = 88, Foot = 752;

    private static readonly SKPath _seams = Sketch.Path("M0 84H600V88H0ZM0 752H600V756H0Z");

    public static PackFolds Drawing { get; } = new();

    public override SKSize Box => new(PackDrawing.Width, PackDrawing.Height);

    public override void Draw(SKCanvas canvas)
    {
        Fold(canvas, "M64 88H160L83.2 278ZM372 88H442L386 238Z", Top, 300, Sketch.White(0.34f));
        Fold(canvas, "M196 88H242L205.2 208ZM478 88H538L490 318Z", Top, 320, Sketch.Ink(0.24f));
        // From here on the fade starts at 752 and ends at a smaller y, so it runs upwards from the
        // lower seam.
        Fold(canvas, "M536 752H440L516.8 562ZM228 752H158L214 602Z", Foot, 560, Sketch.Ink(0.3f));
        Fold(canvas, "M404 752H358L394.8 632ZM122 752H62L110 522Z", Foot, 540, Sketch.White(0.22f));
        canvas.Fill(_seams, Sketch.White(0.5f));
        SKPaint rib = Brush.Fill(Sketch.Ink(0.2f));
        // This makes 56 ribs per seam, from x 22 to 572.
        for (float x = 22; x < 576; x += 10)
        {
            canvas.DrawRect(x, 20, 4, 64, rib);
            canvas.DrawRect(x, 756, 4, 64, rib);
        }
    }

    /// <summary>Draws wedges that fade out from a seam.</summary>
    private static void Fold(SKCanvas canvas, string wedges, float from, float to, Color color)
    {
        using SKPath shape = Sketch.Path(wedges);
        using SKShader fading = Shade.Down(from, to, (0, color), (1, color.Fade(0)));
        canvas.Fill(shape, fading);
    }
}

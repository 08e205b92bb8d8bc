/*
 * Paints two golden posts at the left and right edges of a fixed box, with nothing between them.
 * Both share one gradient and differ only in the colour at its foot.
 */
using SkiaSharp;
using Zarn.Engine.Drawing;
using Zarn.UI.Football;

namespace Zarn.UI.Stadium;

/// <summary>The goal posts of a legendary card, which reach out of the picture above it.</summary>
internal sealed record Uprights : Artwork
{
    private const float PostWidth = 36, Light = 13;

    public override SKSize Box => new(680, 494);

    public override void Draw(SKCanvas canvas)
    {
        DrawPost(canvas, 0, Color.Rgb(0xFFF3C4));
        // The strips lie on the outer edges, a light one on the left and a dark one on the right,
        // and must follow their posts, which would otherwise cover them. The right post spans 644
        // to 680, its strip 667 to 680.
        canvas.DrawRect(0, 0, Light, Box.Height, Brush.Fill(Sketch.White(0.5f)));
        DrawPost(canvas, Box.Width - PostWidth, Color.Rgb(0xC68C1C));
        canvas.DrawRect(Box.Width - Light, 0, Light, Box.Height, Brush.Fill(Sketch.Ink(0.25f)));
    }

    private void DrawPost(SKCanvas canvas, float left, Color foot)
    {
        using SKShader gold = Shade.Down(10, 454, (0, Color.Rgb(0x8A5606)), (0.3f, Color.Rgb(0xE0A325)), (0.62f, Color.Rgb(0xFFE79A)), (0.8f, Color.Rgb(0xFFCB47)), (1, foot));
        canvas.Fill(SKRect.Create(left, 0, PostWidth, Box.Height), gold);
    }
}

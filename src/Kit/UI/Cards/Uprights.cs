using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Cards;

/// <summary>The goal posts that rise from a legendary card when it is revealed, out of the picture.</summary>
internal static class Uprights
{
    /// <summary>How far they rise over the card, and how far they go down behind it; units of a card 600 wide.</summary>
    private const float Height = 400, Overlap = 36;

    private const float PostWidth = 32, Light = 11.5f;

    private static readonly SKShader _left = Gold(Color.Rgb(0xFFF3C4)), _right = Gold(Color.Rgb(0xC68C1C));

    /// <summary>Draws the posts at this share of their height.</summary>
    public static void Draw(SKCanvas canvas, float risen)
    {
        int saved = canvas.Save();
        canvas.ClipRect(new SKRect(0, -Height, CardMaterial.Width, Overlap));
        canvas.Translate(0, (1 - risen) * (Height + Overlap));
        DrawPost(canvas, 0, _left);
        canvas.DrawRect(0, -Height, Light, Height + Overlap, Brush.Fill(Sketch.White(0.5f)));
        DrawPost(canvas, CardMaterial.Width - PostWidth, _right);
        canvas.DrawRect(CardMaterial.Width - Light, -Height, Light, Height + Overlap, Brush.Fill(Sketch.Ink(0.25f)));
        canvas.RestoreToCount(saved);
    }

    private static void DrawPost(SKCanvas canvas, float left, SKShader gold) => canvas.Fill(SKRect.Create(left, -Height, PostWidth, Height + Overlap), gold);

    private static SKShader Gold(Color foot) => Shade.Down(-Height + 9, 0,
        (0, Color.Rgb(0x8A5606)), (0.3f, Color.Rgb(0xE0A325)), (0.62f, Color.Rgb(0xFFE79A)), (0.8f, Color.Rgb(0xFFCB47)), (1, foot));
}

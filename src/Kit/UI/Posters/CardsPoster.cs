using SkiaSharp;
using Zarn.UI.Cards;

namespace Zarn.UI.Posters;

/// <summary>Three cards, of which the one in the middle is what it is about.</summary>
public sealed record CardsPoster(CardFace Left, CardFace Middle, CardFace Right) : Poster
{
    private const float SideWidth = 276, MiddleWidth = 306, Lean = 8;

    /// <inheritdoc/>
    public override void Draw(SKCanvas canvas)
    {
        base.Draw(canvas);
        Put(canvas, Left, new(196, 300), SideWidth, -Lean);
        Put(canvas, Right, new(Size.Width - 196, 300), SideWidth, Lean);
        Put(canvas, Middle, new(Size.Width / 2, 284), MiddleWidth, 0);
    }

    private static void Put(SKCanvas canvas, CardFace face, SKPoint middle, float width, float degrees)
    {
        CardFront card = new(face, CardSize.Medium);
        int saved = canvas.Save();
        canvas.Translate(middle);
        canvas.RotateDegrees(degrees);
        card.DrawAt(canvas, -width / 2, -width / 2 * card.Box.Height / card.Box.Width, width);
        canvas.RestoreToCount(saved);
    }
}

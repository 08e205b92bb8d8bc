using SkiaSharp;
using Zarn.UI.Cards;

namespace Zarn.UI.Posters;

/// <summary>
/// Three cards; the poster is about the one in the middle. Make it on the main thread, since only that may read texts. It is drawn on any.
/// </summary>
public sealed record CardsPoster(CardFace Left, CardFace Middle, CardFace Right) : Poster
{
    private const float SideWidth = 276, MiddleWidth = 306, Lean = 8;

    private readonly CardFront _left = new(Left, CardSize.Medium), _middle = new(Middle, CardSize.Medium), _right = new(Right, CardSize.Medium);

    public override void Draw(SKCanvas canvas)
    {
        base.Draw(canvas);
        Put(canvas, _left, new(196, 300), SideWidth, -Lean);
        Put(canvas, _right, new(Size.Width - 196, 300), SideWidth, Lean);
        Put(canvas, _middle, new(Size.Width / 2, 284), MiddleWidth, 0);
    }
}

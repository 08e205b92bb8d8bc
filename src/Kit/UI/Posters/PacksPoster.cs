using SkiaSharp;
using Zarn.UI.Packs;

namespace Zarn.UI.Posters;

/// <summary>A silver, a gold and a bronze pack, for the top of a popup.</summary>
/// <param name="Band">The band of the packs, which shows their contents.</param>
public sealed record PacksPoster(PackBand Band) : Poster
{
    private const float SideWidth = 250, MiddleWidth = 270, Lean = 8;

    private readonly PackDrawing
        _left = new(PackLook.ClassicPlus(Band, 5), IsLarge: false),
        _middle = new(PackLook.Dynasty(Band, 8), IsLarge: false),
        _right = new(PackLook.Classic(Band, 4), IsLarge: false);

    public override SKSize Box => new(920, 600);

    public override void Draw(SKCanvas canvas)
    {
        base.Draw(canvas);
        Put(canvas, _left, new(290, 296), SideWidth, -Lean);
        Put(canvas, _right, new(Box.Width - 290, 296), SideWidth, Lean);
        Put(canvas, _middle, new(Box.Width / 2, 252), MiddleWidth, 0);
    }
}

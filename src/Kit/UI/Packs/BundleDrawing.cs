using SkiaSharp;
using Zarn.UI.Football;
using Zarn.UI.Goods;

namespace Zarn.UI.Packs;

/// <summary>The contents of a bundle: the best pack in front, the others turned a little, money at the bottom.</summary>
/// <param name="Best">The best pack; null in a bundle of money.</param>
/// <param name="Second">The second pack, on its left.</param>
/// <param name="Third">The third pack, on its right.</param>
/// <param name="Left">Money on the left.</param>
/// <param name="Middle">Money in the middle, or on the right if there are only two packs.</param>
/// <param name="Right">Money on the right.</param>
/// <param name="IsLarge">Whether the packs are large enough for all their details.</param>
public sealed record BundleDrawing(
    PackLook? Best, PackLook? Second = null, PackLook? Third = null, Heap? Left = null, Heap? Middle = null, Heap? Right = null, bool IsLarge = true) : Artwork
{
    private const float Foot = 560, HeapWidth = 232, SmallFoot = 520, SmallHeapWidth = 290;

    /// <summary>The places of three packs: the middle, the width, and by how many degrees each is turned.</summary>
    private static readonly Spot _second = new(187, 302, 296, -9), _third = new(764, 356, 232, 12), _best = new(459, 264, 336, 3);

    /// <summary>The places of two packs, or of one. They are larger.</summary>
    private static readonly Spot _left = new(257, 271, 340, -6), _front = new(603, 270, 360, 6), _alone = new(420, 264, 360, 3);

    /// <summary>The places of the money, from left to right.</summary>
    private static readonly float[] _money = [116, 567, 750], _smallMoney = [204, 600, 600];

    public override SKSize Box => new(840, 600);

    public override float Overhang => 72;

    public override void Draw(SKCanvas canvas)
    {
        Draw(canvas, Second, Third is null ? _left : _second);
        Draw(canvas, Third, _third);
        Draw(canvas, Best, Second is null ? _alone : Third is null ? _front : _best);
        Draw(canvas, Left, 0);
        Draw(canvas, Middle, 1);
        Draw(canvas, Right, 2);
    }

    private void Draw(SKCanvas canvas, PackLook? pack, Spot spot)
    {
        if (pack is null)
            return;
        int saved = canvas.Save();
        canvas.Translate(spot.X, spot.Y);
        canvas.RotateDegrees(spot.Turn);
        new PackDrawing(pack, IsLarge).DrawAt(canvas, -spot.Width / 2, -spot.Width * PackDrawing.Height / PackDrawing.Width / 2, spot.Width);
        canvas.RestoreToCount(saved);
    }

    private void Draw(SKCanvas canvas, Heap? money, int place)
    {
        (float x, float foot, float width) = IsLarge ? (_money[place], Foot, HeapWidth) : (_smallMoney[place], SmallFoot, SmallHeapWidth);
        money?.DrawAt(canvas, x - width / 2, foot - width * Heap.Foot / Heap.Width, width);
    }

    private readonly record struct Spot(float X, float Y, float Width, float Turn);
}

/*
 * Builds a shop picture from tables that give, for each size, the places and measures of the
 * pieces. Draw lays down the light if wanted, then picks the table and the drawing method for the
 * good. Each takes the row for the size and draws its pieces in order, so later ones cover earlier
 * ones. It saves and restores the canvas around each piece, which lets the drawing methods move
 * and scale it without undoing that.
 */
using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Goods;

/// <summary>The picture of a good in the shop: the larger the quantity, the higher the heap.</summary>
/// <param name="Good">Any good except dust, which isn't sold.</param>
/// <param name="Size">From 1 to 6, for card slots to 4. Larger numbers give the largest heap.</param>
/// <param name="OnLight">Whether the heap stands in a pool of light.</param>
public sealed record Heap(Good Good, int Size, bool OnLight = false) : Artwork
{
    /// <summary>The width of the picture, and the height at which the pieces stand in it.</summary>
    public const float Width = 168, Foot = 148;

    /// <summary>
    /// Units by which a diamond or bottle stands lower than the one before it, so that it looks
    /// nearer. The sixth diamond stands at 148 + 5 × 2.4 = 160.
    /// </summary>
    private const float Nearer = 2.4f;
    /// <summary>
    /// The foot of a stack is the middle of its lowest coin's top face; the rim reaches 22 lower.
    /// NearestCoin holds the fourth and fifth stacks at 144 instead of 145 and 148, so their rims
    /// end at 166, inside the box of 168.
    /// </summary>
    private const float CoinFoot = 136, CoinNearer = 3, NearestCoin = 144, CoinHeight = 11;

    /// <summary>For each size the places of the stacks and their numbers of coins.</summary>
    private static readonly (float X, int Count)[][] _coins =
    [
        [(84, 2)],
        [(84, 5)],
        [(52, 3), (116, 6)],
        [(84, 9), (46, 5), (122, 3)],
        [(84, 10), (30, 6), (138, 7), (62, 3)],
        [(60, 11), (112, 12), (24, 7), (146, 8), (86, 5)],
    ];

    /// <summary>For each size the places of the stones and their heights.</summary>
    private static readonly (float X, float Height)[][] _diamonds =
    [
        [(84, 92)],
        [(60, 82), (118, 62)],
        [(84, 92), (36, 62), (132, 62)],
        [(56, 88), (112, 88), (84, 60), (142, 50)],
        [(84, 116), (36, 84), (132, 84), (62, 54), (108, 54)],
        [(84, 132), (38, 98), (130, 98), (20, 58), (148, 58), (84, 64)],
    ];

    /// <summary>
    /// For each size the places of the bottles and their heights. At 148 the first one fills the
    /// picture from Foot up to 0.
    /// </summary>
    private static readonly (float X, float Height)[][] _bottles =
    [
        [(84, 104)],
        [(60, 112), (110, 92)],
        [(84, 132), (42, 104), (126, 104)],
        [(62, 136), (108, 136), (26, 104), (144, 104)],
        [(84, 148), (44, 128), (124, 128), (16, 96), (152, 96)],
        [(60, 148), (108, 148), (24, 124), (144, 124), (84, 104)],
    ];

    /// <summary>For each size the places of the slots, their widths, and by how many degrees they lean.</summary>
    private static readonly (float X, float Width, float Turn)[][] _slots =
    [
        [(84, 78, 0)],
        [(62, 76, -7), (106, 76, 7)],
        [(46, 72, -12), (122, 72, 12), (84, 78, 0)],
        [(36, 66, -18), (132, 66, 18), (64, 74, -6), (104, 74, 6)],
    ];

    private static readonly SKRect _pool = new(-18, 127, 186, 169);
    private static readonly SKShader _poolLight = Shade.Round(_pool, new(0.5f, 0.5f), 0.5f, (0, Sketch.White(0.26f)), (1, Sketch.White(0)));
    /// <summary>
    /// Laid out around 0, like the coin paths below, so the canvas must first be moved to the
    /// middle of the stack. One shader then serves stacks at any place.
    /// </summary>
    private static readonly SKShader _coinEdge = Shade.Across(new SKRect(-34, 0, 34, 1), new(0, 0), new(1, 0),
        (0, Color.Rgb(0xB98A3C)), (0.22f, Color.Rgb(0xFFF3D6)), (0.5f, Color.Rgb(0xF3D9A2)), (1, Color.Rgb(0x8A6222)));
    private static readonly SKShader _coinFace = Shade.Across(new SKRect(-34, -12, 34, 12), new(0, 0), new(1, 1),
        (0, Color.Rgb(0xFFFBEF)), (0.55f, Color.Rgb(0xF3D9A2)), (1, Color.Rgb(0xD9B36A)));

    /// <summary>
    /// The rim is the lower arc of the side alone, so its stroke marks the line between coins
    /// without outlining the sides.
    /// </summary>
    private static readonly SKPath _coinSide = Sketch.Path("M-34 0V10A34 12 0 0 0 34 10V0Z"), _coinRim = Sketch.Path("M-34 10A34 12 0 0 0 34 10");

    public override SKSize Box => new(Width, Width);

    public override float Overhang => 24;

    public override void Draw(SKCanvas canvas)
    {
        if (OnLight)
            canvas.Fill(_pool, _poolLight);
        switch (Good)
        {
            case Good.Coins:
                Each(canvas, _coins, (stack, i) => DrawStack(canvas, stack.X, Math.Min(NearestCoin, CoinFoot + CoinNearer * i), stack.Count));
                break;
            case Good.Diamonds:
                Each(canvas, _diamonds, (stone, i) => DrawDiamond(canvas, stone.X, Foot + Nearer * i, stone.Height));
                break;
            case Good.Adrenaline:
                Each(canvas, _bottles, (bottle, i) => DrawBottle(canvas, bottle.X, Foot + Nearer * i, bottle.Height));
                break;
            default:
                Each(canvas, _slots, (slot, _) => DrawSlot(canvas, slot.X, slot.Width, slot.Turn));
                break;
        }
    }

    private void Each<T>(SKCanvas canvas, T[][] heaps, Action<T, int> draw)
    {
        // Sizes outside the table get its first or last row: with four rows a size of 6 gives
        // index 3, and 0 gives index 0.
        T[] heap = heaps[Math.Clamp(Size, 1, heaps.Length) - 1];
        for (int i = 0; i < heap.Length; i++)
        {
            int saved = canvas.Save();
            draw(heap[i], i);
            canvas.RestoreToCount(saved);
        }
    }

    private static void DrawStack(SKCanvas canvas, float x, float lowest, int count)
    {
        canvas.DrawOval(x + 5, lowest + 13, 41, 15, Brush.Fill(Sketch.Ink(0.35f)));
        canvas.Translate(x, lowest);
        for (int i = 0; i < count; i++)
        {
            canvas.Fill(_coinSide, _coinEdge);
            canvas.DrawPath(_coinRim, Brush.Stroke(Color.Rgb(0x6B4A12).Fade(0.55f), 1.6f));
            // Not after the last coin, so the origin stays on the top face that is drawn next.
            // Twelve coins rise by 11 × 11 = 121.
            if (i < count - 1)
                canvas.Translate(0, -CoinHeight);
        }
        canvas.DrawOval(0, 0, 34, 12, Brush.Fill(_coinFace));
        canvas.DrawOval(0, 0, 25.16f, 8.88f, Brush.Stroke(Color.Rgb(0x9A7430).Fade(0.75f), 1.8f));
        // Flattens the sign to about 27 × 12 units to suit the oval face; the shift that follows
        // puts its centre on the origin.
        canvas.Scale(0.155f, 0.058f);
        canvas.Translate(-256, -100);
        canvas.Fill(Coin.Sign, Coin.Engraving);
    }

    private static void DrawDiamond(SKCanvas canvas, float x, float foot, float height)
    {
        canvas.Translate(x - height / 2, foot - height);
        canvas.Scale(height / 100);
        canvas.Fill(Diamond.Outline, Sketch.Ink(0.5f));
        canvas.RoundLine(Diamond.Outline, Sketch.Ink(0.5f), 9);
        Diamond.Draw(canvas, overlap: 0.8f);
    }

    private static void DrawBottle(SKCanvas canvas, float x, float foot, float height)
    {
        float scale = height / 120;
        // The field is 60 wide and 120 high, so half the width is 30 × scale. A height of 104
        // gives a width of 52.
        canvas.Translate(x - 30 * scale, foot - height);
        canvas.Scale(scale);
        canvas.DrawOval(34, 119, 32, 6, Brush.Fill(Sketch.Ink(0.35f)));
        Bottle.DrawCap(canvas);
        Bottle.DrawBody(canvas);
        canvas.DrawPath(Bottle.Body, Brush.Stroke(Sketch.Ink(0.4f), 2));
        Bottle.DrawLabel(canvas);
        Bottle.DrawBolt(canvas);
    }

    private static void DrawSlot(SKCanvas canvas, float x, float width, float turn)
    {
        // The calls act on the shape from the last to the first: the middle of the slot's foot
        // goes to the origin, then the slot is scaled, turned and set down at (x, 152). So it
        // leans about its foot, and several fan out.
        canvas.Translate(x, 152);
        canvas.RotateDegrees(turn);
        canvas.Scale(width / 100);
        canvas.Translate(-50, -140);
        CardSlot.Draw(canvas, Brush.Stroke(Color.Rgb(0x8C9BB8), 4));
    }
}

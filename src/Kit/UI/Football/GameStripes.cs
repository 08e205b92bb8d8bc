using SkiaSharp;

namespace Zarn.UI.Football;

/// <summary>
/// Several games side by side: a stripe for each side, in the colours of its team. The stripes lean like the slash between two teams, and
/// between two games there is ink.
/// </summary>
/// <param name="Sides">The two teams of each game, in order.</param>
/// <param name="Size">The area that the stripes fill.</param>
internal sealed record GameStripes(IReadOnlyList<Kit> Sides, SKSize Size)
{
    /// <summary>How far something goes on below its neighbour, so that nothing shines through between them.</summary>
    public const float Overlap = 1;

    private const float WideSlash = 14, ThinSlash = 8, EmblemToStripe = 0.62f, SmallestEmblem = 28;
    private const int MostWithWideSlash = 5;

    /// <summary>The left edge of the first stripe, at half height. From 0 on, the stripes fill the corners.</summary>
    public float Start { get; init; }

    /// <summary>The width of the ink between two games.</summary>
    public float Slash { get; init; } = Sides.Count / 2 > MostWithWideSlash ? ThinSlash : WideSlash;

    /// <summary>How much further to the right a stripe is at the top than at half height.</summary>
    public float Lean => GameBandDrawing.Lean * Size.Height / 2;

    private float Width => (Size.Width - Start - Slash * (Sides.Count / 2 - 1)) / Sides.Count;

    /// <summary>The home side of each game first, as in a band.</summary>
    public static GameStripes Of(IEnumerable<(TeamLook Home, TeamLook Away)> games, SKSize size) =>
        new([.. games.SelectMany(static game => (Kit[])[new Kit(game.Home), new Kit(game.Away, OnTheRoad: true)])], size);

    /// <summary>The guests of each game first, as in the game centre.</summary>
    public static GameStripes OfGuests(IEnumerable<(TeamLook Home, TeamLook Away)> games, SKSize size) =>
        new([.. games.SelectMany(static game => (Kit[])[new Kit(game.Away, OnTheRoad: true), new Kit(game.Home)])], size);

    public bool Equals(GameStripes? other) => other is not null && (Size, Start, Slash) == (other.Size, other.Start, other.Slash) && Sides.SequenceEqual(other.Sides);

    public override int GetHashCode() => Sides.Aggregate(Size.GetHashCode(), HashCode.Combine);

    /// <summary>The area between two edges, which are measured at half height.</summary>
    public SKPath Between(float left, float right) =>
        Sketch.Polygon(new(left + Lean, 0), new(right + Lean, 0), new(right - Lean, Size.Height), new(left - Lean, Size.Height));

    /// <summary>Draws some of the stripes.</summary>
    /// <param name="canvas">The canvas to draw on.</param>
    /// <param name="from">The first side.</param>
    /// <param name="to">The side after the last one.</param>
    /// <param name="fill">Fills a stripe in the colours of its side.</param>
    public void Draw(SKCanvas canvas, int from, int to, Action<SKPath, Kit> fill)
    {
        for (int side = from; side < to; side++)
        {
            bool isFirstOfGame = side % 2 == 0;
            using SKPath stripe = Between(side == 0 && Start == 0 ? -Lean : LeftOf(side), isFirstOfGame ? RightOf(side) + Overlap : RightOf(side));
            fill(stripe, Sides[side]);
        }
    }

    /// <summary>Draws the emblems on some of the stripes. They are left out where the stripes are too narrow.</summary>
    public void DrawEmblems(SKCanvas canvas, int from, int to, float largest)
    {
        float size = Math.Min(EmblemToStripe * Width, largest);
        if (size < SmallestEmblem)
            return;
        for (int side = from; side < to; side++)
            canvas.Emblem(Sides[side].Team.Emblem, LeftOf(side) + Width / 2, Size.Height / 2, size, Sides[side].Text);
    }

    private float LeftOf(int side) => Start + side * Width + side / 2 * Slash;

    private float RightOf(int side) => side == Sides.Count - 1 ? Size.Width + Lean : LeftOf(side) + Width;
}

/// <summary>The stripes of several games as a band, under the same light as the band of one game.</summary>
internal sealed record StripesDrawing(GameStripes Stripes, float LargestEmblem) : Artwork
{
    public override SKSize Box => Stripes.Size;

    public override void Draw(SKCanvas canvas)
    {
        (float width, float height) = (Box.Width, Box.Height);
        using SKPath ground = Stripes.Between(Stripes.Start == 0 ? -Stripes.Lean : Stripes.Start - Stripes.Slash, width + Stripes.Lean);
        using SKShader light = Shade.Down(0, height, (0, Sketch.White(0.14f)), (1, Sketch.White(0)));
        canvas.Fill(ground, Palette.Ink);
        Stripes.Draw(canvas, 0, Stripes.Sides.Count, (stripe, kit) => canvas.Fill(stripe, kit.Jersey));
        canvas.Fill(new SKRect(0, 0, width, height), light);
        Stripes.DrawEmblems(canvas, 0, Stripes.Sides.Count, LargestEmblem);
    }
}

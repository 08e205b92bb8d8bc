using SkiaSharp;
using Zarn.UI.Football;
using Zarn.UI.Stadium;

namespace Zarn.UI.Posters;

/// <summary>A picture for the community's feed or a popup: something in front of the lit stadium.</summary>
public abstract record Poster : Artwork
{
    private static readonly Bowl _bowl = new(4, 75, 620, 470, 52, 1, 8);

    /// <summary>The size of the lower part of a feed card.</summary>
    public static SKSize Size => new(1000, 560);

    public override SKSize Box => Size;

    /// <summary>The floodlight on the left; the right one is its mirror image.</summary>
    private protected static Floodlight Light { get; } = Floodlight.Mast(new(56, 40), -34, columns: 4) with { BeamLength = 760 };

    public override void Draw(SKCanvas canvas)
    {
        Night.Blue(Box, 330, 720).Draw(canvas);
        _bowl.Draw(canvas, Box.Width / 2, lit: 1);
    }

    /// <summary>Draws something in front of the stadium, turned around its middle.</summary>
    private protected static void Put(SKCanvas canvas, Artwork artwork, SKPoint middle, float width, float degrees)
    {
        int saved = canvas.Save();
        canvas.Translate(middle);
        canvas.RotateDegrees(degrees);
        artwork.DrawAt(canvas, -width / 2, -width / 2 * artwork.Box.Height / artwork.Box.Width, width);
        canvas.RestoreToCount(saved);
    }
}

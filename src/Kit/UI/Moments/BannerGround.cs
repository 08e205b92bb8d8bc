using SkiaSharp;
using Zarn.UI.Football;
using Zarn.UI.Stadium;

namespace Zarn.UI.Moments;

/// <summary>The ground of a banner: a colour under the floodlights, cut off on the right like the slash between two teams.</summary>
/// <param name="Color">The colour.</param>
/// <param name="Size">The banner's size.</param>
/// <param name="IsCut">Whether the right end leans. If not, the ground reaches from edge to edge.</param>
internal sealed record BannerGround(Color Color, SKSize Size, bool IsCut = true) : Artwork
{
    /// <summary>How far the upper right corner reaches beyond the lower one, as a share of the height.</summary>
    public const float Lean = 0.28f;

    private const float LeastLit = 100;

    private static readonly Floodlight _beam = new(default, 64) { BeamLength = 1000, BeamStart = 50, BeamEnd = 190, Strength = 0.3f };

    public override SKSize Box => Size;

    public override void Draw(SKCanvas canvas)
    {
        using SKPath shape = Sketch.Polygon(new(0, 0), new(Size.Width, 0), new(Size.Width - (IsCut ? Lean * Size.Height : 0), Size.Height), new(0, Size.Height));
        canvas.Fill(shape, Color);
        // Small texts are easier to read without the light.
        if (Size.Height < LeastLit)
            return;
        using SKShader light = Shade.Down(0, Size.Height, (0, Sketch.White(0.14f)), (1, Sketch.White(0)));
        canvas.Fill(shape, light);
        if (!IsCut)
            (_beam with { At = new(Size.Width - 20, -20) }).DrawBeam(canvas);
    }
}

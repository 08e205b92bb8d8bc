using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Moments;

/// <summary>One side of a slash that goes through the whole window, with the slash.</summary>
internal sealed class SplashGround : Element
{
    private const float TopAt = 809 - 540, FootAt = 271 - 540, HalfSlash = 14;

    private readonly Color _far, _near;
    private readonly bool _isLeft, _isMirrored;

    /// <param name="far">Colour at the top.</param>
    /// <param name="near">Colour in the middle, from where it gets darker again.</param>
    /// <param name="isLeft">Whether it lies left of the slash.</param>
    /// <param name="isMirrored">Whether the slash leans to the left.</param>
    public SplashGround(Color far, Color near, bool isLeft, bool isMirrored)
    {
        (_far, _near, _isLeft, _isMirrored) = (far, near, isLeft, isMirrored);
        Place = Place.Fill();
    }

    protected override void Draw(SKCanvas canvas)
    {
        float edge = _isLeft ? 0 : Width, gap = _isLeft ? -HalfSlash : HalfSlash, lean = _isMirrored ? -1 : 1;
        float top = Width / 2 + lean * TopAt, foot = Width / 2 + lean * FootAt;
        using SKPath slash = Sketch.Polygon(new(top - HalfSlash, 0), new(top + HalfSlash, 0), new(foot + HalfSlash, Height), new(foot - HalfSlash, Height));
        using SKPath shape = Sketch.Polygon(new(edge, 0), new(top + gap, 0), new(foot + gap, Height), new(edge, Height));
        using SKShader ground = Shade.Down(0, Height, (0, _far), (0.55f, _near), (1, _near.Mix(Palette.Ink, 0.4f)));
        canvas.Fill(slash, Palette.Ink);
        canvas.Fill(shape, ground);
    }
}

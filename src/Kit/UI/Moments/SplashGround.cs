using SkiaSharp;
using Zarn.Engine;
using Zarn.Engine.Drawing;
using Zarn.UI.Football;

namespace Zarn.UI.Moments;

/// <summary>One side of a slash that goes through the whole window.</summary>
internal sealed class SplashGround : Element
{
    private const float TopAt = 809 - 540, FootAt = 271 - 540, HalfSlash = 14;

    private readonly Color _color;
    private readonly bool _isLeft, _isMirrored;

    /// <param name="color">Of the side.</param>
    /// <param name="isLeft">Whether it lies left of the slash.</param>
    /// <param name="isMirrored">Whether the slash leans to the left.</param>
    public SplashGround(Color color, bool isLeft, bool isMirrored)
    {
        (_color, _isLeft, _isMirrored) = (color, isLeft, isMirrored);
        Place = Place.Fill();
    }

    protected override void Draw(SKCanvas canvas)
    {
        float edge = _isLeft ? 0 : Width, gap = _isLeft ? -HalfSlash : HalfSlash, lean = _isMirrored ? -1 : 1;
        using SKPath shape = Sketch.Polygon(new(edge, 0), new(Width / 2 + lean * TopAt + gap, 0), new(Width / 2 + lean * FootAt + gap, Height), new(edge, Height));
        using SKShader dusk = Shade.Down(0, Height, (0, Sketch.Ink(0.45f)), (0.3f, Sketch.Ink(0.1f)), (0.6f, Sketch.White(0.04f)), (1, Sketch.Ink(0.3f)));
        canvas.Fill(shape, _color);
        canvas.Fill(shape, dusk);
    }
}

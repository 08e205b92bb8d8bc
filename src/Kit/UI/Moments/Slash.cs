using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Moments;

/// <summary>A slash that divides the whole window.</summary>
/// <param name="IsMirrored">Whether it leans to the left.</param>
internal readonly record struct Slash(bool IsMirrored)
{
    private const float TopAt = 809 - 540, FootAt = 271 - 540, HalfWidth = 14;

    /// <summary>The shape of the slash.</summary>
    public SKPath GetLine(Element window)
    {
        (float top, float foot) = GetEnds(window);
        return Sketch.Polygon(new(top - HalfWidth, 0), new(top + HalfWidth, 0), new(foot + HalfWidth, window.Height), new(foot - HalfWidth, window.Height));
    }

    /// <summary>The area on one side of the slash, with or without the slash itself.</summary>
    public SKPath GetHalf(Element window, bool isLeft, bool withSlash = false)
    {
        (float top, float foot) = GetEnds(window);
        float edge = isLeft ? 0 : window.Width, gap = isLeft == withSlash ? HalfWidth : -HalfWidth;
        return Sketch.Polygon(new(edge, 0), new(top + gap, 0), new(foot + gap, window.Height), new(edge, window.Height));
    }

    private (float Top, float Foot) GetEnds(Element window)
    {
        float lean = IsMirrored ? -1 : 1;
        return (window.Width / 2 + lean * TopAt, window.Width / 2 + lean * FootAt);
    }
}

using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Stadium;

/// <summary>A light as large as the window. It fades in without a layer, which would take longer to draw than the rest of the picture.</summary>
internal sealed class StadiumLight : Art
{
    protected override bool DrawThrough(SKCanvas canvas, SKPaint veil)
    {
        Draw(canvas, isSoft: false, veil);
        return true;
    }
}

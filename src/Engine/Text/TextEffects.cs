using SkiaSharp;
using Zarn.Engine.Drawing;

namespace Zarn.Engine.Text;

/// <summary>Shadow and glow behind the letters. A glow is a shadow without an offset.</summary>
public sealed record TextEffects
{
    private SKMaskFilter? _blur;

    public float OutlineWidth { get; init; }

    public ColorSetting OutlineColor { get; init; }

    public SKPoint ShadowOffset { get; init; }

    public float ShadowBlur { get; init; }

    public ColorSetting ShadowColor { get; init; }

    // Skia expects the standard deviation, which is half of the usual measure.
    internal SKMaskFilter? Blur =>
        ShadowBlur > 0 ? _blur ??= SKMaskFilter.CreateBlur(SKBlurStyle.Normal, ShadowBlur / 2) : null;
}

using SkiaSharp;
using Zarn.Engine.Drawing;

namespace Zarn.Engine.Text;

/// <summary>What is drawn behind the letters. A shadow without offset is a glow.</summary>
public sealed record TextEffects
{
    private SKMaskFilter? _blur;

    public float OutlineWidth { get; init; }

    public ColorSetting OutlineColor { get; init; }

    public SKPoint ShadowOffset { get; init; }

    public float ShadowBlur { get; init; }

    public ColorSetting ShadowColor { get; init; }

    // The usual measure of a blur is twice the deviation that Skia asks for.
    internal SKMaskFilter? Blur =>
        ShadowBlur > 0 ? _blur ??= SKMaskFilter.CreateBlur(SKBlurStyle.Normal, ShadowBlur / 2) : null;
}

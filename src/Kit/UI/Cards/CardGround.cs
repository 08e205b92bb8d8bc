using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Cards;

/// <summary>The layer behind the athlete, the same on all cards of a kind: the frame, and the light in the window.</summary>
internal sealed record CardGround(CardKind Kind) : CardLayer
{
    public override void Draw(SKCanvas canvas)
    {
        CardMaterial material = CardMaterial.Of(Kind);
        material.DrawFrame(canvas);
        using SKPaint opening = new() { IsAntialias = true, BlendMode = SKBlendMode.Clear };
        canvas.DrawPath(material.Window, opening);
        canvas.Clipped(material.Window, () => material.DrawLights(canvas));
    }
}

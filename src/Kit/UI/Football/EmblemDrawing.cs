using Material.Icons;
using SkiaSharp;

namespace Zarn.UI.Football;

/// <summary>A team's emblem alone. Its visible part fills the drawing.</summary>
public sealed record EmblemDrawing(MaterialIconKind Emblem, Color Color) : Artwork
{
    private const float Size = 100;

    public override SKSize Box => new(Size, Size);

    public override void Draw(SKCanvas canvas) => canvas.Emblem(Emblem, Size / 2, Size / 2, Size, Color);
}

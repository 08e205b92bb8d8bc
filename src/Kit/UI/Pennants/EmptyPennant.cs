/*
 * Strokes the outline of a pennant with a plus icon on it.
 */
using Material.Icons;
using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Pennants;

/// <summary>The outline of a pennant, for players without a club.</summary>
public sealed class EmptyPennant : Element
{
    private const float PlusAt = 52, PlusSize = 56, LineWidth = 4;

    private static readonly SKPath _outline = Sketch.Path("M8 2Q2 2 2 8V134Q2 140 8 140L164 118Q168 117 166 113L146 75Q144 71 146 67L166 29Q168 25 164 24ZM20 3V139");

    public EmptyPennant()
    {
        // The path keeps between 2 and 168 across and 2 and 140 down, so half the stroke, 2, still
        // fits inside 170 by 142.
        Place = Place.At(0, 0, 170, 142);
        Children = [new Icon(MaterialIconKind.Plus, Palette.TextDiamond4) { Place = Place.Left(PlusAt, PlusSize, PlusSize) }];
    }

    protected override void Draw(SKCanvas canvas) => canvas.DrawPath(_outline, Brush.Stroke(Palette.Default_5, LineWidth));
}

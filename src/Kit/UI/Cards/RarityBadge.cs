using SkiaSharp;

namespace Zarn.UI.Cards;

/// <summary>The outline of a kind of card, filled with its colour and its marks. Heights are 36, 56 and 72.</summary>
public sealed class RarityBadge : Element
{
    private const float MarkWidth = 70, MarkTop = 330, MarkHeight = 260, MarkGap = 50, LineWidth = 24;

    private readonly CardMaterial _material;

    /// <summary>The width follows from the height.</summary>
    public RarityBadge(CardKind kind, float height)
    {
        _material = CardMaterial.Of(kind);
        Place = Place.At(0, 0, height * CardMaterial.Width / CardMaterial.Height, height);
    }

    /// <summary>False draws only the outline, for a rule that isn't met or a kind of which there is no card.</summary>
    public bool IsFilled { get; set => Redraw(ref field, value); } = true;

    protected override void Draw(SKCanvas canvas)
    {
        canvas.Scale(Height / CardMaterial.Height);
        if (IsFilled)
            canvas.DrawPath(_material.Outline, Brush.Fill(_material.Ribbon ?? Palette.Default_4.GetColor()));
        else
            canvas.DrawPath(_material.Outline, Brush.Stroke(Palette.Default_5, LineWidth));
        Ribbon.DrawMarks(canvas, _material.Marks, CardMaterial.Width / 2, MarkTop, MarkWidth, MarkHeight, MarkGap, IsFilled ? Palette.Ink : Palette.Default_5);
    }
}

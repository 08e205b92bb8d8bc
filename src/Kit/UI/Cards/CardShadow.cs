/*
 * Draws the card's outline dark and blurred, a little lower than the card itself.
 */
using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Cards;

/// <summary>The shadow of a card on the scene behind it.</summary>
internal sealed record CardShadow(CardKind Kind) : Artwork
{
    private const float Below = 24, Softness = 26;

    private static readonly SKMaskFilter _blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, Softness);

    public override SKSize Box => new(CardMaterial.Width, CardMaterial.Height);

    /// <summary>
    /// 24 + 3 * 26 = 102, because a Gaussian blur has all but faded after three sigmas.
    /// </summary>
    public override float Overhang => Below + 3 * Softness;

    public override void Draw(SKCanvas canvas)
    {
        canvas.Translate(0, Below);
        SKPaint shadow = Brush.Fill(Sketch.Ink(0.55f));
        shadow.MaskFilter = _blur;
        canvas.DrawPath(CardMaterial.Of(Kind).Outline, shadow);
        // The paint comes from Brush, so the blur must not stay on it.
        shadow.MaskFilter = null;
    }
}

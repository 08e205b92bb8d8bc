/*
 * Draws what lies between the athlete and the print on a card's front: a dark ramp on all kinds
 * but Common, then the ribbon if the material has one. It knows only kind and size, which also
 * make two layers equal, so nothing that depends on a single face may be drawn here.
 */
using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Cards;

/// <summary>The layer above the athlete, the same on all cards of a kind: the dark ground of the names, and the ribbon.</summary>
internal sealed record CardFoot(CardKind Kind, CardSize Size) : CardLayer
{
    private const float RibbonHeight = 106;

    public override void Draw(SKCanvas canvas)
    {
        CardMaterial material = CardMaterial.Of(Kind);
        if (Kind != CardKind.Common)
        {
            using SKShader dark = Shade.Down(560, 650, (0, Sketch.Ink(0)), (1, Sketch.Ink(0.97f)));
            // Clipping to the window keeps the ink off the frame around it.
            canvas.Clipped(material.Window, () => canvas.Fill(new SKRect(0, 540, CardMaterial.Width, CardMaterial.Height), dark));
        }
        if (material.Ribbon is { } ribbon)
            DrawRibbon(canvas, material, ribbon);
    }

    private void DrawRibbon(SKCanvas canvas, CardMaterial material, Color color)
    {
        // The small ribbon starts 6 lower but ends at the same foot, so it is 100 high instead of
        // 106.
        float top = material.RibbonTop, foot = top + RibbonHeight;
        switch (Size)
        {
            case CardSize.Small:
                Ribbon.Draw(canvas, color, top + 6, foot, 134);
                break;
            case CardSize.Medium:
                Ribbon.Draw(canvas, color, top, foot, 128);
                Ribbon.DrawMarks(canvas, material.Marks, 52, top + 74, 10, 18, gap: 8);
                break;
            default:
                Ribbon.Draw(canvas, color, top, foot, 136);
                break;
        }
    }
}

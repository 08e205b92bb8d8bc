/*
 * Draws a rounded button whose label grows and so pushes the chevron to the right edge; what a
 * press does is left to the code that creates it.
 */
using System.Numerics;
using Material.Icons;
using SkiaSharp;

namespace Zarn.Shop.Details;

/// <summary>The button that opens all odds of a pack.</summary>
internal sealed class AllOddsButton : ButtonBase
{
    private const float ButtonHeight = 112, Side = 32;

    public AllOddsButton()
    {
        Height = ButtonHeight;
        Children =
        [
            new Row
            {
                Place = Place.Fill(Side, 0, Side, 0),
                Children = [new LocalizedText(Texts.Odds_All, TextStyle.Lead) { Grow = 1 }, new Icon(MaterialIconKind.ChevronRight, Palette.TextDiamond4)],
            },
        ];
    }

    /// <summary>
    /// Takes the whole width on offer and the same fixed height as the constructor sets, so the
    /// length of the label has no influence on the size.
    /// </summary>
    protected override Vector2 MeasureContent(float width) => new(width, ButtonHeight);

    protected override void DrawGround(SKCanvas canvas) => canvas.DrawRoundRect(0, 0, Width, Height, Panel.Radius, Panel.Radius, Brush.Fill(Palette.Default_2));
}

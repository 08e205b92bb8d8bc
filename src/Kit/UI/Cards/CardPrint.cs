using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Cards;

/// <summary>One side of a card, with texts in the language that was active when it was made.</summary>
internal abstract record CardPrint(CardFace Face) : CardLayer
{
    protected const float Middle = CardMaterial.Width / 2;

    /// <summary>The colours of last names and numbers, of first names and captions, and of side notes.</summary>
    protected static readonly Color LoudText = Palette.Chalk, QuietText = Color.Rgb(0xCAD3E5), FaintText = Color.Rgb(0xA3B0CA);

    protected CardMaterial Material => CardMaterial.Of(Face.Kind);

    /// <summary>The bonus of the ability, such as "+40%".</summary>
    protected string Bonus { get; } = $"+{NumberLocalizationHelper.FormatPercent(Face.Bonus)}";

    protected static TextStyle Bebas(float size) => new(FontFamily.BebasNeue, 700, size);

    protected static TextStyle Inter(float size, int weight = 500) => new(FontFamily.Inter, weight, size);

    /// <summary>Draws the ability's icon and bonus in the middle of the card.</summary>
    protected void DrawAbility(SKCanvas canvas, float baseline, float size, float iconSize, float iconTop, float gap, Color color)
    {
        TextStyle style = Bebas(size);
        float width = iconSize + gap + Sketch.WidthOf(Bonus, style), left = Middle - width / 2;
        canvas.Icon(IconShapes.Of(Face.AbilityIcon), left, baseline - iconTop, iconSize, color);
        canvas.Text(Bonus, style, left + iconSize + gap, baseline, color, Align.Start);
    }
}

/*
 * Gives the shapes, places and colours of a common card, and paints its board, its backdrop and
 * its back. DrawMaterial covers the window too, and CardGround clears it afterwards. DrawLights
 * keeps its empty base version, so the window gets no light.
 */
using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Cards;

/// <summary>Matte cardboard without any light, printed with the team's emblem.</summary>
internal sealed class CommonMaterial : CardMaterial
{
    private static readonly Color _board = Color.Rgb(0x3A455B);

    public override SKPath Outline { get; } = Sketch.Path("M24 0H576Q600 0 600 24V816Q600 840 576 840H24Q0 840 0 816V24Q0 0 24 0Z");

    public override SKPath Window { get; } = Sketch.Path("M36 28H564Q572 28 572 36V604H28V36Q28 28 36 28Z");

    public override AthleteLight Light { get; } = new(0.4f, 0, Color.White);

    public override float AthleteTop => 56;

    public override float AthleteScale => 0.92f;

    /// <summary>
    /// CardGleam multiplies by this: at full strength the window gets 0.3 / 3 = 0.1, and the frame
    /// a further 0.2.
    /// </summary>
    public override float Gloss => 0.3f;

    public override int Marks => 1;

    public override Color? Ribbon { get; } = Color.Rgb(0xB3BED0);

    public override float RibbonTop => 486;

    public override float AbilityBaseline => 799;

    public override SKPoint Lock => new(526, 74);

    public override Color AbilityColor { get; } = Color.Rgb(0xD5DCE8);

    protected override Color Slab { get; } = Color.Rgb(0x1A2132);

    /// <summary>The backdrop is the same for both of a team's kits.</summary>
    public override void DrawBackdrop(SKCanvas canvas, Kit kit)
    {
        // Ink takes 72 percent, which leaves about 17 for the home colour and 11 for the away
        // colour.
        canvas.Fill(Backing, kit.Team.Away.Mix(kit.Team.Home, 0.6f).Mix(Palette.Ink, 0.72f));
        canvas.Clipped(Backing, () => canvas.Emblem(kit.Team.Emblem, Width / 2, 240, 600, Sketch.White(0.09f)));
    }

    /// <summary>
    /// Unlike the base version this fills no ground, so what is already on the canvas stays visible
    /// around the emblem.
    /// </summary>
    public override void DrawBackScene(SKCanvas canvas, Kit kit) =>
        canvas.Emblem(kit.Team.Emblem, Width / 2, 350, 520, Sketch.White(0.08f));

    protected override void DrawMaterial(SKCanvas canvas) => canvas.Fill(Outline, _board);
}

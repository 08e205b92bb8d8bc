/*
 * Describes a card that is one plain colour inside a thin rim, on the front and on the back. Both
 * scenes ignore the kit, so a free agent's card shows no team colours or emblem.
 */
using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Cards;

/// <summary>No frame and no light, because nobody owns a free agent.</summary>
internal sealed class FreeAgentMaterial : CardMaterial
{
    public static readonly Color Ground = Color.Rgb(0x1B2539);

    private static readonly Color _hairline = Color.Rgb(0x44536F);

    public override SKPath Outline { get; } = Sketch.Path("M24 0H576Q600 0 600 24V816Q600 840 576 840H24Q0 840 0 816V24Q0 0 24 0Z");

    /// <summary>
    /// The outline moved in by 4 units, with corners of 20 instead of 24, so that the rim left by
    /// DrawMaterial is equally wide all around.
    /// </summary>
    public override SKPath Window { get; } = Sketch.Path("M24 4H576Q596 4 596 24V816Q596 836 576 836H24Q4 836 4 816V24Q4 4 24 4Z");

    public override AthleteLight Light { get; } = new(0.5f, 0, Color.White);

    public override float AthleteTop => 62;

    public override float AthleteScale => 0.9f;

    public override float Gloss => 0.12f;

    public override int Marks => 0;

    /// <summary>
    /// Without a ribbon, AbilityColor falls back to Palette.Chalk.
    /// </summary>
    public override Color? Ribbon => null;

    public override float AbilityBaseline => 799;

    public override SKPoint Lock => new(536, 64);

    protected override Color Slab { get; } = Color.Rgb(0x0D1322);

    public override void DrawBackdrop(SKCanvas canvas, Kit kit) => canvas.Fill(Backing, Ground);

    public override void DrawBackScene(SKCanvas canvas, Kit kit) => canvas.Fill(Window, Ground);

    protected override void DrawMaterial(SKCanvas canvas) => canvas.Fill(Outline, _hairline);
}

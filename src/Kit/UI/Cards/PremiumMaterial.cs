/*
 * Supplies the shapes, colours, placements and drawing steps that make a card look like blue
 * steel. The overridden draw methods each paint one layer: the team's home colour, a darkening
 * with a floodlight over it, and the steel with its bevel. RarityBadge also reads Outline, Ribbon
 * and Marks, so changing those alters the badge too.
 */
using SkiaSharp;
using Zarn.UI.Football;
using Zarn.UI.Stadium;

namespace Zarn.UI.Cards;

/// <summary>Bevelled steel with cut corners, under one floodlight.</summary>
internal sealed class PremiumMaterial : CardMaterial
{
    private static readonly SKPoint[] _outer = [new(72, 0), new(528, 0), new(600, 72), new(600, 768), new(528, 840), new(72, 840), new(0, 768), new(0, 72)];
    /// <summary>
    /// The outer edge set in by 22. The cut x + y = 72 moves to 72 + 22 × 1.414 = 103.1, so at y =
    /// 22 the corner has x = 81.1. Window repeats these points and Outline the outer ones; change
    /// them together.
    /// </summary>
    private static readonly SKPoint[] _inner = [new(81.1f, 22), new(518.9f, 22), new(578, 81.1f), new(578, 758.9f), new(518.9f, 818), new(81.1f, 818), new(22, 758.9f), new(22, 81.1f)];

    private static readonly SKShader _steel = Shade.Across(new SKRect(0, 0, Width, Height), new(0, 0), new(1, 1), (0, Color.Rgb(0xD7EEFF)), (0.18f, Color.Rgb(0x5FAEEB)),
        (0.38f, Color.Rgb(0x24568F)), (0.5f, Color.Rgb(0xBFE4FF)), (0.58f, Color.Rgb(0x3D83C4)), (1, Color.Rgb(0x1B3F6E)));

    private readonly Bevel _bevel = new(_outer, _inner, 0.448f, 0.448f);
    private readonly Floodlight _floodlight = new(new(86, 102), -38) { BeamLength = 830 };

    public override SKPath Outline { get; } = Sketch.Path("M72 0H528L600 72V768L528 840H72L0 768V72Z");

    public override SKPath Window { get; } = Sketch.Path("M81.1 22H518.9L578 81.1V758.9L518.9 818H81.1L22 758.9V81.1Z");

    public override AthleteLight Light { get; } = new(0.45f, 0.9f, Color.White);

    public override float AthleteTop => 66;

    public override float AthleteScale => 0.92f;

    public override int Marks => 2;

    public override Color? Ribbon { get; } = Color.Rgb(0x62BEFF);

    public override float AbilityBaseline => 793;

    public override SKPoint Lock => new(522, 98);

    protected override Color Slab { get; } = Color.Rgb(0x10294A);

    public override void DrawBackdrop(SKCanvas canvas, Kit kit) => canvas.Fill(Backing, kit.Team.Home);

    public override void DrawLights(SKCanvas canvas)
    {
        using SKShader night = Shade.Down(-20, Height + 20, (0, Sketch.Ink(0.5f)), (0.7f, Sketch.Ink(0.72f)), (1, Palette.Ink));
        // Darkens the backdrop before the floodlight is drawn, so that the beam isn't dimmed.
        canvas.Fill(Window, night);
        _floodlight.Draw(canvas);
    }

    protected override void DrawMaterial(SKCanvas canvas)
    {
        canvas.Fill(Outline, _steel);
        _bevel.Draw(canvas);
    }
}

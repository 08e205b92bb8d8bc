using SkiaSharp;
using Zarn.Engine.Drawing;
using Zarn.UI.Colors;
using Zarn.UI.Football;

namespace Zarn.UI.Cards;

/// <summary>A printed board with a white border, in daylight.</summary>
internal sealed class CommonMaterial : CardMaterial
{
    private static readonly Color _board = Color.Rgb(0xE3E8F0);

    public override SKPath Outline { get; } = Sketch.Path("M24 0H576Q600 0 600 24V816Q600 840 576 840H24Q0 840 0 816V24Q0 0 24 0Z");

    public override SKPath Window { get; } = Sketch.Path("M36 28H564Q572 28 572 36V604H28V36Q28 28 36 28Z");

    public override AthleteLight Light { get; } = new(0.28f, 0, Color.White);

    public override float AthleteTop => 56;

    public override float AthleteScale => 0.92f;

    public override float Gloss => 0.3f;

    public override int Marks => 1;

    public override Color? Ribbon { get; } = Color.Rgb(0xB3BED0);

    public override float RibbonTop => 486;

    public override float AbilityBaseline => 799;

    public override Color Loud => Palette.Ink;

    public override Color Quiet { get; } = Color.Rgb(0x46536D);

    protected override Color Slab { get; } = Color.Rgb(0x8E9AB0);

    public override Color AbilityColor(Kit kit) => Color.Rgb(0x2C3850);

    public override Color BackAbilityColor(Kit kit) => kit.Club.AwayText;

    /// <summary>The pale colour behind a deep jersey, and the deep one behind a pale jersey.</summary>
    public override void DrawBackdrop(SKCanvas canvas, Kit kit)
    {
        (Color home, Color away) = (kit.Club.Home, kit.Club.Away);
        using SKShader day = kit.OnTheRoad
            ? Shade.Down(0, Height, (0, home.Mix(Color.White, 0.25f)), (1, home))
            : Shade.Down(0, Height, (0, away.Mix(Color.White, 0.3f)), (1, away.Mix(home, 0.25f)));
        canvas.Fill(Backing, day);
    }

    public override void DrawBackScene(SKCanvas canvas, Kit kit) =>
        canvas.Emblem(kit.Club.Emblem, Width / 2, 350, 520, kit.Club.Home.Fade(0.1f));

    protected override void DrawMaterial(SKCanvas canvas) => canvas.Fill(Outline, _board);
}

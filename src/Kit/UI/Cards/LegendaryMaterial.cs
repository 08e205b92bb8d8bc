/*
 * Builds the legendary card from a golden frame and a lit night scene. DrawMaterial paints the
 * metal and its edges; CardGround then clears the window and calls DrawLights, clipped to it. The
 * back keeps the base scene, but its badge, texts and figures have places of their own.
 */
using SkiaSharp;
using Zarn.UI.Football;
using Zarn.UI.Stadium;

namespace Zarn.UI.Cards;

/// <summary>Golden goal posts under two crossing floodlights. The helmet rises above the crossbar.</summary>
internal sealed class LegendaryMaterial : CardMaterial
{
    private static readonly Color _gold = Color.Rgb(0xFFCB47);

    private static readonly SKShader _metal = Shade.Across(new SKRect(0, 0, Width, Height), new(0, 0), new(0.55f, 1), (0, Color.Rgb(0xFFF6CF)), (0.2f, _gold),
        (0.45f, Color.Rgb(0xB97A10)), (0.56f, Color.Rgb(0xFFE79A)), (0.75f, Color.Rgb(0xE0A325)), (1, Color.Rgb(0x8A5606)));

    /// <summary>
    /// The left edge and the top of the crossbar are lit, the right and the lower edge shaded, as
    /// if light came from the upper left.
    /// </summary>
    private readonly SKPath _lit = Sketch.Path("M0 812V8Q0 0 8 0H12V800ZM32 104H568V110H32Z");
    private readonly SKPath _shaded = Sketch.Path("M600 8V812H12V800H588V0H592Q600 0 600 8Z");
    private readonly Floodlight _left = new(new(122, 186), -40) { Strength = 0.55f }, _right = new(new(478, 186), 40) { Strength = 0.55f };

    /// <summary>
    /// Above 104 only the two posts, each 32 wide, belong to the card. The space between them is
    /// open, and the tab at the bottom reaches the full height of 840.
    /// </summary>
    public override SKPath Outline { get; } = Sketch.Path("M8 0H24Q32 0 32 8V104H568V8Q568 0 576 0H592Q600 0 600 8V796Q600 812 584 812H372V832Q372 840 364 840H236Q228 840 228 832V812H16Q0 812 0 796V8Q0 0 8 0Z");

    public override SKPath Window { get; } = Sketch.Path("M26 130H574V786H26Z");

    public override AthleteLight Light { get; } = new(0.42f, 1, Color.Rgb(0xFFF3C4));

    public override float AthleteTop => 8;

    public override float AthleteScale => 1;

    public override int Marks => 3;

    public override Color? Ribbon => _gold;

    public override float RibbonTop => 484;

    public override float BackRibbonTop => 484;

    public override float AbilityBaseline => 775;

    public override SKPoint Lock => new(528, 56);

    public override (float Y, float Radius) BackBadge => (118, 92);

    public override float BackLift => 14;

    /// <summary>
    /// Set apart from BackLift, which the figures would otherwise follow up to 14.
    /// </summary>
    public override float FiguresLift => 10;

    protected override Color Slab { get; } = Color.Rgb(0x5A3703);

    public override void DrawBackdrop(SKCanvas canvas, Kit kit) => canvas.Fill(Backing, kit.Team.Home);

    /// <summary>
    /// The night comes first, or it would darken the beams, and the lamps come last, so that no
    /// beam covers them. The stop at 0.225 lies halfway to 0.45: half of gold at 0.4 and half of
    /// ink at 0.3 make 0.2 + 0.15 = 0.35, of which ink is 0.15 / 0.35 = 3 / 7.
    /// </summary>
    public override void DrawLights(SKCanvas canvas)
    {
        // Here gold is mixed into ink, not just made fainter, hence the stop between the two.
        using SKShader night = Shade.Round(new SKPoint(300, 230), 560, (0, _gold.Fade(0.4f)), (0.225f, _gold.Mix(Palette.Ink, 3 / 7f).Fade(0.35f)),
            (0.45f, Sketch.Ink(0.3f)), (1, Palette.Ink));
        canvas.Fill(Window, night);
        _left.DrawBeam(canvas);
        _right.DrawBeam(canvas);
        _left.DrawLamps(canvas);
        _right.DrawLamps(canvas);
    }

    protected override void DrawMaterial(SKCanvas canvas)
    {
        canvas.Fill(Outline, _metal);
        canvas.Fill(_lit, Sketch.White(0.5f));
        canvas.Fill(_shaded, Sketch.Ink(0.25f));
    }
}

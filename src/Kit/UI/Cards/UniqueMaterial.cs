/*
 * Describes a card with a six-sided outline and four marks: its colours, its placements and how
 * its layers are painted. On the front, the backdrop's glow, the rays and the lamps share one
 * centre, _middle, so they must move together; the back has a bowl of lamps around a centre of its
 * own. The rays don't depend on the kit and are built once per instance, while the backdrop's
 * gradient takes the team's colours and is made anew for each drawing.
 */
using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Cards;

/// <summary>Cut glass in changing colours, pointed at the top and the bottom, with all lamps of the stadium lit.</summary>
internal sealed class UniqueMaterial : CardMaterial
{
    private const int Rays = 24, Rows = 4, LampsPerRow = 21;

    private static readonly SKPoint _middle = new(300, 300);
    private static readonly SKPoint[] _outer = [new(300, 0), new(600, 88), new(600, 752), new(300, 840), new(0, 752), new(0, 88)];
    /// <summary>
    /// The outer edge set in by 24. The slanted sides fall 88 over 300, so the tips move by 24 ×
    /// 1.042 = 25. Window is set in by only 20 and so reaches 4 units further out than this edge.
    /// </summary>
    private static readonly SKPoint[] _inner = [new(300, 25), new(576, 106), new(576, 734), new(300, 815), new(24, 734), new(24, 106)];

    private static readonly SKShader _glass = Shade.Across(new SKRect(0, 0, Width, Height), new(0, 0), new(1, 1), (0, Color.Rgb(0x7DF3FF)),
        (0.3f, Color.Rgb(0xB98CFF)), (0.52f, Color.Rgb(0xFF7AC8)), (0.74f, Color.Rgb(0xFFC27A)), (1, Color.Rgb(0x8CFFCB)));

    private readonly Bevel _bevel = new(_outer, _inner, 0.645f, 0.218f);
    private readonly SKPath _rays = MakeRays();

    public override SKPath Outline { get; } = Sketch.Path("M300 0L600 88V752L300 840L0 752V88Z");

    public override SKPath Window { get; } = Sketch.Path("M300 20.8L580 103V737L300 819.2L20 737V103Z");

    public override AthleteLight Light { get; } = new(0.45f, 1, Color.White);

    public override float AthleteTop => 62;

    public override float AthleteScale => 0.9f;

    public override float Gloss => 0.9f;

    /// <summary>
    /// In RarityBadge four strokes of 70 with gaps of 50 take up 430, from 85 to 515 on a card 600
    /// wide.
    /// </summary>
    public override int Marks => 4;

    public override Color? Ribbon { get; } = Color.Rgb(0xD79BFF);

    public override float AbilityBaseline => 783;

    /// <summary>The lock stands lower, as the card's corner is cut off.</summary>
    public override SKPoint Lock => new(503, 124);

    public override (float Y, float Radius) BackBadge => (176, 84);

    public override float BackInset => 190;

    public override float FiguresLift => 14;

    protected override Color Slab { get; } = Color.Rgb(0x2A1040);

    public override void DrawBackdrop(SKCanvas canvas, Kit kit)
    {
        Color home = kit.Team.Home, glow = kit.Team.Accent.Mix(Color.White, 0.35f);
        using SKShader light = Shade.Round(_middle, 470, (0, Color.White), (0.3f, glow), (0.5f, home.Mix(glow, 0.3f)), (0.75f, home.Mix(Palette.Ink, 0.3f)), (1, Palette.Ink));
        canvas.Fill(Backing, light);
    }

    public override void DrawLights(SKCanvas canvas)
    {
        canvas.Fill(_rays, Sketch.White(0.13f));
        DrawBowl(canvas, _middle, 196, distance: 32, size: 9, shrinking: 1.6f, strength: 1, fading: 0.2f);
    }

    public override void DrawBackScene(SKCanvas canvas, Kit kit)
    {
        base.DrawBackScene(canvas, kit);
        // Comes after the base scene, so that the lamps lie on top of it.
        DrawBowl(canvas, new(300, 186), 150, distance: 34, size: 8, shrinking: 1.5f, strength: 0.75f, fading: 0.17f);
    }

    protected override void DrawMaterial(SKCanvas canvas)
    {
        canvas.Fill(Outline, _glass);
        _bevel.Draw(canvas);
    }

    /// <summary>Draws the stadium's rows of lamps, seen from the field: half circles, each outer one fainter.</summary>
    private static void DrawBowl(SKCanvas canvas, SKPoint middle, float radius, float distance, float size, float shrinking, float strength, float fading)
    {
        for (int row = 0; row < Rows; row++)
        {
            // Strength and size fall evenly with the row, so both must still be above zero in row
            // 3. On the front they end at 0.4 and 4.2, on the back at 0.24 and 3.5.
            SKPaint lamp = Brush.Fill(Sketch.White(strength - fading * row));
            // Odd rows are turned by half a step, 4.5 degrees, so that their lamps stand between
            // those of the neighbouring rows.
            float offset = row % 2 == 0 ? 0 : 0.5f;
            // In even rows lamp 0 is at 180 degrees, lamp 10 at 270, which is up because y grows
            // downwards, and lamp 20 at 360.
            for (int i = 0; i < LampsPerRow; i++)
            {
                (float sine, float cosine) = MathF.SinCos(MathF.PI * (1 + (i + offset) / (LampsPerRow - 1)));
                float reach = radius + distance * row;
                canvas.DrawCircle(middle.X + reach * cosine, middle.Y + reach * sine, size - shrinking * row, lamp);
            }
        }
    }

    private static SKPath MakeRays()
    {
        // The outline's farthest corner is about 542 from _middle, so the rays run past the card's
        // edge.
        const float length = 700, halfWidth = 0.05f;
        using SKPathBuilder rays = new();
        for (int i = 0; i < Rays; i++)
        {
            // Rays are 15 degrees apart and about 5.7 wide. The half step starts them at 7.5
            // degrees, which leaves a gap straight up.
            float angle = 2 * MathF.PI * (i + 0.5f) / Rays;
            rays.MoveTo(_middle);
            rays.LineTo(_middle.X + length * MathF.Cos(angle - halfWidth), _middle.Y + length * MathF.Sin(angle - halfWidth));
            rays.LineTo(_middle.X + length * MathF.Cos(angle + halfWidth), _middle.Y + length * MathF.Sin(angle + halfWidth));
            rays.Close();
        }
        return rays.Detach();
    }
}

using SkiaSharp;
using Zarn.Engine.Drawing;
using Zarn.UI.Football;

namespace Zarn.UI.Stadium;

/// <summary>Lamps in rows and the beam that they throw.</summary>
/// <param name="At">Where it stands.</param>
/// <param name="Degrees">Where it shines: 0 is straight down, less is to the right.</param>
internal sealed record Floodlight(SKPoint At, float Degrees)
{
    public int Columns { get; init; } = 3;

    public int Rows { get; init; } = 3;

    public float LampDistance { get; init; } = 26;

    public float LampRadius { get; init; } = 9;

    /// <summary>How far the lamps themselves are turned, if not with the beam.</summary>
    public float? LampDegrees { get; init; }

    /// <summary>How bright the beam is where it begins, from 0 to 1.</summary>
    public float Strength { get; init; } = 0.5f;

    public float BeamLength { get; init; } = 800;

    /// <summary>Half the width of the beam where it begins.</summary>
    public float BeamStart { get; init; } = 44;

    /// <summary>Half the width of the beam where it ends.</summary>
    public float BeamEnd { get; init; } = 250;

    /// <summary>A tall mast beside a scene: large lamps that are turned a little less than their beam.</summary>
    public static Floodlight Mast(SKPoint at, float degrees, int columns) => new(at, degrees)
    {
        Columns = columns,
        LampDistance = 36,
        LampRadius = 13,
        LampDegrees = degrees + 4,
        Strength = 0.35f,
        BeamStart = 70,
        BeamEnd = 300,
    };

    public Floodlight Mirrored(float width) => this with { At = new(width - At.X, At.Y), Degrees = -Degrees, LampDegrees = -LampDegrees };

    public void Draw(SKCanvas canvas)
    {
        DrawBeam(canvas);
        DrawLamps(canvas);
    }

    /// <summary>A wide beam and a brighter one inside it.</summary>
    public void DrawBeam(SKCanvas canvas)
    {
        const float innerStart = 0.55f, innerEnd = 0.4f;
        int saved = Turn(canvas, Degrees);
        using SKShader light = Shade.Down(0, BeamLength, (0, Sketch.White(Strength)), (1, Sketch.White(0)));
        using SKPath wide = Beam(BeamStart, BeamEnd), narrow = Beam(innerStart * BeamStart, innerEnd * BeamEnd);
        canvas.Fill(wide, light);
        canvas.Fill(narrow, light);
        canvas.RestoreToCount(saved);

        SKPath Beam(float start, float end) => Sketch.Polygon(new(start, 0), new(end, BeamLength), new(-end, BeamLength), new(-start, 0));
    }

    public void DrawLamps(SKCanvas canvas)
    {
        float across = 1.5f * Columns * LampDistance, down = 1.9f * Rows * LampDistance;
        SKRect halo = new(-across, -down, across, down);
        using SKShader glow = Shade.Round(halo, new(0.5f, 0.5f), 0.5f, (0, Sketch.White(0.95f)), (0.3f, Sketch.White(0.4f)), (1, Sketch.White(0)));
        int saved = Turn(canvas, LampDegrees ?? Degrees);
        canvas.Fill(halo, glow);
        SKPaint lamp = Brush.Fill(Color.White);
        for (int column = 0; column < Columns; column++)
            for (int row = 0; row < Rows; row++)
                canvas.DrawCircle((column - (Columns - 1) / 2f) * LampDistance, (row - (Rows - 1) / 2f) * LampDistance, LampRadius, lamp);
        canvas.RestoreToCount(saved);
    }

    private int Turn(SKCanvas canvas, float degrees)
    {
        int saved = canvas.Save();
        canvas.Translate(At);
        canvas.RotateDegrees(degrees);
        return saved;
    }
}

using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Stadium;

/// <summary>Lamps in rows and the beam that they throw.</summary>
/// <param name="At">Where it stands.</param>
/// <param name="Degrees">Where it shines: 0 is straight down, less is to the right.</param>
internal sealed record Floodlight(SKPoint At, float Degrees)
{
    /// <summary>How soft the sides of a beam are, and how much wider it is for that.</summary>
    private const float Softness = 0.14f, Spill = 1.24f * (1 + Softness);

    private const int Steps = 16;

    /// <summary>How light fades from the middle of a beam to its sides, and from its lamps to its end, in equal steps. With fewer of them one would see folds in it.</summary>
    private static readonly float[] _across = MakeSteps(static share => Enumerable.Range(-Steps, 2 * Steps + 1).Average(step => Fade(Math.Abs((1 + Softness) * share + Softness * step / Steps)))),
        _along = MakeSteps(Fade);

    public int Columns { get; init; } = 3;

    public int Rows { get; init; } = 3;

    public float LampDistance { get; init; } = 26;

    public float LampRadius { get; init; } = 9;

    /// <summary>How far the lamps themselves are turned, if not with the beam.</summary>
    public float? LampDegrees { get; init; }

    /// <summary>How far the lamps glow, against the usual.</summary>
    public float Halo { get; init; } = 1;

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

    /// <summary>The beam has no edges: it is full in its middle, and nothing at its sides and its end.</summary>
    public void DrawBeam(SKCanvas canvas)
    {
        // Where it begins it has no edge either.
        float rise = 0.15f * BeamStart;
        float start = Spill * BeamStart, end = Spill * BeamEnd;
        // Seen from where the sides meet, each line of equal light has an angle of its own.
        float apex = -start * BeamLength / (end - start), half = MathF.Atan2(end, BeamLength - apex) * 180 / MathF.PI;
        float full = 1 - MathF.Pow(1 - Strength, 1.9f);
        int saved = Turn(canvas, Degrees);
        using SKShader across = SKShader.CreateSweepGradient(new SKPoint(0, apex), [.. _across.Reverse().Concat(_across.Skip(1)).Select(static light => SKColors.White.WithAlpha((byte)(light * byte.MaxValue)))], null, SKShaderTileMode.Clamp, 90 - half, 90 + half);
        using SKShader along = Shade.Down(-rise, BeamLength, [(0, Sketch.White(0)), .. _along.Select((light, step) => (float.Lerp(2 * rise / (BeamLength + rise), 1, (float)step / Steps), Sketch.White(full * light)))]);
        using SKShader light = SKShader.CreateCompose(across, along, SKBlendMode.DstIn);
        using SKPath beam = Sketch.Polygon(new(start, -rise), new(end, BeamLength), new(-end, BeamLength), new(-start, -rise));
        canvas.Fill(beam, light);
        canvas.RestoreToCount(saved);
    }

    public void DrawLamps(SKCanvas canvas)
    {
        float across = Halo * 1.5f * Columns * LampDistance, down = Halo * 1.9f * Rows * LampDistance;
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

    /// <summary>Many beams in each other, every one a little wider than the next.</summary>
    private static float Fade(float share)
    {
        const float dark = 0.6f;
        return share >= 1 ? 0 : (1 - MathF.Pow(dark, 1 - share)) / (1 - dark);
    }

    private static float[] MakeSteps(Func<float, float> fade) => [.. Enumerable.Range(0, Steps + 1).Select(step => fade((float)step / Steps) / fade(0))];

    private int Turn(SKCanvas canvas, float degrees)
    {
        int saved = canvas.Save();
        canvas.Translate(At);
        canvas.RotateDegrees(degrees);
        return saved;
    }
}

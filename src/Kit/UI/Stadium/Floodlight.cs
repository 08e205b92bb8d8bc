using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Stadium;

/// <summary>A floodlight: rows of lamps, and their beam.</summary>
/// <param name="At">Its place.</param>
/// <param name="Degrees">The direction of the beam: 0 is straight down, negative is to the right.</param>
internal sealed record Floodlight(SKPoint At, float Degrees)
{
    /// <summary>How soft the sides of a beam are, and by how much they make it wider.</summary>
    private const float Softness = 0.14f, Spill = 1.24f * (1 + Softness);

    private const int Steps = 16;

    /// <summary>
    /// The brightness of a beam from its middle to its sides, and from the lamps to its end, in equal steps. With fewer steps there would be visible
    /// edges.
    /// </summary>
    private static readonly float[] _across = MakeSteps(static share => Enumerable.Range(-Steps, 2 * Steps + 1).Average(step => Fade(Math.Abs((1 + Softness) * share + Softness * step / Steps)))),
        _along = MakeSteps(Fade);

    public int Columns { get; init; } = 3;

    public int Rows { get; init; } = 3;

    public float LampDistance { get; init; } = 26;

    public float LampRadius { get; init; } = 9;

    /// <summary>The direction of the lamps, if it isn't that of the beam.</summary>
    public float? LampDegrees { get; init; }

    /// <summary>The size of the lamps' glow, relative to the usual one.</summary>
    public float Halo { get; init; } = 1;

    /// <summary>The brightness of the beam at the lamps, from 0 to 1.</summary>
    public float Strength { get; init; } = 0.5f;

    public float BeamLength { get; init; } = 800;

    /// <summary>Half the width of the beam at the lamps.</summary>
    public float BeamStart { get; init; } = 44;

    /// <summary>Half the width of the beam at its end.</summary>
    public float BeamEnd { get; init; } = 250;

    /// <summary>A tall mast beside a scene, with large lamps that are turned a little less than the beam.</summary>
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

    /// <summary>Draws the beam. It has no edges, as it fades out towards its sides and its end.</summary>
    public void DrawBeam(SKCanvas canvas)
    {
        // It also fades in at the lamps.
        float rise = 0.15f * BeamStart;
        float start = Spill * BeamStart, end = Spill * BeamEnd;
        // The apex is the point where the sides of the beam would meet. Seen from there, the brightness depends only on the angle.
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

    /// <summary>The brightness at a distance from the middle, as if the beam consisted of many, each a little wider than the next.</summary>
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

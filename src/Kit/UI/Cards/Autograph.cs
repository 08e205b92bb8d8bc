using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Cards;

/// <summary>A signature that is computed from a name, so that every athlete has one that never changes.</summary>
internal static class Autograph
{
    /// <summary>Its place on a card 600 wide.</summary>
    private const float Left = 159, Baseline = 600, LineWidth = 318, Degrees = -5;

    private const int MostLetters = 8;
    private const float Slant = 0.28f, Tension = 0.19f;

    /// <summary>How far the line begins to the left of the first capital, and ends to the right of the last letter.</summary>
    private const float Lead = 0.3f, Tail = 2.2f;

    private const float FirstCapital = 1.7f, SecondCapital = 1.9f;

    private static readonly SKPoint[][] _capitals =
    [
        [new(0.1f, 2.2f), new(0.9f, 3.5f), new(1.6f, 3), new(0.9f, 1.5f), new(0.3f, -0.2f), new(-0.5f, 0.1f), new(0.1f, 1.1f), new(1.5f, 1), new(1.9f, 0.1f)],
        [new(1.5f, 3.1f), new(0.6f, 3.4f), new(-0.1f, 2.3f), new(0.5f, 1.5f), new(1.3f, 1.9f), new(0.3f, 1.2f), new(-0.3f, 0.2f), new(0.6f, -0.2f), new(1.8f, 0.5f)],
        [new(-0.3f, 2.6f), new(0.4f, 3.3f), new(0.6f, 2.2f), new(0.2f, -0.1f), new(0.35f, 1.6f), new(1.3f, 3.3f), new(1.6f, 2.4f), new(1, 1.3f), new(1.9f, 0.05f)],
    ];

    private static readonly Stroke _up = new(0.7f, [new(0.15f, 0.25f), new(0.75f, 2.3f), new(0.5f, 2.75f), new(0.32f, 2.2f), new(0.42f, 0.25f), new(0.62f, 0)]);
    private static readonly Stroke _down = new(0.85f, [new(0.35f, 0.8f), new(0.5f, 0.1f), new(0.35f, -1.5f), new(0.05f, -1.55f), new(0.3f, -0.5f), new(0.85f, 0.1f)]);
    private static readonly Stroke _wide = new(1.05f, [new(0.15f, 0.7f), new(0.32f, 0.1f), new(0.55f, 0.75f), new(0.68f, 0.1f), new(0.9f, 0.65f), new(1.05f, 0.05f)]);
    private static readonly Stroke _round = new(0.8f, [new(0.5f, 0.85f), new(0.15f, 0.55f), new(0.3f, 0.02f), new(0.6f, 0.4f), new(0.5f, 0.85f), new(0.8f, 0.7f)]);
    private static readonly Stroke _low = new(0.62f, [new(0.2f, 0.35f), new(0.42f, 0.85f), new(0.5f, 0.25f), new(0.68f, 0.02f)]);

    /// <summary>Draws the line of a signature in its place on a card.</summary>
    public static void Draw(SKCanvas canvas, SKPath line)
    {
        int saved = canvas.Save();
        canvas.Translate(Left, Baseline);
        canvas.RotateDegrees(Degrees);
        canvas.RoundLine(line, Sketch.Ink(0.55f), 15);
        canvas.RoundLine(line, Color.White, 6);
        canvas.RestoreToCount(saved);
    }

    /// <summary>Makes the line of a signature. Its baseline is at 0, its left end near 0.</summary>
    public static SKPath Write(string firstName, string lastName)
    {
        List<SKPoint> points = [];
        float pen = 0;
        Capital(firstName, FirstCapital);
        Capital(lastName, SecondCapital);
        foreach (char letter in lastName.Skip(1).Where(char.IsLetter).Take(MostLetters))
        {
            Stroke stroke = StrokeOf(char.ToLowerInvariant(letter));
            Add(stroke.Points);
            pen += stroke.Advance;
        }
        // The flourish runs back under the whole name and out again to the right.
        points.AddRange([new(pen + 0.9f, 0.5f), new(pen + 1.3f, 1.1f), new(pen + 0.4f, 0.1f), new(pen / 2, -1.3f), new(0.6f, -1), new(0.55f * pen, -0.75f), new(pen + 1.6f, -0.35f)]);
        return Join(points, LineWidth / (pen + Tail));

        void Capital(string name, float advance)
        {
            if (name.Length == 0)
                return;
            Add(_capitals[char.ToUpperInvariant(name[0]) % _capitals.Length]);
            pen += advance;
        }

        void Add(SKPoint[] stroke)
        {
            foreach (SKPoint point in stroke)
                points.Add(new(pen + point.X + Slant * point.Y, point.Y));
        }
    }

    private static Stroke StrokeOf(char letter) => letter switch
    {
        'b' or 'd' or 'f' or 'h' or 'k' or 'l' or 't' => _up,
        'g' or 'j' or 'p' or 'q' or 'y' or 'z' => _down,
        'm' or 'w' or 'u' => _wide,
        'o' or 'a' => _round,
        _ => _low,
    };

    /// <summary>One smooth line through all points.</summary>
    private static SKPath Join(List<SKPoint> points, float scale)
    {
        using SKPathBuilder line = new();
        line.MoveTo(OnPaper(points[0]));
        for (int i = 1; i < points.Count; i++)
        {
            SKPoint before = points[Math.Max(0, i - 2)], from = points[i - 1], to = points[i], after = points[Math.Min(points.Count - 1, i + 1)];
            line.CubicTo(
                OnPaper(new(from.X + Tension * (to.X - before.X), from.Y + Tension * (to.Y - before.Y))),
                OnPaper(new(to.X - Tension * (after.X - from.X), to.Y - Tension * (after.Y - from.Y))),
                OnPaper(to));
        }
        return line.Detach();

        SKPoint OnPaper(SKPoint point) => new((point.X + Lead) * scale, -point.Y * scale);
    }

    /// <summary>The line of one letter, in units of a small letter's height, and the letter's width.</summary>
    private sealed record Stroke(float Advance, SKPoint[] Points);
}

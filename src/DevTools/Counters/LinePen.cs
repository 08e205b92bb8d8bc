using System.Numerics;
using SkiaSharp;

namespace Zarn.DevTools.Counters;

/// <summary>
/// Draws numbers and curves from lines, on a screen that is 1 wide and 1 high, with its origin at the bottom left. It needs no font and
/// makes no garbage, so it doesn't disturb what it measures.
/// </summary>
internal readonly struct LinePen(SKCanvas canvas, Vector2 screen, Vector2 anchor, float digitSize)
{
    private const int CircleSegments = 30;

    [Flags]
    private enum Segments
    {
        None = 0,
        Top = 1,
        UpperRight = 2,
        LowerRight = 4,
        Bottom = 8,
        LowerLeft = 16,
        UpperLeft = 32,
        Middle = 64,
        Left = UpperLeft | LowerLeft,
        Right = UpperRight | LowerRight,
    }

    private static readonly Segments[] _digits =
    [
        Segments.Top | Segments.Left | Segments.Right | Segments.Bottom,
        Segments.Right,
        Segments.Top | Segments.UpperRight | Segments.Middle | Segments.LowerLeft | Segments.Bottom,
        Segments.Top | Segments.Right | Segments.Middle | Segments.Bottom,
        Segments.UpperLeft | Segments.Middle | Segments.Right,
        Segments.Top | Segments.UpperLeft | Segments.Middle | Segments.LowerRight | Segments.Bottom,
        Segments.Left | Segments.Bottom | Segments.LowerRight | Segments.Middle,
        Segments.Top | Segments.Right,
        Segments.Top | Segments.Left | Segments.Right | Segments.Bottom | Segments.Middle,
        Segments.Top | Segments.Right | Segments.UpperLeft | Segments.Middle,
    ];

    /// <summary>A digit whose top left corner is at this distance from the anchor. Other numbers aren't drawn.</summary>
    public void AddDigits(int number, Vector2 delta, Color color)
    {
        if (number is >= 0 and <= 9)
            Draw(_digits[number], delta, color);
    }

    /// <summary>One of the few characters that counters need.</summary>
    public void AddChar(char car, Vector2 delta, Color color)
    {
        switch (car)
        {
            case '-':
                Draw(Segments.Middle, delta, color);
                break;
            case 'C':
                Draw(Segments.Top | Segments.Left | Segments.Bottom, delta, color);
                break;
            case 'G':
                Draw(Segments.Top | Segments.Left | Segments.Bottom | Segments.LowerRight, delta, color);
                Line(delta, new(1, 1), new(0.5f, 1), color);
                break;
            case 'M':
                Draw(Segments.Left | Segments.Right, delta, color);
                Line(delta, new(0, 0), new(0.5f, 1), color);
                Line(delta, new(0.5f, 1), new(1, 0), color);
                break;
            case 'b':
                Draw(Segments.Left | Segments.Bottom | Segments.LowerRight | Segments.Middle, delta, color);
                break;
            case '.':
                DrawDot(delta, color);
                break;
        }
    }

    /// <summary>A whole number of any length, with its sign.</summary>
    public void AddNumber(int number, Vector2 delta, Color color)
    {
        float advance = 1.25f * digitSize;
        long rest = number;
        if (rest < 0)
        {
            AddChar('-', delta, color);
            (rest, delta.X) = (-rest, delta.X + advance);
        }
        long place = 1;
        while (rest / place >= 10)
            place *= 10;
        for (; place > 0; place /= 10, delta.X += advance)
            AddDigits((int)(rest / place % 10), delta, color);
    }

    /// <summary>A curve of the values in a ring buffer, with a background and a line for the threshold.</summary>
    /// <param name="delta">Distance of its lower left corner from the anchor.</param>
    /// <param name="buffer">The values.</param>
    /// <param name="bufferIndex">The index of the oldest value.</param>
    /// <param name="threshold">The value that shouldn't be exceeded.</param>
    /// <param name="maxValue">The value that is drawn at full height.</param>
    /// <param name="size">In pixels.</param>
    /// <param name="colors">The colours of values below and above the threshold.</param>
    public void AddGraph(Vector2 delta, ReadOnlySpan<float> buffer, int bufferIndex, float threshold, float maxValue, Vector2 size, (Color Normal, Color Over) colors)
    {
        Vector2 origin = anchor + delta, extent = size / screen;
        Vector2 last = default;
        for (int i = 0; i < buffer.Length; i++)
        {
            float value = buffer[(bufferIndex + i) % buffer.Length];
            Vector2 point = origin + new Vector2((float)i / buffer.Length, value / maxValue) * extent;
            if (i > 0)
                Line(last, point, value > threshold ? colors.Over : colors.Normal);
            last = point;
        }
        Vector2 limit = new(0, threshold / maxValue * extent.Y), end = new(extent.X, 0);
        Line(origin, origin + end, colors.Normal);
        Line(origin + limit, origin + limit + end, colors.Normal);
    }

    /// <summary>A background that is larger than the content by the padding on each side.</summary>
    public void DrawBack(Vector2 size, Vector2 padding, Color color)
    {
        Vector2 topLeft = ToPixels(anchor + new Vector2(-padding.X, padding.Y)), bottomRight = ToPixels(anchor + new Vector2(padding.X + size.X, -padding.Y - size.Y));
        canvas.DrawRect(new SKRect(topLeft.X, topLeft.Y, bottomRight.X, bottomRight.Y), Brush.Fill(color));
    }

    private void Draw(Segments segments, Vector2 delta, Color color)
    {
        for (Segments one = Segments.Top; one <= Segments.Middle; one = (Segments)((int)one << 1))
        {
            if (!segments.HasFlag(one))
                continue;
            (Vector2 from, Vector2 to) = one switch
            {
                Segments.Top => (new Vector2(0, 0), new Vector2(1, 0)),
                Segments.UpperRight => (new(1, 0), new(1, 1)),
                Segments.LowerRight => (new(1, 1), new(1, 2)),
                Segments.Bottom => (new(0, 2), new(1, 2)),
                Segments.LowerLeft => (new(0, 1), new(0, 2)),
                Segments.UpperLeft => (new(0, 0), new(0, 1)),
                _ => (new(0, 1), new(1, 1)),
            };
            Line(delta, from, to, color);
        }
    }

    private void DrawDot(Vector2 delta, Color color)
    {
        const float radius = 0.05f;
        Vector2 centre = new(radius, 2 - radius), last = centre + new Vector2(radius, 0);
        for (int i = 1; i <= CircleSegments; i++)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.Tau * i / CircleSegments);
            Vector2 next = centre + radius * new Vector2(cosine, sine);
            Line(delta, last, next, color);
            last = next;
        }
    }

    /// <summary>A line of a character. Its ends are in digit sizes, to the right and down from the character's top left corner.</summary>
    private void Line(Vector2 delta, Vector2 from, Vector2 to, Color color)
    {
        Vector2 digit = new(digitSize, -digitSize);
        Line(anchor + delta + from * digit, anchor + delta + to * digit, color);
    }

    private void Line(Vector2 from, Vector2 to, Color color)
    {
        (Vector2 begin, Vector2 end) = (ToPixels(from), ToPixels(to));
        canvas.DrawLine(begin.X, begin.Y, end.X, end.Y, Brush.Stroke(color, 1));
    }

    private Vector2 ToPixels(Vector2 place) => new(place.X * screen.X, (1 - place.Y) * screen.Y);
}

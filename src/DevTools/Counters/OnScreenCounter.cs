using System.Numerics;
using SkiaSharp;

namespace Zarn.DevTools.Counters;

/// <summary>A number that developers can watch while they play. Off by default.</summary>
internal abstract class OnScreenCounter
{
    /// <summary>The distance from one digit to the next, in widths of a digit.</summary>
    protected const float Advance = 1.3f;

    protected static readonly Color Red = new(1, 0, 0), Yellow = new(1, 0.92156863f, 0.015686275f), Green = new(0, 1, 0);

    /// <summary>Whether the program was started with the option to draw no counters.</summary>
    public static bool NoGraphicsMode { get; } = Environment.GetCommandLineArgs().Any(static argument => argument.Contains("-nographics", StringComparison.Ordinal));

    public bool IsOn { get; private set; }

    /// <summary>Width of a digit. Its height is twice that.</summary>
    public float DigitSize { get; init; } = 0.02f;

    /// <summary>The top left corner of the first digit.</summary>
    public Vector2 PositionOffset { get; set; } = new(0.3f, 0.7f);

    public Vector2 BgMinMax { get; init; } = new(0.1f, 0.1f);

    public Vector2 BgPadding { get; init; } = new(0.01f, 0.01f);

    public Color BgColor { get; init; } = new(0, 0, 0);

    public Color NormalGraphColor { get; init; } = Green;

    public Color OverThresholdGraphColor { get; init; } = Red;

    /// <summary>Switches it on or off. Does nothing when no counters may be drawn.</summary>
    public void Toggle() => IsOn = !IsOn && !NoGraphicsMode;

    /// <summary>Called once in each frame while it is on.</summary>
    public virtual void EachFrame() { }

    public void Draw(SKCanvas canvas, Vector2 screen)
    {
        LinePen pen = new(canvas, screen, PositionOffset, DigitSize);
        pen.DrawBack(BgMinMax, BgPadding, BgColor);
        OnDraw(pen, screen);
    }

    protected abstract void OnDraw(in LinePen pen, Vector2 screen);

    /// <summary>A number with a fixed count of digits, including leading zeros.</summary>
    protected void AddDigits(in LinePen pen, int number, int count, Color color)
    {
        for (int i = count - 1; i >= 0; i--, number /= 10)
            pen.AddDigits(number % 10, new(i * Advance * DigitSize, 0), color);
    }
}

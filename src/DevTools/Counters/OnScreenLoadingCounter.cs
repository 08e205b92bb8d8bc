/*
 * Draws the progress as up to three green digits, with the units at a fixed place so that they
 * don't move as the number grows.
 */
using System.Numerics;

namespace Zarn.DevTools.Counters;

/// <summary>The progress of the start, in percent.</summary>
internal sealed class OnScreenLoadingCounter : OnScreenCounter
{
    /// <summary>From 0 to 1.</summary>
    public float LoadingProgress { get; set => field = Math.Clamp(value, 0, 1); }

    protected override void OnDraw(in LinePen pen, Vector2 screen)
    {
        // The cast cuts off decimals, so 0.999 still shows 99.
        int percent = (int)(LoadingProgress * 100);
        float advance = Advance * DigitSize;
        if (percent >= 100)
            pen.AddDigits(percent / 100, default, Green);
        if (percent >= 10)
            pen.AddDigits(percent / 10 % 10, new(advance, 0), Green);
        pen.AddDigits(percent % 10, new(2 * advance, 0), Green);
    }
}

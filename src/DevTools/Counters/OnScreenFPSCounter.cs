/*
 * Keeps the real times of the last 60 frames and draws the inverse of their mean as three digits,
 * with a curve of the same times.
 */
using System.Numerics;

namespace Zarn.DevTools.Counters;

/// <summary>Frames per second, with a curve of the frames' times.</summary>
internal sealed class OnScreenFPSCounter : OnScreenCounter
{
    private const int Enough = 60, Plenty = 70;

    private readonly TimingStatistics _deltaTimeStatistics = new();

    /// <summary>
    /// Until 60 frames are in, the rate is too high: 30 frames of 1/60 s give 120.
    /// </summary>
    public float AverageFrameRate => _deltaTimeStatistics.AvgFrameTime is var time && time == 0 ? 0 : 1 / time;

    public override void EachFrame() => _deltaTimeStatistics.Update(Time.RealDelta);

    protected override void OnDraw(in LinePen pen, Vector2 screen)
    {
        float rate = AverageFrameRate;
        AddDigits(pen, (int)rate, 3, rate < Enough ? Red : rate < Plenty ? Yellow : Green);
        pen.AddGraph(new Vector2(-115, -20) / screen, _deltaTimeStatistics.FrameBuffer, _deltaTimeStatistics.FrameBufferIndex,
            threshold: 1 / 60f, maxValue: 0.025f, new(100, 50), (NormalGraphColor, OverThresholdGraphColor));
    }
}

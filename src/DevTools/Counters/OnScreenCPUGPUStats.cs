using System.Diagnostics;
using System.Numerics;

namespace Zarn.DevTools.Counters;

/// <summary>
/// The processor time of a frame, from the first per-frame call to the end of drawing. The time of the graphics card can't be measured.
/// </summary>
internal sealed class OnScreenCPUGPUStats : OnScreenCounter
{
    private const int MaxCount = 60;

    private readonly float[] _cpuFrameTimeList = new float[MaxCount], _gpuFrameTimeList = new float[MaxCount];
    private int _currentIndex;
    private long _began;

    public override void EachFrame() => _began = Stopwatch.GetTimestamp();

    /// <summary>Called when the frame has been drawn.</summary>
    public void EndFrame()
    {
        _cpuFrameTimeList[_currentIndex] = (float)Stopwatch.GetElapsedTime(_began).TotalSeconds;
        _currentIndex = (_currentIndex + 1) % MaxCount;
    }

    /// <summary>A number of milliseconds with two decimals and up to three digits before them. From 1000 on the place of the hundreds stays empty.</summary>
    internal void AddMilliseconds(in LinePen pen, ref float x, float value, Color color)
    {
        float advance = Advance * DigitSize;
        int rest = (int)value;
        for (int place = 100; place > 0; place /= 10)
        {
            if (value < place)
                continue;
            pen.AddDigits(rest / place, new(x, 0), color);
            rest %= place;
            x += advance;
        }
        pen.AddChar('.', new(x, 0), color);
        x += 0.5f * DigitSize;
        pen.AddDigits((int)(10 * value) % 10, new(x, 0), color);
        x += advance;
        pen.AddDigits((int)(100 * value) % 10, new(x, 0), color);
    }

    protected override void OnDraw(in LinePen pen, Vector2 screen)
    {
        float x = 0;
        pen.AddChar('C', default, Yellow);
        x += 2 * DigitSize;
        AddMilliseconds(pen, ref x, 1000 * Average(_cpuFrameTimeList), Yellow);
        x += 3 * Advance * DigitSize;
        pen.AddChar('G', new(x, 0), Yellow);
        x += 2 * DigitSize;
        AddMilliseconds(pen, ref x, 1000 * Average(_gpuFrameTimeList), Yellow);
        pen.AddGraph(new(0.2f, -0.04f), _gpuFrameTimeList, _currentIndex, threshold: 1 / 33f, maxValue: 1 / 30f, new(120, 30), (NormalGraphColor, OverThresholdGraphColor));
    }

    private static float Average(float[] times)
    {
        float sum = 0;
        foreach (float time in times)
            sum += time;
        return sum / MaxCount;
    }
}

namespace Zarn.DevTools.Counters;

/// <summary>The times of the last second's frames.</summary>
internal class TimingStatistics
{
    public const int TargetFramesPerSecond = 60;

    private readonly float[] _frameTimeBuffer = new float[TargetFramesPerSecond];
    private float _frameTimeAccum;

    public float MinFrameTime { get; private set; } = float.MaxValue;

    public float MaxFrameTime { get; private set; } = float.MinValue;

    /// <summary>Too low until a whole second has been measured.</summary>
    public float AvgFrameTime => _frameTimeAccum / TargetFramesPerSecond;

    public ReadOnlySpan<float> FrameBuffer => _frameTimeBuffer;

    /// <summary>The index of the oldest frame.</summary>
    public int FrameBufferIndex { get; private set; }

    /// <param name="time">The time of the frame, in seconds.</param>
    public virtual void Update(float time)
    {
        _frameTimeAccum += time - _frameTimeBuffer[FrameBufferIndex];
        _frameTimeBuffer[FrameBufferIndex] = time;
        FrameBufferIndex = (FrameBufferIndex + 1) % _frameTimeBuffer.Length;
        (MinFrameTime, MaxFrameTime) = (Math.Min(MinFrameTime, time), Math.Max(MaxFrameTime, time));
    }

    public virtual void ResetStats()
    {
        Array.Clear(_frameTimeBuffer);
        (_frameTimeAccum, FrameBufferIndex, MinFrameTime, MaxFrameTime) = (0, 0, float.MaxValue, float.MinValue);
    }
}

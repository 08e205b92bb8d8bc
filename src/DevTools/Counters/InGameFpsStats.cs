namespace Zarn.DevTools.Counters;

/// <summary>The frame rate of each second of a game.</summary>
internal sealed class InGameFpsStats : TimingStatistics
{
    private float[] _gameAvgFrameTimePerSecond = [];
    private int _gameAvgIndex;
    private float _second;

    public bool IsStarted { get; private set; }

    private ReadOnlySpan<float> Filled => _gameAvgFrameTimePerSecond.AsSpan(0, _gameAvgIndex);

    /// <param name="gameLength">In seconds. A game without an end isn't measured.</param>
    public void Start(int gameLength)
    {
        if (gameLength == int.MaxValue)
            return;
        _gameAvgFrameTimePerSecond = new float[gameLength];
        ResetStats();
        IsStarted = true;
    }

    public void Stop() => IsStarted = false;

    public override void ResetStats()
    {
        base.ResetStats();
        (_gameAvgIndex, _second) = (0, 0);
    }

    public override void Update(float time)
    {
        if (!IsStarted)
            return;
        base.Update(time);
        _second += time;
        if (_second < 1)
            return;
        for (_second -= 1; _second >= 1; _second -= 1)
            Append(0);
        Append(1 / AvgFrameTime);
    }

    /// <summary>Not a number until a whole second has been measured.</summary>
    public float GameAverage()
    {
        float sum = 0;
        foreach (float rate in Filled)
            sum += rate;
        return sum / _gameAvgIndex;
    }

    /// <summary>The standard deviation of the seconds' frame rates.</summary>
    public float StandardDeviation()
    {
        float average = GameAverage(), sum = 0;
        foreach (float rate in Filled)
            sum += (rate - average) * (rate - average);
        return MathF.Sqrt(sum / _gameAvgIndex);
    }

    private void Append(float rate)
    {
        if (_gameAvgIndex < _gameAvgFrameTimePerSecond.Length)
            _gameAvgFrameTimePerSecond[_gameAvgIndex++] = rate;
    }
}

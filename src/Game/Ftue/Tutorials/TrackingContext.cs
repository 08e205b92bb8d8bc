using Zarn.Online.Tracking;

namespace Zarn.Ftue.Tutorials;

/// <summary>How a tutorial has ended.</summary>
public enum StopReason
{
    Completed = 0,

    /// <summary>The player has declined it before the first step.</summary>
    Skipped = 1,

    /// <summary>The player has left it before the end.</summary>
    Exit = 2,
}

/// <summary>Reports to analytics how far the player gets in a tutorial.</summary>
internal sealed class TrackingContext(string name)
{
    private string _step = "N/A";
    private float _count;
    private bool _isOver;

    public void SetStep(string step)
    {
        _step = step;
        _count++;
        if (_count == 1)
            TrackingEvents.SendOnContextStartFTUE(name, _step, _count);
    }

    /// <summary>Reports the end, once, and only if the tutorial has begun.</summary>
    public void Stop(StopReason reason)
    {
        if (!_isOver && _count > 0)
            TrackingEvents.SendOnContextStopFTUE(_step, _count, $"{reason}");
        _isOver = true;
    }
}

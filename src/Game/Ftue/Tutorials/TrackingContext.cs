using Zarn.Online.Tracking;

namespace Zarn.Ftue.Tutorials;

/// <summary>How it ended.</summary>
public enum StopReason
{
    Completed = 0,

    /// <summary>The player didn't want to begin.</summary>
    Skipped = 1,

    /// <summary>The player left in the middle.</summary>
    Exit = 2,
}

/// <summary>Tells analytics how far the player gets. It begins with the first step.</summary>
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

    /// <summary>Told once, and not of what never began.</summary>
    public void Stop(StopReason reason)
    {
        if (!_isOver && _count > 0)
            TrackingEvents.SendOnContextStopFTUE(_step, _count, $"{reason}");
        _isOver = true;
    }
}

using Zarn.Core;
using Zarn.Online.Utils;

namespace Zarn.Online.Tracking;

/// <summary>
/// How long the player has played in all. It counts from the first frame but reports nothing until the stored time is known, which
/// a smaller number would overwrite.
/// </summary>
public sealed class PlayTimeClock : IOnlineManager
{
    private static readonly TimeSpan _reportPeriod = TimeSpan.FromSeconds(5);

    private readonly OnlineSDK _online;
    private readonly PeriodicExecuter _report;
    private double _seconds;
    private bool _isKnown;

    internal PlayTimeClock(OnlineSDK online)
    {
        _online = online;
        _report = new PeriodicExecuter(LogCategory.Online, Report, _reportPeriod);
    }

    /// <summary>The time so far, as far as it is known.</summary>
    public TimeSpan Played => TimeSpan.FromSeconds(_seconds);

    /// <summary>Adds the time that the league knows of to what was played since.</summary>
    public void Continue(long storedSeconds)
    {
        if (_isKnown)
            return;
        _seconds += storedSeconds;
        _isKnown = true;
        Report();
        _report.Start();
    }

    public void Shutdown() => _report.Dispose();

    internal void Add(TimeSpan played) => _seconds += played.TotalSeconds;

    internal void Report()
    {
        if (_isKnown && TrackingEvents.IsReady)
            _online.Services.Events.UpdatePlayTimeClock((uint)Math.Ceiling(_seconds));
    }
}

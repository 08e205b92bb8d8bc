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
    private Guid? _player;

    public PlayTimeClock(OnlineSDK online)
    {
        _online = online;
        _report = new PeriodicExecuter(LogCategory.Online, Report, _reportPeriod);
    }

    /// <summary>The time so far, as far as it is known.</summary>
    public TimeSpan Played => TimeSpan.FromSeconds(_seconds);

    /// <summary>Adds the time that the league knows of to what was played since.</summary>
    public void Continue(long storedSeconds)
    {
        if (_player is not null)
            return;
        _seconds += storedSeconds;
        _player = _online.ProfileId;
        Report();
        _report.Start();
    }

    public void Shutdown() => _report.Dispose();

    internal void Add(TimeSpan played) => _seconds += played.TotalSeconds;

    internal void Report()
    {
        // Right after a switch of players this clock still runs, and its seconds don't belong to the new one.
        if (_player == _online.ProfileId && TrackingEvents.IsReady)
            _online.Services.Events.UpdatePlayTimeClock((uint)Math.Ceiling(_seconds));
    }
}

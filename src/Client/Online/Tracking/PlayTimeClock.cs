using Zarn.Core;
using Zarn.Online.Utils;

namespace Zarn.Online.Tracking;

/// <summary>
/// Counts how long the player has played in total. It starts with the first frame, but reports nothing until the league's own number is
/// known, because a smaller one would overwrite that.
/// </summary>
public sealed class PlayTimeClock : IOnlineManager
{
    private static readonly TimeSpan _reportPeriod = TimeSpan.FromSeconds(5);

    private readonly OnlineSDK _online;
    private readonly PeriodicExecuter _report;
    private double _seconds;
    private Guid? _player;
    private uint? _reported;

    public PlayTimeClock(OnlineSDK online)
    {
        _online = online;
        _report = new PeriodicExecuter(LogCategory.Online, Report, _reportPeriod);
    }

    /// <summary>The time so far. Incomplete until the league's number is known.</summary>
    public TimeSpan Played => TimeSpan.FromSeconds(_seconds);

    /// <summary>Adds the time that the league has saved.</summary>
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
        uint seconds = (uint)Math.Ceiling(_seconds);
        // Just after another player has signed in, this clock may still run for the former one.
        if (seconds == _reported || _player != _online.ProfileId || !TrackingEvents.IsReady)
            return;
        _online.Services.Events.UpdatePlayTimeClock(seconds);
        _reported = seconds;
    }
}

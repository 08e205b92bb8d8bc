using Zarn.Online;
using Zarn.Online.Retries;

namespace Zarn.SportsData.Schedules;

/// <summary>
/// Asks the league regularly for the status of live games, until all have ended. The schedule shows the end of a game late, and the live channel
/// only for games that are being watched. After a failure it asks again, soon at first.
/// </summary>
internal sealed class GameStatusWatch(SportManager season) : IDisposable
{
    private static readonly TimeSpan _interval = TimeSpan.FromMinutes(1);
    private static readonly GrowingPause _pauseAfterFailure = new(TimeSpan.FromSeconds(2), _interval);

    private CancellationTokenSource? _stop;

    /// <summary>Starts again, with a request at once.</summary>
    public void Start()
    {
        Dispose();
        _stop = new CancellationTokenSource();
        Background.Observe(Watch(_stop.Token));
    }

    public void Dispose()
    {
        _stop?.Cancel();
        _stop?.Dispose();
        _stop = null;
    }

    private async Task Watch(CancellationToken stop)
    {
        while (true)
        {
            await _pauseAfterFailure.Repeat(async () =>
            {
                string[] running = [.. season.Games.KeysOf(ScheduleStatus.Unknown, ScheduleStatus.Live)];
                return running.Length == 0 || (await season.RequestGameStatus(running, stop)).IsSuccess;
            }, stop);
            await Task.Delay(_interval, Time.Provider, stop);
        }
    }
}

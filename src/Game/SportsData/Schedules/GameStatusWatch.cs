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
        int failures = 0;
        while (true)
        {
            string[] running = [.. season.Games.KeysOf(ScheduleStatus.Unknown, ScheduleStatus.Live)];
            if (running.Length > 0)
            {
                OnlineAsyncResult<GameStatusList> answer = await season.RequestGameStatus(running, stop);
                failures = answer.Failed ? failures + 1 : 0;
            }
            await Task.Delay(failures > 0 ? _pauseAfterFailure.After(failures) : _interval, Time.Provider, stop);
        }
    }
}

using Zarn.Core;
using Zarn.Engine;

namespace Zarn.Online.Utils;

/// <summary>
/// Repeats an action, with a pause between the end of one run and the start of the next, on the thread that has started it. It pauses
/// while the game is in the background. When a run fails, that is logged and the next one follows as usual.
/// </summary>
public sealed class PeriodicExecuter : IDisposable
{
    /// <summary>Used in place of a period of zero, which would never let go of the thread.</summary>
    private static readonly TimeSpan _shortestPeriod = TimeSpan.FromMilliseconds(50);

    private readonly LogCategory _category;
    private readonly Func<Task> _onPeriod;
    private readonly TimeSpan _period;
    private CancellationTokenSource? _running;
    private bool _isStarted;
    private bool _isBusy;
    private bool _isOver;

    public PeriodicExecuter(LogCategory category, Func<Task> onPeriod, TimeSpan period)
    {
        _category = category;
        _onPeriod = onPeriod;
        _period = period == TimeSpan.Zero ? _shortestPeriod : period;
        Presence.OnPlatformStateChanged += OnPlatformStateChanged;
    }

    public PeriodicExecuter(LogCategory category, Action onPeriod, TimeSpan period)
        : this(category, () =>
        {
            onPeriod();
            return Task.CompletedTask;
        }, period)
    {
    }

    /// <summary>Starts with a pause. Does nothing if it is already running.</summary>
    public void Start()
    {
        // It may be started by a late answer, when it has already been stopped for good.
        _isStarted = !_isOver;
        OnPlatformStateChanged(Presence.State);
    }

    public void Stop()
    {
        _isStarted = false;
        Rest();
    }

    /// <summary>Stops it for good.</summary>
    public void Dispose()
    {
        _isOver = true;
        Stop();
        Presence.OnPlatformStateChanged -= OnPlatformStateChanged;
    }

    private void OnPlatformStateChanged(PlatformState state)
    {
        if (state != PlatformState.Foreground)
            Rest();
        else if (_isStarted)
            Resume();
    }

    private void Resume()
    {
        if (_running is not null)
            return;
        _running = new CancellationTokenSource();
        Background.Observe(Repeat(_running.Token));
    }

    private void Rest()
    {
        _running?.Cancel();
        _running?.Dispose();
        _running = null;
    }

    private async Task Repeat(CancellationToken stop)
    {
        while (true)
        {
            await Task.Delay(_period, Time.Provider, stop);
            // A run from before the game went to the background may still be waiting for its answer.
            if (_isBusy)
                continue;
            _isBusy = true;
            try
            {
                await _onPeriod();
            }
            catch (Exception failure)
            {
                Logger.ErrorLocal(_category, "A repeated action failed and is tried again: {0}", failure);
            }
            finally
            {
                _isBusy = false;
            }
        }
    }
}

using System.Diagnostics;

namespace Zarn.Game.Tests;

/// <summary>The work of game and league on the thread pool.</summary>
internal sealed class OtherThreads
{
    /// <summary>When this long no thread has begun or ended its work, those that are busy are only waiting, like the one of the test runner.</summary>
    private static readonly TimeSpan _work = TimeSpan.FromSeconds(10);

    private int _waiting = Busy(), _busy;
    private long _lastChange;

    /// <summary>Whether any work is running, or waits for a thread.</summary>
    public bool Work
    {
        get
        {
            int busy = Busy();
            if (busy != _busy)
                (_busy, _lastChange) = (busy, Stopwatch.GetTimestamp());
            if (busy < _waiting || Stopwatch.GetElapsedTime(_lastChange) > _work)
                _waiting = busy;
            return busy > _waiting || ThreadPool.PendingWorkItemCount > 0;
        }
    }

    private static int Busy()
    {
        ThreadPool.GetMaxThreads(out int all, out _);
        ThreadPool.GetAvailableThreads(out int idle, out _);
        return all - idle;
    }
}

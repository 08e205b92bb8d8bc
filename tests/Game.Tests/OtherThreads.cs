using System.Diagnostics;

namespace Zarn.Game.Tests;

/// <summary>What the game and the league do beside the frames.</summary>
internal sealed class OtherThreads
{
    /// <summary>Whoever holds a thread longer than this only waits on it, as the test runner does.</summary>
    private static readonly TimeSpan _work = TimeSpan.FromSeconds(3);

    private int _taken = Busy();
    private long _lastIdle = Stopwatch.GetTimestamp();

    /// <summary>Whether anything is being worked on, or waits for a thread to do so.</summary>
    public bool Work
    {
        get
        {
            int busy = Busy();
            if (busy < _taken || Stopwatch.GetElapsedTime(_lastIdle) > _work)
                _taken = busy;
            if (busy > _taken || ThreadPool.PendingWorkItemCount > 0)
                return true;
            _lastIdle = Stopwatch.GetTimestamp();
            return false;
        }
    }

    private static int Busy()
    {
        ThreadPool.GetMaxThreads(out int all, out _);
        ThreadPool.GetAvailableThreads(out int idle, out _);
        return all - idle;
    }
}

using System.Diagnostics;

namespace Zarn.Game.Tests;

/// <summary>The work of game and league on the thread pool.</summary>
internal sealed class OtherThreads
{
    /// <summary>A thread that is busy for longer than this is only waiting, like the one of the test runner.</summary>
    private static readonly TimeSpan _work = TimeSpan.FromSeconds(3);

    private int _taken = Busy();
    private long _lastIdle = Stopwatch.GetTimestamp();

    /// <summary>Whether any work is running, or waits for a thread.</summary>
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

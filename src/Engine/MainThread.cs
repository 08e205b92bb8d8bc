using System.Diagnostics;

namespace Zarn.Engine;

/// <summary>
/// Runs work from any thread on the main thread, in order and once per frame. It is also the main thread's synchronization context, so
/// code there continues on it after each await.
/// </summary>
public static class MainThread
{
    private const int MostActionsPerFrame = 1000;

    private static readonly Lock _gate = new();
    private static readonly Queue<(SendOrPostCallback Call, object? State)> _waiting = new();
    private static readonly FrameContext _context = new();
    private static Thread? _thread;

    /// <summary>Raised when work arrives from another thread, to wake a window that sleeps.</summary>
    internal static event Action? WorkArrived;

    /// <summary>Whether the caller runs on the main thread.</summary>
    public static bool IsCurrent => _thread == Thread.CurrentThread;

    /// <summary>Runs the action on the main thread, in the next frame or later in this one.</summary>
    public static void Post(Action action) => Enqueue(static state => ((Action)state!)(), action);

    /// <summary>In debug builds, fails when the caller is on another thread.</summary>
    [Conditional("DEBUG")]
    public static void Assert() => Debug.Assert(_thread is null || IsCurrent, "Only the main thread may touch the tree.");

    internal static void Claim()
    {
        _thread = Thread.CurrentThread;
        SynchronizationContext.SetSynchronizationContext(_context);
    }

    internal static void Release()
    {
        lock (_gate)
        {
            _waiting.Clear();
            _thread = null;
        }
        if (SynchronizationContext.Current == _context)
            SynchronizationContext.SetSynchronizationContext(null);
    }

    /// <summary>Runs the queued work and what that adds, but only so much that the frame comes to an end.</summary>
    internal static void Drain()
    {
        for (int i = 0; i < MostActionsPerFrame; i++)
        {
            (SendOrPostCallback Call, object? State) next;
            lock (_gate)
            {
                if (!_waiting.TryDequeue(out next))
                    return;
            }
            try { next.Call(next.State); }
            catch (Exception error) { EngineLog.Exception(error); }
        }
    }

    internal static bool HasWork
    {
        get { lock (_gate) return _waiting.Count > 0; }
    }

    /// <summary>Until this is disposed, code that awaits something that ends now is queued instead of running inside the caller.</summary>
    internal static DetachedScope Detached()
    {
        SynchronizationContext? before = SynchronizationContext.Current;
        SynchronizationContext.SetSynchronizationContext(null);
        return new DetachedScope(before);
    }

    private static void Enqueue(SendOrPostCallback call, object? state)
    {
        lock (_gate)
        {
            // Without a stage nobody runs the queue, so code that awaits something continues on another thread.
            if (_thread is null)
            {
                ThreadPool.QueueUserWorkItem(static next => next.call(next.state), (call, state), preferLocal: false);
                return;
            }
            _waiting.Enqueue((call, state));
        }
        if (!IsCurrent)
            WorkArrived?.Invoke();
    }

    internal readonly ref struct DetachedScope(SynchronizationContext? before)
    {
        public void Dispose() => SynchronizationContext.SetSynchronizationContext(before);
    }

    private sealed class FrameContext : SynchronizationContext
    {
        public override void Post(SendOrPostCallback d, object? state) => Enqueue(d, state);

        public override void Send(SendOrPostCallback d, object? state)
        {
            if (IsCurrent) { d(state); return; }
            using ManualResetEventSlim done = new();
            Exception? failure = null;
            Enqueue(_ =>
            {
                try { d(state); }
                catch (Exception error) { failure = error; }
                finally { done.Set(); }
            }, null);
            done.Wait();
            if (failure is not null)
                throw new InvalidOperationException("The call on the main thread failed.", failure);
        }

        public override SynchronizationContext CreateCopy() => this;
    }
}

using System.Collections.Concurrent;
using System.Diagnostics;
using System.Runtime.CompilerServices;

namespace Zarn.Core;

/// <summary>Marks an operation that must end: <c>using var _ = WatchDogMarker.Auto();</c>. Thread-safe, and works across awaits.</summary>
public static class WatchDogMarker
{
    private static readonly ConcurrentDictionary<Guid, WatchdogMetadata> _open = [];

    private static long _frame;
    private static int _mainThread;

    static WatchDogMarker() => Statics.OnReset(() =>
    {
        _open.Clear();
        (_frame, _mainThread) = (0, 0);
        TakesStacks = false;
    });

    /// <summary>All operations that are running now.</summary>
    internal static IEnumerable<WatchdogMetadata> Open
    {
        get
        {
            if (Volatile.Read(ref _frame) is not (not 0 and var frame))
                return _open.Values;
            // If the current frame hangs, the last operation that has begun in it names the cause.
            WatchdogMetadata? last = _open.Values.Where(marker => marker.Thread == _mainThread && marker.Timestamp >= frame).MaxBy(static marker => marker.Timestamp);
            return _open.Values.Append((last ?? new WatchdogMetadata("Frame", 0, "", frame)) with { Timestamp = frame });
        }
    }

    /// <summary>Whether to save the stack of each operation. That takes time, so it is done only while the watchdog runs.</summary>
    internal static bool TakesStacks { get; set; }

    /// <summary>Marks the current frame, until the next one begins.</summary>
    public static void BeginFrame()
    {
        _mainThread = Environment.CurrentManagedThreadId;
        Volatile.Write(ref _frame, Stopwatch.GetTimestamp());
    }

    /// <summary>Marks the calling method until the scope is disposed.</summary>
    public static AutoScope Auto([CallerMemberName] string method = "", [CallerFilePath] string file = "", [CallerLineNumber] int line = 0) =>
        Begin($"{Path.GetFileNameWithoutExtension(file)}.{method}", line, TakesStacks ? new StackTrace(1, fNeedFileInfo: true).ToString() : "");

    /// <summary>Marks a method of an object, by the name of its type. Only for code without awaits: dispose it before the first one.</summary>
    public static AutoScope Of(object worker, [CallerMemberName] string work = "") => Begin($"{worker.GetType().Name}.{work}", line: 0, stack: "");

    private static AutoScope Begin(string name, int line, string stack)
    {
        Guid id = Guid.NewGuid();
        _open[id] = new WatchdogMetadata(name, line, stack, Stopwatch.GetTimestamp());
        return new AutoScope(id);
    }

    /// <summary>Ends the operation when it is disposed.</summary>
    public readonly record struct AutoScope : IDisposable
    {
        private readonly Guid _id;

        internal AutoScope(Guid id) => _id = id;

        public void Dispose() => _open.TryRemove(_id, out _);
    }
}

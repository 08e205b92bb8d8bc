using System.Collections.Concurrent;
using System.Diagnostics;
using System.Runtime.CompilerServices;
using Zarn.Core;

namespace Zarn.Watchdog;

/// <summary>Marks an operation that must come to an end: <c>using var _ = WatchDogMarker.Auto();</c>. For any thread, also across awaits.</summary>
public static class WatchDogMarker
{
    private static readonly ConcurrentDictionary<Guid, WatchdogMetadata> _open = [];

    private static long _frame;

    static WatchDogMarker() => Statics.OnReset(() =>
    {
        _open.Clear();
        _frame = 0;
        TakesStacks = false;
    });

    /// <summary>What is in progress now.</summary>
    internal static IEnumerable<WatchdogMetadata> Open =>
        Volatile.Read(ref _frame) is not 0 and var frame ? _open.Values.Append(new WatchdogMetadata("Frame", 0, "", frame)) : _open.Values;

    /// <summary>Stacks cost time, so they are taken only while somebody may read them.</summary>
    internal static bool TakesStacks { get; set; }

    /// <summary>Marks the frame that begins, until the next one does.</summary>
    public static void BeginFrame() => Volatile.Write(ref _frame, Stopwatch.GetTimestamp());

    /// <summary>Marks the calling method until the scope is disposed.</summary>
    public static AutoScope Auto([CallerMemberName] string method = "", [CallerFilePath] string file = "", [CallerLineNumber] int line = 0)
    {
        Guid id = Guid.NewGuid();
        string stack = TakesStacks ? new StackTrace(1, fNeedFileInfo: true).ToString() : "";
        _open[id] = new WatchdogMetadata($"{Path.GetFileNameWithoutExtension(file)}.{method}", line, stack, Stopwatch.GetTimestamp());
        return new AutoScope(id);
    }

    /// <summary>The operation's end.</summary>
    public readonly record struct AutoScope : IDisposable
    {
        private readonly Guid _id;

        internal AutoScope(Guid id) => _id = id;

        public void Dispose() => _open.TryRemove(_id, out _);
    }
}

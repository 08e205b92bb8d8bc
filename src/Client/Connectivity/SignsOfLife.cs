using Zarn.Core;

namespace Zarn.Connectivity;

/// <summary>Counts the parts of long answers that arrive. They show that the league can be reached, even on a slow line.</summary>
public static class SignsOfLife
{
    private static int _count;

    static SignsOfLife() => Statics.OnReset(static () => _count = 0);

    /// <summary>Rises whenever another part of a long answer has arrived.</summary>
    public static int Count => Volatile.Read(ref _count);

    /// <summary>Counts a part. Thread-safe.</summary>
    internal static void Add() => Interlocked.Increment(ref _count);
}

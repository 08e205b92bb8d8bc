using Zarn.Core;

namespace Zarn.Connectivity;

/// <summary>Long answers that are still coming in show that the league is there, however thin the line to it.</summary>
public static class SignsOfLife
{
    private static int _count;

    static SignsOfLife() => Statics.OnReset(static () => _count = 0);

    /// <summary>Rises whenever more of a long answer has arrived.</summary>
    public static int Count => Volatile.Read(ref _count);

    /// <summary>Call it from any thread.</summary>
    internal static void Add() => Interlocked.Increment(ref _count);
}

namespace Zarn.Core;

/// <summary>An operation in progress: where it began, and when by the monotonic clock.</summary>
public sealed record WatchdogMetadata(string Name, int Line, string StackTrace, long Timestamp)
{
    /// <summary>On which it began.</summary>
    internal int Thread { get; } = Environment.CurrentManagedThreadId;
}

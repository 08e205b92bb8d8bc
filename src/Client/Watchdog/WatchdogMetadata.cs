namespace Zarn.Watchdog;

/// <summary>An operation in progress: where it began, and when by the monotonic clock.</summary>
public sealed record WatchdogMetadata(string Name, int Line, string StackTrace, long Timestamp);

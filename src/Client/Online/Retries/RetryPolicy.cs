namespace Zarn.Online.Retries;

/// <summary>How often and how patiently a request is repeated after a passing trouble. A new policy tries once.</summary>
public sealed record RetryPolicy
{
    /// <summary>The policy of every call that has none of its own.</summary>
    public static readonly RetryPolicy Default = new() { RetryCount = 3, RetryDelay = 100, RetryMaxDelay = 30000 };

    /// <summary>One attempt and no more.</summary>
    public static readonly RetryPolicy Once = new();

    /// <summary>Attempts after the first one.</summary>
    public int RetryCount { get; init; }

    /// <summary>Milliseconds from which the growing waits between attempts are reckoned: half of it before the first repetition.</summary>
    public int RetryDelay { get; init; }

    /// <summary>The longest wait between two attempts, in milliseconds.</summary>
    public int RetryMaxDelay { get; init; }

    /// <summary>
    /// Whether silences don't count: it is asked again until somebody answers or the time is up. For what may have been done or not as long
    /// as nobody answers.
    /// </summary>
    internal bool OutlastsSilence { get; init; }

    /// <summary>Limits the whole; absent means no limit.</summary>
    public TimeoutPolicy? Timeout { get; init; } = new();
}

namespace Zarn.Online.Retries;

/// <summary>How often and with which pauses a request is repeated. By default it is sent only once.</summary>
public sealed record RetryPolicy
{
    /// <summary>The policy for calls without one of their own.</summary>
    public static readonly RetryPolicy Default = new() { RetryCount = 3, RetryDelay = 100, RetryMaxDelay = 30000 };

    /// <summary>Sends the request only once.</summary>
    public static readonly RetryPolicy Once = new();

    /// <summary>The number of attempts after the first one.</summary>
    public int RetryCount { get; init; }

    /// <summary>Milliseconds on which the growing pauses are based: the first pause is half of it.</summary>
    public int RetryDelay { get; init; }

    /// <summary>The longest pause between two attempts, in milliseconds.</summary>
    public int RetryMaxDelay { get; init; }

    /// <summary>How the pauses grow. There is only one way so far; the league's settings name it all the same.</summary>
    public RetryPolicyType Type { get; init; }

    /// <summary>
    /// Whether missing answers don't count: the request is repeated until there is an answer or its time is up. For writes, because without an
    /// answer it isn't known whether the league has made the change.
    /// </summary>
    internal bool OutlastsSilence { get; init; }

    /// <summary>The time limit for all attempts together; null for none.</summary>
    public TimeoutPolicy? Timeout { get; init; } = new();
}

/// <summary>How the pauses between attempts grow.</summary>
public enum RetryPolicyType
{
    /// <summary>Each is about twice as long as the one before.</summary>
    ExponentialBackoff = 0,
}

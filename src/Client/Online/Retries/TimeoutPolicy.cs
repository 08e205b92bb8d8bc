namespace Zarn.Online.Retries;

/// <summary>
/// The time limit for a request with all its repetitions and pauses. While a long answer is arriving, the time starts again with each
/// part of it, so that a slow line is no reason to give up.
/// </summary>
public sealed record TimeoutPolicy
{
    private const int DefaultTimeoutMs = 30000;

    /// <summary>No limit.</summary>
    public static readonly TimeoutPolicy NoTimeout = new() { Timeout = 0 };

    /// <summary>In milliseconds; 0 for no limit.</summary>
    public int Timeout { get; init; } = DefaultTimeoutMs;

    /// <summary>The limit as a duration; infinite for 0.</summary>
    internal TimeSpan Duration => Timeout > 0 ? TimeSpan.FromMilliseconds(Timeout) : System.Threading.Timeout.InfiniteTimeSpan;
}

namespace Zarn.Online.Retries;

/// <summary>
/// How long a request may take altogether, its repetitions and the waits between them included. While a long answer comes in,
/// the time begins anew with each part of it: a thin line is no reason to give up.
/// </summary>
public sealed record TimeoutPolicy
{
    private const int DefaultTimeoutMs = 30000;

    /// <summary>As long as it takes.</summary>
    public static readonly TimeoutPolicy NoTimeout = new() { Timeout = 0 };

    /// <summary>Milliseconds; 0 means as long as it takes.</summary>
    public int Timeout { get; init; } = DefaultTimeoutMs;

    /// <summary>The same as a duration, endless for 0.</summary>
    internal TimeSpan Duration => Timeout > 0 ? TimeSpan.FromMilliseconds(Timeout) : System.Threading.Timeout.InfiniteTimeSpan;
}

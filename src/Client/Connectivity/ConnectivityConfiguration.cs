namespace Zarn.Connectivity;

/// <summary>How often and how strictly the connection is measured.</summary>
public sealed record ConnectivityConfiguration
{
    /// <summary>Seconds until the next series while the league can't be reached.</summary>
    public double UnconnectedRefreshRateInSeconds { get; init; } = 1;

    /// <summary>Seconds until the next series while it can.</summary>
    public double ConnectedRefreshRateInSeconds { get; init; } = 5;

    /// <summary>Milliseconds after which an answer comes too late.</summary>
    public int PingTimeout { get; init; } = 2000;

    /// <summary>Pings in a series.</summary>
    public int PingCount { get; init; } = 3;

    /// <summary>The shortest pause between two pings, in milliseconds.</summary>
    public int JittersMinMs { get; init; } = 30;

    /// <summary>The longest pause between two pings, in milliseconds.</summary>
    public int JittersMaxMs { get; init; } = 100;

    /// <summary>So many failures in a series make a weak connection.</summary>
    public int DegradedThreshold { get; init; } = 2;

    /// <summary>So many failures in a row make none.</summary>
    public int NoInternetThreshold { get; init; } = 3;
}

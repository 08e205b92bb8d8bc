namespace Zarn.Connectivity;

/// <summary>How often and how strictly the connection is measured.</summary>
public sealed record ConnectivityConfiguration
{
    /// <summary>Seconds between two series while the league can't be reached.</summary>
    public double UnconnectedRefreshRateInSeconds { get; init; } = 1;

    /// <summary>Seconds between two series while the league can be reached.</summary>
    public double ConnectedRefreshRateInSeconds { get; init; } = 5;

    /// <summary>Milliseconds after which a ping counts as failed.</summary>
    public int PingTimeout { get; init; } = 2000;

    /// <summary>Pings in a series.</summary>
    public int PingCount { get; init; } = 3;

    /// <summary>The shortest pause between two pings, in milliseconds.</summary>
    public int JittersMinMs { get; init; } = 30;

    /// <summary>The longest pause between two pings, in milliseconds.</summary>
    public int JittersMaxMs { get; init; } = 100;

    /// <summary>From this number of failures in a series on, the connection is weak.</summary>
    public int DegradedThreshold { get; init; } = 2;

    /// <summary>After this number of failures in a row, the league can't be reached.</summary>
    public int NoInternetThreshold { get; init; } = 3;
}

namespace Zarn.Online.Sockets;

/// <summary>The address of a connection, and how to notice that it is dead.</summary>
public sealed record SocketSettings(Uri Url)
{
    /// <summary>The headers of the first request.</summary>
    public IReadOnlyDictionary<string, string> Headers { get; init; } = new Dictionary<string, string>();

    /// <summary>The frame that is sent when there is nothing else to send.</summary>
    public required byte[] Ping { get; init; }

    public TimeSpan PingInterval { get; init; } = TimeSpan.FromSeconds(20);

    /// <summary>Whether the league answers each ping with a frame. Otherwise only the system's own pings are answered.</summary>
    public bool IsPingAnswered { get; init; } = true;

    /// <summary>A connection without an answer for this long counts as dead.</summary>
    public TimeSpan LongestSilence { get; init; } = TimeSpan.FromSeconds(60);
}

namespace Zarn.Online.Sockets;

/// <summary>Where a connection leads, and how one finds out that it is dead.</summary>
public sealed record SocketSettings(Uri Url)
{
    /// <summary>What is said with the very first request.</summary>
    public IReadOnlyDictionary<string, string> Headers { get; init; } = new Dictionary<string, string>();

    /// <summary>What we say when there is nothing else to say.</summary>
    public required byte[] Ping { get; init; }

    public TimeSpan PingInterval { get; init; } = TimeSpan.FromSeconds(20);

    /// <summary>Whether the league says something to each ping. Otherwise only its machine does.</summary>
    public bool IsPingAnswered { get; init; } = true;

    /// <summary>After so long without an answer the connection is dead, whatever the system says.</summary>
    public TimeSpan LongestSilence { get; init; } = TimeSpan.FromSeconds(60);
}

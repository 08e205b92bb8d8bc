namespace Zarn.SportsData.Live;

/// <summary>What the live channel says to us; which members count depends on <see cref="Op"/>.</summary>
internal sealed record LeagueFrame
{
    public string Op { get; init; } = "";
    public string Subject { get; init; } = "";
    public LiveMessageType MessageType { get; init; }

    /// <summary>Number of the message within its subject.</summary>
    public long Seq { get; init; }

    /// <summary>Milliseconds since 1970 on the league's real clock.</summary>
    public long SentAt { get; init; }
    public string Content { get; init; } = "";
    public string Type { get; init; } = "";
    public string Info { get; init; } = "";
}

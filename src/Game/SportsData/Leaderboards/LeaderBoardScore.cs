namespace Zarn.SportsData.Leaderboards;

/// <summary>One row of an event's ranking.</summary>
public record LeaderBoardScore
{
    public Guid EventId { get; init; }

    /// <summary>The line-up that was ranked.</summary>
    public Guid DeckId { get; init; }
    public Guid PlayerId { get; init; }
    public float Score { get; init; }

    /// <summary>The place, from 1; equal scores share one.</summary>
    public int Position { get; init; }

    /// <summary>How many managers are ranked in the event.</summary>
    public int ProfileCount { get; init; }

    /// <summary>The row, from 0.</summary>
    public int Index { get; init; }
    public uint ManagerLevel { get; init; }
    public string PlayerName { get; init; } = "";
    public string PlayerAvatar { get; init; } = "";
    public string PlayerAvatarBackground { get; init; } = "";
}

using System.Text.Json.Serialization;

namespace Zarn.SportsData.Leaderboards;

/// <summary>One row of an event's ranking.</summary>
/// <remarks>Two are equal when the line-up has the same score and place. What is told of its manager may have changed meanwhile.</remarks>
public record LeaderBoardScore
{
    public Guid EventId { get; init; }

    /// <summary>The id of the manager's line-up.</summary>
    public Guid DeckId { get; init; }
    public Guid PlayerId { get; init; }
    public float Score { get; init; }

    /// <summary>The place, from 1; equal scores share one.</summary>
    public int Position { get; init; } = 1;

    /// <summary>How many managers are ranked in the event.</summary>
    public int ProfileCount { get; init; } = 1;

    /// <summary>The row, from 0.</summary>
    public int Index { get; init; } = 1;
    public uint ManagerLevel { get; init; }
    public string PlayerName { get; init; } = "";

    /// <summary>The manager's name, or a text for one without a name.</summary>
    [JsonIgnore]
    public TextData NameText => string.IsNullOrWhiteSpace(PlayerName) ? Texts.Ranking_UnknownManager : TextData.Literal(PlayerName);

    public string PlayerAvatar { get; init; } = "";
    public string PlayerAvatarBackground { get; init; } = "";

    private (Guid, Guid, Guid, float, int, int) Compared => (EventId, DeckId, PlayerId, Score, Position, Index);

    public virtual bool Equals(LeaderBoardScore? other) => other is not null && Compared == other.Compared;

    public override int GetHashCode() => Compared.GetHashCode();
}

/// <summary>Some rows of an event's ranking.</summary>
public sealed record LeaderBoardScoreList
{
    /// <summary>True until the ranking is final.</summary>
    public bool IsLive { get; init; }
    public List<LeaderBoardScore> Positions { get; init; } = [];
}

/// <summary>The player's own row of an event's ranking.</summary>
public sealed record ProfileLeaderBoardScore : LeaderBoardScore
{
    /// <summary>True until the ranking is final.</summary>
    public bool IsLive { get; init; }

    public bool Equals(ProfileLeaderBoardScore? other) => other is not null && base.Equals(other) && IsLive == other.IsLive;

    public override int GetHashCode() => HashCode.Combine(base.GetHashCode(), IsLive);
}

namespace Zarn.SportsData.Leaderboards;

/// <summary>The rows of an event's ranking that were loaded so far.</summary>
public sealed class EventLeaderboardData(Guid eventId)
{
    private readonly SortedDictionary<int, LeaderBoardScore> _rows = [];

    public Guid EventId { get; } = eventId;

    /// <summary>True until the ranking is final.</summary>
    public bool IsLive { get; private set; }

    /// <summary>How many managers are ranked in the event.</summary>
    public int ProfileCount { get; private set; }

    public IReadOnlyDictionary<int, LeaderBoardScore> Leaderboard => _rows;

    /// <summary>Adds newer rows. A manager who has moved is removed from the old row.</summary>
    internal void Merge(LeaderBoardScoreList list)
    {
        IsLive = list.IsLive;
        HashSet<Guid> moved = [.. list.Positions.Select(row => row.PlayerId)];
        foreach ((int index, _) in _rows.Where(row => moved.Contains(row.Value.PlayerId)).ToList())
            _rows.Remove(index);
        foreach (LeaderBoardScore row in list.Positions)
        {
            _rows[row.Index] = row;
            ProfileCount = row.ProfileCount;
        }
    }
}

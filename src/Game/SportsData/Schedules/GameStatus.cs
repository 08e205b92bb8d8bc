namespace Zarn.SportsData.Schedules;

/// <summary>Whether the game with the key <see cref="Id"/> has begun or ended.</summary>
public sealed class GameStatus
{
    public string Id { get; set; } = "";
    public Status Status { get; set; }
}

/// <summary>The league's answer to a request for the status of some games.</summary>
public sealed class GameStatusList
{
    public List<GameStatus> GameStatus { get; set; } = [];
}

/// <summary>Whether a real game has begun or ended, as the league sends it.</summary>
public enum Status
{
    NotStarted = 0,
    Started = 1,
    Ended = 2,
}

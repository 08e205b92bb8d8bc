namespace Zarn.SportsData.Schedules;

/// <summary>How far the game with the key <see cref="Id"/> is.</summary>
public sealed class GameStatus
{
    public string Id { get; set; } = "";
    public Status Status { get; set; }
}

/// <summary>The league's answer to a question for the state of some games.</summary>
public sealed class GameStatusList
{
    public List<GameStatus> GameStatus { get; set; } = [];
}

/// <summary>How far a real game is, as the league tells it.</summary>
public enum Status
{
    NotStarted = 0,
    Started = 1,
    Ended = 2,
}

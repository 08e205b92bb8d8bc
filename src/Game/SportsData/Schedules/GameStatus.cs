namespace Zarn.SportsData.Schedules;

/// <summary>How far the game with the key <see cref="Id"/> is.</summary>
public sealed class GameStatus
{
    public string Id { get; set; } = "";
    public Status Status { get; set; }
}

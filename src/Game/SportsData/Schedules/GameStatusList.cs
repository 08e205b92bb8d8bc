namespace Zarn.SportsData.Schedules;

/// <summary>The league's answer to a question for the state of some games.</summary>
public sealed class GameStatusList
{
    public List<GameStatus> GameStatus { get; set; } = [];
}

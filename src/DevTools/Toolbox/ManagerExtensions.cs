using Zarn.Events;
using Zarn.Results.Levels;
using Zarn.SportsData;

namespace Zarn.DevTools.Toolbox;

/// <summary>Additional methods for managers.</summary>
public static class ManagerExtensions
{
    /// <summary>The XP from a level to the next one; 0 for the highest level and for unknown ones.</summary>
    public static uint GetTotalXPNeededToReachNextLevel(this BattlepassManagerLevels levels, uint currentLevel) =>
        currentLevel >= 1 && currentLevel < levels.ManagerLevels.Count ? levels.ManagerLevels[(int)currentLevel - 1].XPNeededCurrentLevel : 0;

    /// <summary>The events that include a game.</summary>
    public static IReadOnlyList<ZarnEvent> GetEventsFromGameId(this IEventManager events, GameId gameId) =>
        [.. events.AvailableEvents.Value.Where(one => one.Games.Any(game => game.Id == gameId))];
}

using Zarn.Events;
using Zarn.Results.Levels;
using Zarn.SportsData;

namespace Zarn.DevTools.Toolbox;

/// <summary>More to ask the managers.</summary>
public static class ManagerExtensions
{
    /// <summary>The XP between a level and the next; 0 on the highest, and for one that doesn't exist.</summary>
    public static uint GetTotalXPNeededToReachNextLevel(this BattlepassManagerLevels levels, uint currentLevel) =>
        currentLevel >= 1 && currentLevel < levels.ManagerLevels.Count ? levels.ManagerLevels[(int)currentLevel - 1].XPNeededCurrentLevel : 0;

    /// <summary>The events that a game counts in.</summary>
    public static IReadOnlyList<ZarnEvent> GetEventsFromGameId(this IEventManager events, GameId gameId) =>
        [.. events.AvailableEvents.Value.Where(one => one.Games.Any(game => game.Id == gameId))];
}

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

    /// <summary>The events whose games are on.</summary>
    public static IReadOnlyList<ZarnEvent> GetLiveEvents(this IEventManager events) =>
        [.. events.AvailableEvents.Value.Where(static one => one.EventStatus == EventStatus.Live)];

    /// <summary>Those of some events in which the player has a line-up.</summary>
    public static IReadOnlyList<ZarnEvent> GetRegisteredEventsFromList(IEnumerable<ZarnEvent> events) => [.. events.Where(static one => one.Lineup is not null)];
}

using Zarn.SportsData.Plays;
using Zarn.SportsData.Schedules;

namespace Zarn.SportsData;

/// <summary>Provides the plays of games: real ones from the live channel, and those of lessons from a script.</summary>
public interface IPlayProvider
{
    /// <summary>A new play of a subscribed game, or its last one corrected (<see cref="PlayData.IsCorrection"/>).</summary>
    event Action<EventPlayData>? OnNewPlayByPlay;

    EventPlayData? GetLastPlayForGame(GameId gameId);

    /// <summary>The plays of the game, oldest first; empty without any.</summary>
    IReadOnlyList<EventPlayData> GetAllGamePlay(GameId gameId);

    /// <summary>Subscribes to the plays of an event's games, until the returned object is disposed.</summary>
    IDisposable SubscribeEvent(Guid eventId);

    /// <summary>The last play of a game; before the first one, a play that says that the game hasn't begun.</summary>
    EventPlayData LastPlayData(GameplaySchedule game) =>
        GetLastPlayForGame(game.GameKey) ?? EventPlayData.CreateBasePlayByPlay(game.GameKey, game.HomeTeam, game.AwayTeam);
}

using Zarn.SportsData.Plays;
using Zarn.SportsData.Schedules;

namespace Zarn.SportsData;

/// <summary>Tells what happens in real games: the live channel does, and in the tutorial a script.</summary>
public interface IPlayProvider
{
    /// <summary>A new play of a subscribed game, or its last one corrected (<see cref="PlayData.IsCorrection"/>).</summary>
    event Action<EventPlayData>? OnNewPlayByPlay;

    EventPlayData? GetLastPlayForGame(GameId gameId);

    /// <summary>The plays of the game, oldest first; empty without any.</summary>
    IReadOnlyList<EventPlayData> GetAllGamePlay(GameId gameId);

    /// <summary>Brings the plays of the event's games, at once or as soon as the channel is up, until what it returns is disposed of.</summary>
    IDisposable SubscribeEvent(Guid eventId);

    /// <summary>The last play, and before the first one that the game has still to begin.</summary>
    EventPlayData LastPlayData(GameplaySchedule game) =>
        GetLastPlayForGame(game.GameKey) ?? EventPlayData.CreateBasePlayByPlay(game.GameKey, game.HomeTeam, game.AwayTeam);
}

using Zarn.UI.Sounds;

namespace Zarn.GameCenter.Games;

/// <summary>
/// Adapts the music to an event with several games: it rises in the latest quarter of any, and when an own athlete is close to the goal line.
/// </summary>
internal sealed class GamesAtStake : Element
{
    /// <param name="watched">The event.</param>
    /// <param name="music">The music.</param>
    public GamesAtStake(WatchedEvent watched, LiveMusic music) => Follow(new GamesOfEvent(watched.Event, watched.Services.Plays), games => music.Tell(
        games.Select(static game => game.Quarter).DefaultIfEmpty().Max(),
        watched.PointsToMedal,
        games.Any(game => game.Next.IsRedZone && watched.Now.Lineup?.GetPlayerInTeamCount(game.Next.TeamNext, includeBench: false) > 0)));
}

using Zarn.UI.Sounds;

namespace Zarn.GameCenter.Games;

/// <summary>Lets the music rise with what is at stake in an event of several games: in the latest of them, and wherever an own athlete is close to the goal line.</summary>
internal sealed class GamesAtStake : Element
{
    /// <param name="watched">The event.</param>
    /// <param name="music">What rises.</param>
    public GamesAtStake(WatchedEvent watched, LiveMusic music) => Follow(new GamesOfEvent(watched.Event, watched.Services.Plays), games => music.Tell(
        games.Select(static game => game.Quarter).DefaultIfEmpty().Max(),
        watched.PointsToMedal,
        games.Any(game => game.Next.IsRedZone && watched.Now.Lineup?.GetPlayerInTeamCount(game.Next.TeamNext, includeBench: false) > 0)));
}

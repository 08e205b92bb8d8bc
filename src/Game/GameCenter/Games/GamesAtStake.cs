using Zarn.Engine;
using Zarn.UI;

namespace Zarn.GameCenter.Games;

/// <summary>Lets the music rise with what is at stake in an event of several games: in the latest of them, and wherever an own athlete is close to the goal line.</summary>
internal sealed class GamesAtStake : Element
{
    /// <param name="watched">The event.</param>
    /// <param name="music">What rises.</param>
    /// <param name="pointsToMedal">What the line-up lacks for its next medal at the moment.</param>
    public GamesAtStake(WatchedEvent watched, LiveMusic music, Func<float?> pointsToMedal) => Follow(new GamesOfEvent(watched.Event, watched.Services.Plays), games => music.Tell(
        games.Select(static game => game.Quarter).DefaultIfEmpty().Max(),
        pointsToMedal(),
        games.Any(game => game.Next.IsRedZone && watched.Now.Lineup?.GetPlayerInTeamCount(game.Next.TeamNext, includeBench: false) > 0)));
}

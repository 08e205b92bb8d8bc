using System.Runtime.CompilerServices;

namespace Zarn.League.Games;

/// <summary>Merges the plays of several games into one list, in the order in which they are told.</summary>
internal sealed class GamePlays(LeagueSeason season)
{
    /// <summary>By the first of the games: when the season forgets that one, the merged list goes too.</summary>
    private readonly ConditionalWeakTable<GameRun, Merged> _merged = [];

    /// <param name="gameKeys">Games that haven't kicked off are allowed; they have no plays.</param>
    public IReadOnlyList<TimedPlay> Of(IReadOnlyList<string> gameKeys)
    {
        GameRun[] games = [.. gameKeys.Select(season.Run).OfType<GameRun>()];
        if (games.Length == 0)
            return [];
        if (games.Length == 1)
            return games[0].Plays;
        if (_merged.TryGetValue(games[0], out Merged? known) && known.Games.SequenceEqual(games))
            return known.Plays;
        // Plays of the same moment stay in the order of the games, so that the list is always the same, also after a restart.
        TimedPlay[] plays = [.. games.SelectMany(game => game.Plays).OrderBy(play => play.At)];
        _merged.AddOrUpdate(games[0], new Merged(games, plays));
        return plays;
    }

    /// <summary>How many of the plays have been told by a moment.</summary>
    public static int Told(IReadOnlyList<TimedPlay> plays, DateTime moment)
    {
        int low = 0, high = plays.Count;
        while (low < high)
        {
            int middle = (low + high) / 2;
            if (plays[middle].At <= moment)
                low = middle + 1;
            else
                high = middle;
        }
        return low;
    }

    private sealed record Merged(GameRun[] Games, TimedPlay[] Plays);
}

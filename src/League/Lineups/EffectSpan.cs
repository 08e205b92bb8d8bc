using Zarn.League.Football;
using Zarn.League.Games;

namespace Zarn.League.Lineups;

/// <summary>
/// The plays for which a modifier or a coach booster counts. It lasts for a while of the game clock and crosses the end of a
/// quarter once at most.
/// </summary>
/// <param name="First">Number of the play with which it begins.</param>
/// <param name="Quarter">In which it stops.</param>
/// <param name="SecondsLeft">On the clock of that quarter.</param>
internal readonly record struct EffectSpan(int First, int Quarter, int SecondsLeft)
{
    /// <summary>Such as "3", "OT" or "OT2".</summary>
    public string QuarterName => Quarter switch
    {
        <= GameState.LastQuarter => $"{Quarter}",
        GameState.LastQuarter + 1 => "OT",
        _ => $"OT{Quarter - GameState.LastQuarter}",
    };

    /// <param name="start">A whole second.</param>
    /// <param name="told">How many plays there are so far.</param>
    /// <returns>Null as long as no play has followed the start.</returns>
    public static EffectSpan? Of(GameRun game, DateTime start, int seconds, int told)
    {
        long second = new DateTimeOffset(start).ToUnixTimeSeconds();
        for (int number = 0; number < told; number++)
        {
            if (game.Plays[number].Play.PlayTime >= second)
                return From(game, number, seconds, told);
        }
        return null;
    }

    /// <param name="first">Number of the play with which it begins.</param>
    /// <returns>Null as long as that hasn't been told.</returns>
    public static EffectSpan? From(GameRun game, int first, int seconds, int told)
    {
        if (first >= told)
            return null;
        Play play = game.Plays[first].Play;
        int left = play.SecondsLeft - seconds;
        return left >= 0
            ? new EffectSpan(first, play.Quarter, left)
            : new EffectSpan(first, play.Quarter + 1, left + GameState.SecondsIn(play.Quarter + 1, game.SeasonType));
    }

    /// <summary>Whether its end stands on the clock, so that the manager may go on. A play that takes no time is still covered then.</summary>
    public static bool IsOver(GameRun game, DateTime start, int seconds, DateTime now)
    {
        int told = game.Told(now);
        return Of(game, start, seconds, told) is { } span && span.IsReached(game.Plays[told - 1].Play);
    }

    /// <param name="last">The newest play.</param>
    public bool IsReached(Play last) => last.Quarter > Quarter || (last.Quarter == Quarter && last.SecondsLeft <= SecondsLeft);

    public bool Covers(int number, Play play) =>
        number >= First && (play.Quarter < Quarter || (play.Quarter == Quarter && play.SecondsLeft >= SecondsLeft));
}

using Zarn.League.Football;
using Zarn.League.Games;

namespace Zarn.League.Lineups;

/// <summary>
/// The plays during which a modifier or a coach booster works. It lasts for some time of the game clock and can reach into the next
/// quarter, but not further.
/// </summary>
/// <param name="First">Number of the play with which it begins.</param>
/// <param name="Quarter">The quarter in which it ends.</param>
/// <param name="SecondsLeft">Seconds left in that quarter when it ends.</param>
internal readonly record struct EffectSpan(int First, int Quarter, int SecondsLeft)
{
    /// <summary>Such as "3", "OT" or "OT2".</summary>
    public string QuarterName => Quarter switch
    {
        <= GameState.LastQuarter => $"{Quarter}",
        GameState.LastQuarter + 1 => "OT",
        _ => $"OT{Quarter - GameState.LastQuarter}",
    };

    /// <param name="start">In whole seconds.</param>
    /// <param name="told">How many plays have been told so far.</param>
    /// <returns>Null until there is a play after the start.</returns>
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
    /// <returns>Null until that play has been told.</returns>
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

    /// <summary>
    /// Whether the clock has reached its end, so that the manager can use the next one. Further plays at the same second still count
    /// for it.
    /// </summary>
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

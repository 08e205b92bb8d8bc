using Zarn.League.Football;

namespace Zarn.League.Games;

/// <summary>A line of a game's play-by-play, and the moment at which clients are told.</summary>
internal sealed record TimedPlay(string GameKey, Play Play, DateTime At)
{
    /// <summary>The points that the play gives to line-ups with its athletes.</summary>
    public IReadOnlyList<ScoredAction> Scored { get; } = Scoring.Score(Play);

    /// <summary>A play told at a moment. The play itself gets the same time, in whole seconds.</summary>
    public static TimedPlay Tell(string gameKey, Play play, DateTime at) =>
        new(gameKey, play with { PlayTime = new DateTimeOffset(at).ToUnixTimeSeconds() }, at);
}

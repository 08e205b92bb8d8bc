using Zarn.League.Football;

namespace Zarn.League.Games;

/// <summary>A line of a game's play-by-play, and when the league tells it.</summary>
internal sealed record TimedPlay(string GameKey, Play Play, DateTime At)
{
    /// <summary>What the play earns those who field its athletes.</summary>
    public IReadOnlyList<ScoredAction> Scored { get; } = Scoring.Score(Play);

    /// <summary>The same play told at a moment, which it carries itself in whole seconds.</summary>
    public static TimedPlay Tell(string gameKey, Play play, DateTime at) =>
        new(gameKey, play with { PlayTime = new DateTimeOffset(at).ToUnixTimeSeconds() }, at);
}

using Zarn.SportsData.Plays;
using Zarn.SportsData.Scores;

namespace Zarn.GameCenter.Lineup;

/// <summary>
/// A modifier or a coach booster, and how much longer it works. A player who joins late hasn't received the play with which it began, so its end
/// comes from the score as soon as that holds it.
/// </summary>
/// <param name="span">The start and duration, as bought.</param>
/// <param name="told">The effect in the score; null while it isn't there.</param>
/// <param name="game">The game in which it works.</param>
internal sealed class BoughtEffect(EffectSpan span, TimedEffect? told, AthleteGame game)
{
    public bool HasBegun => told is not null || span.HasBegun(game.Plays);

    /// <summary>The time left, such as "4:10"; the whole duration before it begins, and null after its end.</summary>
    public string? TimeLeft => told is null ? span.GetTimeLeft(game.Plays, game.Schedule.SeasonType) : told.GetTimeLeft(game.Plays[^1], game.Schedule.SeasonType, span.Seconds);
}

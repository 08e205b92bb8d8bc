using Zarn.SportsData.Plays;
using Zarn.SportsData.Scores;

namespace Zarn.GameCenter.Lineup;

/// <summary>
/// A modifier or a coach booster and how long it works. Whoever comes in late hasn't seen the play with which it began, so once the
/// league has told its end, that holds.
/// </summary>
/// <param name="span">What was bought.</param>
/// <param name="told">What the score tells of it; absent as long as it doesn't.</param>
/// <param name="game">Where it works.</param>
internal sealed class BoughtEffect(EffectSpan span, TimedEffect? told, AthleteGame game)
{
    public bool HasBegun => told is not null || span.HasBegun(game.Plays);

    /// <summary>Such as "4:10"; all of it as long as it hasn't begun, and absent once it is over.</summary>
    public string? TimeLeft => told is null ? span.GetTimeLeft(game.Plays, game.Schedule.SeasonType) : told.GetTimeLeft(game.Plays[^1], game.Schedule.SeasonType, span.Seconds);
}

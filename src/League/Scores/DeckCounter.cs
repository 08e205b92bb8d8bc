/*
 * Turns a line-up and a moment into a DeckScore. Count makes one CardScore per card, then walks
 * the told plays of each game: for a scored action, Line builds the entry, Earn fills in its
 * points, and the entry is added to the card and, if the card is fielded, to the line-up's total.
 * FindEffects runs once per game before its plays, since Earn's boosts depend on the spans it
 * finds. Nothing is kept between calls.
 */
using System.Globalization;
using Zarn.League.Events;
using Zarn.League.Football;
using Zarn.League.Games;
using Zarn.League.Lineups;

namespace Zarn.League.Scores;

/// <summary>
/// Works out a line-up's points at a moment, always from the first play on. So corrections, swaps and boosters need no bookkeeping, and
/// a restart changes nothing.
/// </summary>
internal sealed class DeckCounter(LeagueSeason season)
{
    /// <param name="position">The line-up's rank, which is worked out elsewhere.</param>
    public DeckScore Count(Contest contest, Lineup lineup, DateTime moment, int position)
    {
        var score = new DeckScore(contest.Id, position);
        (LineupCard Card, CardScore Score)[] cards = [.. lineup.Cards.Select(card => (card, new CardScore(card.HashCode)))];
        // The score's lists hold the same CardScore objects as the array, so points added later
        // show up there too.
        foreach ((LineupCard card, CardScore earned) in cards)
            (card.WasFieldedBy(moment) ? score.CardScores : score.BenchScore.CardScores).Add(earned);

        foreach (GameReference reference in contest.Games)
        {
            if (season.Run(reference.Id) is not { } game)
                continue;
            int told = game.Told(moment);
            Effects effects = FindEffects(lineup, game, told, score);
            for (int number = 0; number < told; number++)
            {
                TimedPlay play = game.Plays[number];
                // Whether a play is corrected depends on how many plays are told, so one that
                // counts at this moment can drop out at a later one.
                if (play.Scored.Count > 0 && !game.IsCorrected(number, told))
                    Add(play, number, effects);
            }
        }
        return score;

        void Add(TimedPlay play, int number, Effects effects)
        {
            foreach (ScoredAction action in play.Scored)
            {
                foreach ((LineupCard card, CardScore earned) in cards)
                {
                    if (card.Face.Athlete != action.AthleteId)
                        continue;
                    // A fielded card earns only from plays during its time on the field. A bench
                    // card earns from all of them, but without effects and outside the line-up's
                    // total.
                    bool fielded = card.WasFieldedBy(moment);
                    if (fielded && !card.PlaysAt(play.At))
                        continue;
                    StatsScore line = Line(play, action);
                    Earn(line, action, card.Face, fielded ? effects.At(number, play.Play, card) : default);
                    earned.StatsScores.Add(line);
                    earned.Add(line);
                    if (fielded)
                        score.Add(line);
                }
            }
        }
    }

    /// <summary>
    /// Besides returning the effects, this lists them in the score. One that has no span at this
    /// number of told plays is left out of both.
    /// </summary>
    private static Effects FindEffects(Lineup lineup, GameRun game, int told, DeckScore score)
    {
        List<(AppliedModifier, EffectSpan)> modifiers = [];
        foreach (AppliedModifier modifier in lineup.Modifiers.Where(modifier => modifier.GameId == game.Key))
        {
            if (EffectSpan.Of(game, modifier.Start, modifier.Seconds, told) is not { } span)
                continue;
            modifiers.Add((modifier, span));
            score.ModifierScores.Add(new ModifierScore(
                span.QuarterName, span.SecondsLeft, Unix(modifier.Start), modifier.CardHashCode, modifier.HashCode, modifier.Action));
        }
        List<(AppliedBooster, EffectSpan)> boosters = [];
        foreach (AppliedBooster booster in lineup.Boosters.Where(booster => booster.GameId == game.Key))
        {
            if (booster.In(game, told) is not { } span)
                continue;
            boosters.Add((booster, span));
            score.CoachBoosterScores.Add(new CoachBoosterScore(game.Key, Unix(booster.Start), span.QuarterName, span.SecondsLeft));
        }
        return new Effects(modifiers, boosters);
    }

    private static StatsScore Line(TimedPlay timed, ScoredAction action)
    {
        Play play = timed.Play;
        return new StatsScore(
            play.PlayId, timed.GameKey, action.Rule.Action, action.Quantity.ToString(CultureInfo.InvariantCulture),
            play.Quarter, play.SecondsLeft, play.PlayType, play.PlaySubType, action.Rule.Value);
    }

    private static void Earn(StatsScore line, ScoredAction action, CardFace card, (IEnumerable<Boost> Modifiers, decimal Booster) effects)
    {
        decimal fantasy = action.Quantity * (decimal)action.Rule.Factor;
        line.FantasyPoints = fantasy;
        if (action.Rule.Ability is { } fitting)
        {
            line.PlayerAbilityPoints = fantasy * card.Adds.GetValueOrDefault(fitting);
            // Boosts add up instead of multiplying, as each gives its factor less one: 1.5 and 1.2
            // on 10 points give 5 + 2 = 7. Modifiers is null for bench cards, whose effects are
            // the default tuple.
            line.ModifierPoints = fantasy * (effects.Modifiers ?? []).Where(boost => boost.Ability == fitting).Sum(boost => boost.Factor - 1);
        }
        // This must come last: TotalScore then holds the other three sources, while BoosterPoints
        // is still 0. With 10 + 5 + 7 points and a share of 0.5, the booster gives 11.
        line.BoosterPoints = line.TotalScore * effects.Booster;
    }

    private static long Unix(DateTime time) => new DateTimeOffset(time).ToUnixTimeSeconds();

    /// <summary>The modifiers and boosters that raise points in one game.</summary>
    private readonly struct Effects(List<(AppliedModifier Modifier, EffectSpan Span)> modifiers, List<(AppliedBooster Booster, EffectSpan Span)> boosters)
    {
        /// <summary>
        /// A modifier raises only the card with its hash code, a booster any card asked about. If
        /// several boosters cover a play, the first in the list counts; if none does, the share is
        /// 0.
        /// </summary>
        public (IEnumerable<Boost> Modifiers, decimal Booster) At(int number, Play play, LineupCard card) => (
            modifiers.Where(one => one.Modifier.CardHashCode == card.HashCode && one.Span.Covers(number, play)).SelectMany(one => one.Modifier.Boosts),
            boosters.Where(one => one.Span.Covers(number, play)).Select(one => one.Booster.Share).FirstOrDefault());
    }
}

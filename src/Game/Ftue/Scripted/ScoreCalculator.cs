/*
 * Keeps the score of one line-up in a single object and changes it in place, so whoever needs an
 * earlier state must copy it. UpdateCardScores has to come first, because it makes the entries
 * that the other methods fill, and again after each swap. InitializeScenarioDeckScore can then set
 * starting points. For each play, AddPlayDataToDeckScore begins newly bought effects, gets the
 * earnings of each card from GetEarnings and adds them to its entry. Each of these three ends with
 * SumUp, so the totals match the entries.
 */
using System.Globalization;
using Zarn.Events;
using Zarn.Events.Configuration;
using Zarn.SportsData;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Schedules;
using Zarn.SportsData.Scores;
using Zarn.Store.Cards;

namespace Zarn.Ftue.Scripted;

/// <summary>Calculates the score of a line-up play by play, as the league does for real games.</summary>
/// <param name="rules">The settings of modifiers and coach boosters.</param>
internal sealed class ScoreCalculator(ILive<EventConfig> rules)
{
    private static readonly ScoreCalculatorStatType[] _types = Enum.GetValues<ScoreCalculatorStatType>();

    /// <summary>The points of the live lesson's line-up in the first three quarters.</summary>
    private static readonly float[] _startOnField = [6.25f, 11.42f, 10.02f, 4.24f, 6.14f], _startOnBench = [10.25f, 20.42f];

    /// <summary>The score. It is the same object during the whole match.</summary>
    public EventDeckScoreData CurrentDeckScoreData { get; } = new() { Position = 1 };

    /// <summary>Adds athletes who have come in from the bench. Those who go out keep their points.</summary>
    public void UpdateCardScores(EventLineup lineup)
    {
        EventDeckScoreData score = CurrentDeckScoreData;
        score.EventId = lineup.EventId;
        // Entries are found by HashCode and not by slot, so an athlete who comes in gets his own
        // entry beside that of the one he replaces. After one swap, a field of 5 has 6 entries.
        foreach (LineupPlayer slot in lineup.ActiveSlots.Where(slot => score.Of(slot.HashCode) is null))
            score.CardScores.Add(new CardScore { HashCode = slot.HashCode });
        // The points that an athlete earned on the bench don't count once he comes in.
        score.BenchScore.CardScores.RemoveAll(card => score.Of(card.HashCode) is not null);
        // One who has gone out still has his entry on the field, so he gets none on the bench.
        foreach (LineupPlayer slot in lineup.BenchedSlots.Where(slot => score.OfFieldOrBench(slot.HashCode) is null))
            score.BenchScore.CardScores.Add(new CardScore { HashCode = slot.HashCode });
        SumUp();
    }

    /// <summary>Sets the points of the earlier quarters.</summary>
    public void InitializeScenarioDeckScore()
    {
        EventDeckScoreData score = CurrentDeckScoreData;
        // Zip pairs points and entries by their order and ends with the shorter list, so this
        // belongs after the first UpdateCardScores and before a swap. Five athletes on the field
        // start with 38.07 points together.
        foreach ((CardScore card, float points) in score.CardScores.Zip(_startOnField))
            card.TotalScore = points;
        foreach ((CardScore card, float points) in score.BenchScore.CardScores.Zip(_startOnBench))
            card.TotalScore = points;
        SumUp();
    }

    /// <summary>Adds the points of a play. Modifiers and boosters that were bought before it begin with it.</summary>
    public void AddPlayDataToDeckScore(EventPlayData play, EventLineup lineup)
    {
        EventDeckScoreData score = CurrentDeckScoreData;
        // Comes before the earnings, so that an effect bought since the last play already counts
        // for this one.
        BeginEffects(play, lineup);
        // Several boosters at work at once don't add up: the rate is the same as for one, and 0
        // without one.
        double coach = score.CoachBoosterScores.Exists(booster => booster.GameId == play.GameId && Works(booster, play)) ? rules.Value.CoachBooster.Value : 0;
        foreach (LineupPlayer slot in lineup.ActiveSlots)
        {
            foreach (StatsScores earned in GetEarnings(slot, play, FindModifiers(slot, play), coach))
            {
                Add(score.Of(slot.HashCode), earned);
                score.FantasyPoints += earned.FantasyPoints;
                score.PlayerAbilityPoints += earned.PlayerAbilityPoints;
                score.ModifierPoints += earned.ModifierPoints;
                score.BoosterPoints += earned.BoosterPoints;
            }
        }
        // The bench earns points without modifiers or a coach booster, and they are kept apart
        // from the score of the field. Locked athletes have been swapped out and earn no more.
        foreach (LineupPlayer slot in lineup.BenchedSlots.Where(static slot => !slot.Locked))
        {
            foreach (StatsScores earned in GetEarnings(slot, play, [], coach: 0))
                Add(score.BenchScore.Of(slot.HashCode), earned);
        }
        SumUp();
    }

    /// <summary>
    /// A card without an entry is passed over.
    /// </summary>
    private static void Add(CardScore? card, StatsScores earned)
    {
        if (card is null)
            return;
        card.StatsScores.Add(earned);
        card.TotalScore += earned.TotalScore;
        card.FantasyPoints += earned.FantasyPoints;
        card.PlayerAbilityPoints += earned.PlayerAbilityPoints;
        card.ModifierPoints += earned.ModifierPoints;
        card.BoosterPoints += earned.BoosterPoints;
    }

    /// <summary>The points of a card in a play, one entry for each statistic.</summary>
    private static IEnumerable<StatsScores> GetEarnings(LineupPlayer slot, EventPlayData play, FantasyScoreValues[] modifiers, double coach)
    {
        if (slot.CardValue is not { } card)
            yield break;
        // Leaves the lines of this athlete that fit the card's team. A play without such a line
        // gives the card no entries at all.
        PlayerPlayStat[] his = [.. play.Play.Stats.Where(line => line.AthleteId == card.ZarnId && (card.Team == line.Team || card.Team == play.Play.Opponent))];
        if (his.Length == 0)
            yield break;
        FantasyScoreValues abilities = FantasyScoreValues.Of(card.Abilities);
        foreach (ScoreCalculatorStatType type in _types)
        {
            int count = his.Sum(line => line.Count(type));
            if (count == 0)
                continue;
            // Abilities are a share on top, modifiers are factors of which the part above 1
            // counts. If 2 actions at 6 points give 12, an ability of 0.1 adds 1.2 and a modifier
            // of 1.5 adds 6. Two modifiers of 1.5 and 2 add 6 + 12 = 18, as they aren't multiplied
            // with each other. A factor below 1 takes nothing away. A coach rate of 0.2 then adds
            // 0.2 * (12 + 1.2 + 6) = 3.84.
            double fantasy = count * FantasyScoreValues.Points[type], ability = fantasy * abilities[type], modified = modifiers.Sum(modifier => fantasy * Math.Max(0, modifier[type] - 1));
            yield return new StatsScores
            {
                GameId = play.GameId,
                PlayId = play.Play.PlayId,
                Quarter = play.Play.Quarter,
                QuarterRemainingSeconds = play.Play.ClockSeconds,
                Action = type.GetStatName(),
                ActionValue = type.GetAction(),
                ActionQuantity = count.ToString(CultureInfo.InvariantCulture),
                FantasyPoints = (float)fantasy,
                PlayerAbilityPoints = (float)ability,
                ModifierPoints = (float)modified,
                BoosterPoints = (float)((fantasy + ability + modified) * coach),
            };
        }
    }

    /// <summary>
    /// Quarters count up but the clock counts down. An effect that stops in quarter 4 with 300
    /// seconds left works in quarter 3, and in quarter 4 at 310 and 300 seconds, but not at 290.
    /// </summary>
    private static bool Works(TimedEffect effect, EventPlayData play)
    {
        int quartersLeft = GameTimeCompute.GetQuarterValue(effect.StopQuarter) - play.Play.Quarter;
        return play.Play.PlayTime >= effect.StartTime && (quartersLeft > 0 || (quartersLeft == 0 && play.Play.ClockSeconds >= effect.StopRemainingSeconds));
    }

    /// <summary>
    /// Runs with each play, so it must skip what has already begun. A booster is known by its start
    /// in seconds, a modifier by its ModifierHashCode.
    /// </summary>
    private void BeginEffects(EventPlayData play, EventLineup lineup)
    {
        EventDeckScoreData score = CurrentDeckScoreData;
        foreach (CoachBoosterActivation booster in lineup.CoachBoosters.Where(booster => !score.CoachBoosterScores.Exists(known => known.StartTime == Unix(booster.StartDate))))
            score.CoachBoosterScores.Add(Begin(new CoachBoosterScores { GameId = play.GameId }, booster.StartDate, booster.Duration, play));
        foreach (ModifierActivation bought in lineup.Modifiers.Where(bought => !score.ModifierScores.Exists(known => known.ModifierHashCode == bought.ModifierHashCode)))
        {
            // A modifier that the settings don't have gets no entry. FindModifiers relies on this
            // when it looks up the settings of an entry without a check for null.
            if (FindModifier(bought.ModifierId) is not { } modifier)
                continue;
            score.ModifierScores.Add(Begin(new ModifierScores
            {
                FtueCardId = bought.CardId,
                FtueModifierId = bought.ModifierId,
                CardHashCode = bought.HashCode,
                ModifierHashCode = bought.ModifierHashCode,
                Action = ScoredStats.GetActionOfModifier(modifier.Name),
            }, bought.StartDate, (int)modifier.Time, play));
        }
    }

    private static T Begin<T>(T effect, DateTime bought, int seconds, EventPlayData play) where T : TimedEffect
    {
        // The duration runs from this play, the first one after the purchase, so time between the
        // purchase and the play isn't lost. The start is still the time of purchase, which lets
        // this play count.
        EndQuarterTime end = new(play, seconds, Season.REG);
        (effect.StartTime, effect.StopQuarter, effect.StopRemainingSeconds) = (Unix(bought), end.Quarter, end.TimeInSec);
        return effect;
    }

    /// <summary>
    /// Drops fractions of a second, so times within the same second count as equal.
    /// </summary>
    private static long Unix(DateTime time) => (long)(time - DateTime.UnixEpoch).TotalSeconds;

    private ModifierConfig? FindModifier(Guid id) => rules.Value.FreeModifiers.Modifiers.Find(one => one.Id == id);

    /// <summary>The modifiers that are active on a card. An athlete who has gone out has lost his.</summary>
    private FantasyScoreValues[] FindModifiers(LineupPlayer slot, EventPlayData play) =>
    [
        .. CurrentDeckScoreData.ModifierScores.Where(modifier => modifier.CardHashCode == slot.HashCode && Works(modifier, play))
            .Select(modifier => FantasyScoreValues.Of(FindModifier(modifier.FtueModifierId)!.Abilities)),
    ];

    /// <summary>
    /// Adds up all entries anew instead of adding to the old total, so it can run after each
    /// change. Athletes who have gone out are still among the entries and keep counting; the bench
    /// has its own total.
    /// </summary>
    private void SumUp()
    {
        // Without the rounding, the fractions can end just below a medal's points.
        CurrentDeckScoreData.TotalScore = (float)Math.Round(CurrentDeckScoreData.CardScores.Sum(static card => (double)card.TotalScore), 4);
        CurrentDeckScoreData.BenchScore.TotalScore = CurrentDeckScoreData.BenchScore.CardScores.Sum(static card => card.TotalScore);
    }
}

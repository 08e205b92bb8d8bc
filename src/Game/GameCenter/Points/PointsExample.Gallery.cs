/*
 * Builds a sample athlete's scoring from fixed numbers. Banks lists the plays from the first to
 * the last and adds up their points, while Catch turns one caught pass into two or three entries,
 * each begun by Line. Line fills in only the plain fantasy points, so Catch adds the card, coach
 * and modifier parts before it yields an entry.
 */
using Zarn.Events.Configuration;
using Zarn.SportsData.Scores;
using Zarn.Store;
using Zarn.Store.Cards;

namespace Zarn.GameCenter.Points;

/// <summary>An example of an athlete's points.</summary>
internal static class PointsExample
{
    private const float CardBonus = 0.25f, Coach = 0.15f, Boosted = 0.2f;

    /// <summary>
    /// Value is 1 + 0.2 = 1.2. Catch takes its extra 0.2 from the same constant, so the two change
    /// together.
    /// </summary>
    public static ModifierConfig Catches { get; } = new() { Id = Guid.NewGuid(), Name = "RECEPTION", Time = 600, Cost = 5, Abilities = [new Ability { Name = AbilityType.Reception, Value = 1 + Boosted }] };

    /// <summary>The score of the line-up's first card: with a coach booster at first, and a modifier from the second quarter on.</summary>
    public static CardScore Banks
    {
        get
        {
            // A filled list, because Catch would make new entries at each enumeration. The fantasy
            // points come to 19.4: 10.4 for yards, 5 for receptions, 6 for the touchdown and -2
            // for the fumble.
            List<StatsScores> actions =
            [
                .. Catch(1, 680, 14), .. Catch(1, 276, 28, isTouchdown: true), .. Catch(2, 425, 22),
                Line(2, 131, "Fumble Lost", ScoreAction.FumbleLost, -2, 1), .. Catch(2, 48, 31), .. Catch(5, 312, 9),
            ];
            return new CardScore
            {
                HashCode = 1,
                TotalScore = actions.Sum(static action => action.TotalScore),
                FantasyPoints = actions.Sum(static action => action.FantasyPoints),
                PlayerAbilityPoints = actions.Sum(static action => action.PlayerAbilityPoints),
                BoosterPoints = actions.Sum(static action => action.BoosterPoints),
                ModifierPoints = actions.Sum(static action => action.ModifierPoints),
                StatsScores = actions,
            };
        }
    }

    private static IEnumerable<StatsScores> Catch(int quarter, int secondsLeft, int yards, bool isTouchdown = false)
    {
        yield return Line(quarter, secondsLeft, "Receiving Yards", ScoreAction.ReceivingYards, yards / 10f, yards);
        // The modifier adds 0.2 in quarter 2 only, so the catch in quarter 5 gets none.
        StatsScores caught = Line(quarter, secondsLeft, "Receptions", ScoreAction.Reception, 1, 1);
        (caught.PlayerAbilityPoints, caught.ModifierPoints) = (CardBonus, quarter == 2 ? Boosted : 0);
        yield return caught;
        if (!isTouchdown)
            yield break;
        StatsScores touchdown = Line(quarter, secondsLeft, "Receiving Touchdowns", ScoreAction.ReceivingTouchdown, 6, 1);
        // 6 * 0.15 = 0.9, kept apart from the 6 fantasy points.
        touchdown.BoosterPoints = 6 * Coach;
        yield return touchdown;
    }

    private static StatsScores Line(int quarter, int secondsLeft, string name, ScoreAction action, float points, int quantity) =>
        new() { Quarter = quarter, QuarterRemainingSeconds = secondsLeft, Action = name, ActionValue = action, FantasyPoints = points, ActionQuantity = $"{quantity}" };
}

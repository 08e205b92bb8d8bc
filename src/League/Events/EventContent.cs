/*
 * Copies a contest into anonymous objects that hold only what clients may see. ContestBook puts
 * the result of Of into each event's entity; Targets and Period build the nested parts. State such
 * as Over, Owed, Kickoff and Field is left out, so a new property of Contest stays hidden until it
 * is added here.
 */
namespace Zarn.League.Events;

/// <summary>Turns events into the form that clients read.</summary>
internal static class EventContent
{
    /// <summary>
    /// Members without a name of their own take that of the property they copy, so renaming a
    /// property in Contest also renames it in this object. The lists are lazy queries that run when
    /// the object is read.
    /// </summary>
    public static object Of(Contest contest) => new
    {
        contest.Id,
        contest.GroupId,
        contest.DebugName,
        contest.TitleEventName,
        contest.Type,
        contest.EventCategory,
        contest.Mode,
        contest.Rarity,
        Dates = new { Availability = Period(contest.Dates.Availability), Visibility = Period(contest.Dates.Visibility) },
        Constraint = new
        {
            contest.Constraint.SalaryCap,
            contest.Constraint.ModifiersCap,
            contest.Constraint.ActiveSlots,
            contest.Constraint.BenchedSlots,
        },
        contest.Tier,
        Rules = new
        {
            Positions = contest.Rules.Positions.Select(rule => new { rule.Min, rule.Max, rule.Position }),
            Rarities = contest.Rules.Rarities.Select(rule => new { rule.Min, rule.Max, rule.Rarity }),
            contest.Rules.AllowBenchingFreeAgent,
        },
        Games = contest.Games.Select(game => new { game.Id }),
        SalaryRules = new { contest.SalaryRules.Premium, contest.SalaryRules.Legendary, contest.SalaryRules.FreeAgent },
        contest.LendsEverybody,
        Players = contest.Players.Select(athlete => new { athlete.ZarnId, athlete.Salary }),
        UIData = new
        {
            contest.UIData.TitleImage,
            contest.UIData.TitleImageSecondary,
            contest.UIData.EventImage,
            contest.UIData.BackgroundImage,
            GameMode = new
            {
                contest.UIData.GameMode.Id,
                contest.UIData.GameMode.DefaultAdrenaline,
                contest.UIData.GameMode.DefaultSalaryCap,
                contest.UIData.GameMode.DefaultBenchedSlots,
            },
        },
        TargetThresholds = Targets(contest),
    };

    /// <summary>
    /// Keeps the order of TargetThresholds, which the planner fills from the lowest rank up.
    /// </summary>
    public static IEnumerable<object> Targets(Contest contest) => contest.TargetThresholds.Select(target => new
    {
        target.Threshold,
        target.Rank,
        Rewards = target.Rewards.Select(reward => new { reward.ItemId, reward.Quantity }),
    });

    private static object Period(Period period) => new { period.Start, period.End };
}

using Zarn.League.Events;
using Zarn.League.Hosting;
using Zarn.League.World;

namespace Zarn.League.Lineups;

/// <summary>The rules that a line-up must keep, when it is registered and after every swap.</summary>
internal static class LineupRules
{
    /// <summary>Refuses active cards that break the event's rules.</summary>
    /// <returns>Their salary.</returns>
    public static int Check(Contest contest, Card[] active)
    {
        int salary = active.Sum(card => contest.SalaryOf(card) ?? 0);
        if (salary > contest.Constraint.SalaryCap)
            throw Refusal.Rule(2005, $"{salary} is above the salary cap of {contest.Constraint.SalaryCap}");
        if (contest.Rules.Missed(active) > 0)
            throw Refusal.Rule(2006, "A rule for positions or rarities is broken");
        return salary;
    }

    /// <summary>Refuses a bench that can't be registered. After swaps such a bench is allowed.</summary>
    public static void CheckBench(Contest contest, Card[] bench)
    {
        if (!contest.Rules.AllowBenchingFreeAgent && Array.Exists(bench, card => card.CardType == ItemType.FreeAgent))
            throw Refusal.Rule(2006, "Free agents can't sit on the bench here");
    }
}

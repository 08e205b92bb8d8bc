/*
 * Groups contests and asserts two things, that each one's highest salaries exceed its cap and that
 * thresholds don't fall from one contest to the next, so a broken rule throws in the caller.
 */
using Zarn.League.Events;
using Zarn.League.World;

namespace Zarn.League.Tests.Balance;

/// <summary>Rules that every event keeps, special ones included.</summary>
internal static class EventRules
{
    /// <summary>Checks that nobody can afford the five most expensive athletes, and that a harder event never asks for fewer points.</summary>
    public static void Check(TestLeague league, IEnumerable<PlayedEvent> events)
    {
        LeagueWorld world = league.Server.Service<LeagueWorld>();
        foreach (IGrouping<Guid, Contest> group in events.Select(played => played.Contest).GroupBy(contest => contest.GroupId))
        {
            foreach (Contest contest in group)
                Assert.True(Dearest(contest) > contest.Constraint.SalaryCap, $"The five dearest fit into {contest.DebugName}");
            // Contests must arrive from easiest to hardest, as each is paired with its successor.
            // Equal thresholds pass, and a group of one has no pairs.
            foreach ((Contest easier, Contest harder) in group.Zip(group.Skip(1)))
                Assert.All(easier.TargetThresholds.Zip(harder.TargetThresholds), target =>
                    Assert.True(target.First.Threshold <= target.Second.Threshold, $"{target.First.Rank} is harder in {easier.DebugName} than in {harder.DebugName}"));
        }

        int Dearest(Contest contest)
        {
            // Add returns false for a second QB or K, so of QB 90, QB 85 and WR 80 the 85 is
            // skipped. The filter must run after the sort to keep the dearest.
            HashSet<Position> alone = [];
            return contest.Players.OrderByDescending(athlete => athlete.Salary)
                .Where(athlete => world.Athlete(athlete.ZarnId).Position is var position && (position is not (Position.QB or Position.K) || alone.Add(position)))
                .Take(contest.Constraint.ActiveSlots).Sum(athlete => athlete.Salary);
        }
    }
}

namespace Zarn.Events;

/// <summary>Finds the medals of a score.</summary>
public static class ScoreTargetHelper
{
    /// <summary>The next one to reach; absent when all are.</summary>
    public static EventScoreTarget? GetNextScoreTarget(IEnumerable<EventScoreTarget> targets, float score) =>
        targets.OrderBy(static target => target.Threshold).FirstOrDefault(target => target.Threshold > score);

    /// <summary>The highest that is reached; absent when none is.</summary>
    public static EventScoreTarget? GetCurrentScoreTarget(IEnumerable<EventScoreTarget> targets, float score) =>
        targets.OrderBy(static target => target.Threshold).LastOrDefault(target => target.Threshold <= score);

    /// <summary>In the order in which lists show them, the best first.</summary>
    public static IReadOnlyList<EventScoreTarget> ByRank(IEnumerable<EventScoreTarget> targets) => [.. targets.OrderByDescending(static target => target.Rank)];
}

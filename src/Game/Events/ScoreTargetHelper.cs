namespace Zarn.Events;

/// <summary>Finds the medals for a score.</summary>
public static class ScoreTargetHelper
{
    /// <summary>The next medal to reach; null when the score reaches all.</summary>
    public static EventScoreTarget? GetNextScoreTarget(IEnumerable<EventScoreTarget> targets, float score) =>
        targets.OrderBy(static target => target.Threshold).FirstOrDefault(target => target.Threshold > score);

    /// <summary>The best medal that the score reaches; null when it reaches none.</summary>
    public static EventScoreTarget? GetCurrentScoreTarget(IEnumerable<EventScoreTarget> targets, float score) =>
        targets.OrderBy(static target => target.Threshold).LastOrDefault(target => target.Threshold <= score);

    /// <summary>The medals in the order of lists, the best first.</summary>
    public static IReadOnlyList<EventScoreTarget> ByRank(IEnumerable<EventScoreTarget> targets) => [.. targets.OrderByDescending(static target => target.Rank)];
}

using Zarn.Events;

namespace Zarn.Ftue.Tutorials;

/// <summary>What the player has achieved in a lesson.</summary>
/// <param name="Summary">One sentence about it.</param>
public sealed record DrillResult(TextData Summary)
{
    /// <summary>The medal, if the lesson was a match.</summary>
    public EventScoreTarget? Target { get; init; }

    /// <summary>The points, if the lesson was a match.</summary>
    public float Points { get; init; }

    /// <summary>Makes the page with the rewards of each medal, if the lesson was a match.</summary>
    public Func<Page>? PrizePool { get; init; }
}

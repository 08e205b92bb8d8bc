using Zarn.Events;

namespace Zarn.Ftue.Tutorials;

/// <summary>What the player has achieved in a lesson, and is rewarded for.</summary>
/// <param name="Summary">One sentence about it.</param>
public sealed record DrillResult(TextData Summary)
{
    /// <summary>The medal of a match.</summary>
    public EventScoreTarget? Target { get; init; }

    /// <summary>The points of a match.</summary>
    public float Points { get; init; }

    /// <summary>Makes the page that says what each medal of a match brings.</summary>
    public Func<Page>? PrizePool { get; init; }
}

namespace Zarn.UI.Football;

/// <summary>The state of a game, as a <see cref="ScoreBug"/> shows it.</summary>
public sealed record GameStanding
{
    /// <summary>The guests.</summary>
    public SideStanding Road { get; init; }

    /// <summary>The home side.</summary>
    public SideStanding Home { get; init; }

    /// <summary>The clock, or a word in its place such as "Final".</summary>
    public TextData Clock { get; init; }

    /// <summary>The quarter, shown below the clock; empty if a word takes its place.</summary>
    public TextData Quarter { get; init; }

    /// <summary>Whether the game is over. The loser's points are faint then.</summary>
    public bool IsOver { get; init; }
}

/// <summary>The state of one team in a game.</summary>
/// <param name="Score">Its points; null if they aren't known yet.</param>
/// <param name="TimeOuts">How many of its three time-outs are left; null if they aren't shown.</param>
/// <param name="HasBall">Whether it has the ball.</param>
public readonly record struct SideStanding(int? Score, int? TimeOuts = null, bool HasBall = false);

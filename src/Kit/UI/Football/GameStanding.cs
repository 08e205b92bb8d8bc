namespace Zarn.UI.Football;

/// <summary>Where a game stands, as a <see cref="ScoreBug"/> tells it.</summary>
public sealed record GameStanding
{
    /// <summary>The guests.</summary>
    public SideStanding Road { get; init; }

    /// <summary>The home side.</summary>
    public SideStanding Home { get; init; }

    /// <summary>The clock, or a word in its place such as "Final".</summary>
    public TextData Clock { get; init; }

    /// <summary>Below the clock; empty under a word.</summary>
    public TextData Quarter { get; init; }

    /// <summary>Whether it has been decided, so that the loser's points step back.</summary>
    public bool IsOver { get; init; }
}

/// <summary>One side of a game.</summary>
/// <param name="Score">Its points; null before anybody knows them.</param>
/// <param name="TimeOuts">How many of three it has left; null where they don't matter.</param>
/// <param name="HasBall">Whether it attacks.</param>
public readonly record struct SideStanding(int? Score, int? TimeOuts = null, bool HasBall = false);

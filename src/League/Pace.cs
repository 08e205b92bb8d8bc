namespace Zarn.League;

/// <summary>How fast games are played and how long players wait for the next kick-off.</summary>
public enum Pace
{
    /// <summary>A play every five seconds; the next kick-off is minutes away at any hour.</summary>
    Lively,

    /// <summary>A play every second; the next kick-off is half a minute away.</summary>
    Test,

    /// <summary>As long as a real game, and no jumps.</summary>
    Real,
}

namespace Zarn.League;

/// <summary>What the league's pace means for its games.</summary>
internal static class GamePace
{
    /// <summary>Between two lines of the play-by-play; absent when they come as in a real game.</summary>
    public static TimeSpan? Interval(this Pace pace) => pace switch
    {
        Pace.Lively => TimeSpan.FromSeconds(5),
        Pace.Test => TimeSpan.FromSeconds(1),
        _ => null,
    };

    /// <summary>How long players wait for the next kick-off at most; absent when time never jumps.</summary>
    public static TimeSpan? LongestWait(this Pace pace) => pace switch
    {
        Pace.Lively => TimeSpan.FromMinutes(8),
        Pace.Test => TimeSpan.FromSeconds(30),
        _ => null,
    };

    /// <summary>After which nearly every game is over.</summary>
    public static TimeSpan GameLength(this Pace pace) => pace switch
    {
        Pace.Lively => TimeSpan.FromMinutes(20),
        Pace.Test => TimeSpan.FromMinutes(4),
        _ => TimeSpan.FromHours(3.75),
    };
}

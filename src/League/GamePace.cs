namespace Zarn.League;

/// <summary>The time spans that belong to each <see cref="Pace"/>.</summary>
internal static class GamePace
{
    /// <summary>Time between two lines of the play-by-play; null when they come as in a real game.</summary>
    public static TimeSpan? Interval(this Pace pace) => pace switch
    {
        Pace.Lively => TimeSpan.FromSeconds(5),
        Pace.Test => TimeSpan.FromSeconds(1),
        _ => null,
    };

    /// <summary>How long players wait for the next kick-off at most; null when time never jumps.</summary>
    public static TimeSpan? LongestWait(this Pace pace) => pace switch
    {
        Pace.Lively => TimeSpan.FromMinutes(8),
        Pace.Test => TimeSpan.FromSeconds(30),
        _ => null,
    };

    /// <summary>How long a game lasts; nearly every one is over by then.</summary>
    public static TimeSpan GameLength(this Pace pace) => pace switch
    {
        Pace.Lively => TimeSpan.FromMinutes(20),
        Pace.Test => TimeSpan.FromMinutes(4),
        _ => TimeSpan.FromHours(3.75),
    };
}

using Zarn.SportsData.Plays;
using Zarn.SportsData.Schedules;

namespace Zarn.SportsData.Scores;

/// <summary>Something bought for a stretch of game time, and when it stops.</summary>
public abstract class TimedEffect
{
    /// <summary>When it was applied, in seconds since 1970.</summary>
    public long StartTime { get; set; }
    public string StopQuarter { get; set; } = "";

    /// <summary>Seconds left in that quarter when it stops.</summary>
    public int StopRemainingSeconds { get; set; }

    public DateTime StartDate => DateTime.UnixEpoch.AddSeconds(StartTime);

    /// <summary>The game time left from the play on, as "1:30"; absent once it is over.</summary>
    public string? GetTimeLeft(EventPlayData last, Season season, int duration) => new EndQuarterTime(StopQuarter, StopRemainingSeconds, season).GetTimeLeft(last, duration);
}

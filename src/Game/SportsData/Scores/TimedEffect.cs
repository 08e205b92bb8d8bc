using Zarn.SportsData.Plays;
using Zarn.SportsData.Schedules;

namespace Zarn.SportsData.Scores;

/// <summary>A modifier or booster that works for a part of the game's time.</summary>
public abstract class TimedEffect
{
    /// <summary>When it was applied, in seconds since 1970.</summary>
    public long StartTime { get; set; }
    public string StopQuarter { get; set; } = "";

    /// <summary>Seconds left in that quarter when it stops.</summary>
    public int StopRemainingSeconds { get; set; }

    public DateTime StartDate => DateTime.UnixEpoch.AddSeconds(StartTime);

    /// <summary>The game time left after a play, such as "1:30"; null once it is over.</summary>
    public string? GetTimeLeft(EventPlayData last, Season season, int duration) => new EndQuarterTime(StopQuarter, StopRemainingSeconds, season).GetTimeLeft(last, duration);
}

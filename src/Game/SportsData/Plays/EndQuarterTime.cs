using Zarn.SportsData.Schedules;

namespace Zarn.SportsData.Plays;

/// <summary>The point of a game at which an effect ends: a quarter, and the seconds left in it.</summary>
public sealed class EndQuarterTime
{
    private readonly Season _season;

    /// <param name="stopQuarter">The quarter.</param>
    /// <param name="stopRemainingSeconds">The seconds left in it.</param>
    /// <param name="season">The part of the season that the game belongs to.</param>
    public EndQuarterTime(string stopQuarter, int stopRemainingSeconds, Season season)
    {
        _season = season;
        Quarter = stopQuarter;
        TimeInSec = stopRemainingSeconds;
    }

    /// <summary>The end of an effect that begins at the play and lasts <paramref name="duration"/> seconds on the game clock.</summary>
    public EndQuarterTime(EventPlayData startPlay, int duration, Season season)
    {
        _season = season;
        int quarter = startPlay.Play.Quarter;
        int left = startPlay.Play.ClockSeconds - duration;
        while (left < 0)
            left += GameTimeCompute.GetSecondsInQuarter(++quarter, season);
        Quarter = GameTimeCompute.GetQuarterName(quarter);
        TimeInSec = left;
    }

    public string Quarter { get; }
    public int TimeInSec { get; }

    /// <summary>The game time from the play to the end, as "1:30".</summary>
    public string GetRemainingTimeText(EventPlayData lastPlayData) => TimeUtils.SecondsToMMSSString(SecondsLeft(lastPlayData));

    /// <summary>The same, but null once the end is reached.</summary>
    /// <param name="last">The last known play.</param>
    /// <param name="duration">The whole duration. It is the upper limit, because the effect may begin with a play that isn't known yet.</param>
    public string? GetTimeLeft(EventPlayData last, int duration) =>
        GameTimeCompute.IsStillActive(last, Quarter, TimeInSec) ? TimeUtils.SecondsToMMSSString(Math.Min(SecondsLeft(last), duration)) : null;

    private int SecondsLeft(EventPlayData lastPlayData)
    {
        if (!GameTimeCompute.IsStillActive(lastPlayData, Quarter, TimeInSec))
            return 0;
        int left = lastPlayData.Play.ClockSeconds - TimeInSec;
        int stopQuarter = GameTimeCompute.GetQuarterValue(Quarter);
        for (int quarter = lastPlayData.Play.Quarter + 1; quarter <= stopQuarter; quarter++)
            left += GameTimeCompute.GetSecondsInQuarter(quarter, _season);
        return left;
    }
}

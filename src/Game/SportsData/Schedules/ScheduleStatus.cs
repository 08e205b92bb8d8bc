namespace Zarn.SportsData.Schedules;

/// <summary>How far a real game is, as far as the client knows.</summary>
public enum ScheduleStatus
{
    Invalid = -1,
    Upcoming = 0,
    Live = 1,
    Ended = 2,

    /// <summary>Kick-off has passed and the league hasn't told us yet whether the game is over.</summary>
    Unknown = 3,
}

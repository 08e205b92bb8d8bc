namespace Zarn.SportsData.Schedules;

/// <summary>How far a real game is, as the league tells it.</summary>
public enum Status
{
    NotStarted = 0,
    Started = 1,
    Ended = 2,
}

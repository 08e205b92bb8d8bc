namespace Zarn.SportsData.Schedules;

/// <summary>Where season weeks begin.</summary>
public enum EWeekAlignment
{
    /// <summary>As the schedule gives them.</summary>
    Default = 0,

    /// <summary>Moved to the Tuesday nearest by in the same calendar week, when news and projections change over.</summary>
    Tuesday = 1,
}

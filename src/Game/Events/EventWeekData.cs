using Zarn.SportsData.Schedules;

namespace Zarn.Events;

/// <summary>Which week of which season, as the league's event service has it.</summary>
public readonly record struct EventWeekData(int SeasonWeek, int SeasonYear, Season SeasonType)
{
    public EventWeekData(WeekInfosBase week) : this(week.Week, week.SeasonYear, week.Season)
    {
    }

    /// <summary>The same as the season has it.</summary>
    public WeekInfosBase Infos => new() { SeasonYear = SeasonYear, Season = SeasonType, Week = SeasonWeek };

    public override string ToString() => $"{SeasonYear}{SeasonType} Week{SeasonWeek}";
}

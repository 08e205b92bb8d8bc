using Zarn.SportsData.Schedules;

namespace Zarn.Events;

/// <summary>Which week of which season, as the league's event service has it.</summary>
public readonly record struct EventWeekData(int SeasonWeek, int SeasonYear, Season SeasonType)
{
    public EventWeekData(WeekInfosBase week) : this(week.Week, week.SeasonYear, week.Season)
    {
    }

    public override string ToString() => $"{SeasonYear}{SeasonType} Week{SeasonWeek}";
}

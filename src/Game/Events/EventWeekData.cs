using System.Text.Json.Serialization;
using Zarn.SportsData.Schedules;

namespace Zarn.Events;

/// <summary>A week of a season, in the form that the league's event service uses.</summary>
public readonly record struct EventWeekData(int SeasonWeek, int SeasonYear, Season SeasonType)
{
    public EventWeekData(WeekInfosBase week) : this(week.Week, week.SeasonYear, week.Season)
    {
    }

    /// <summary>The same week in the form that the season uses.</summary>
    [JsonIgnore]
    public WeekInfosBase Infos => new() { SeasonYear = SeasonYear, Season = SeasonType, Week = SeasonWeek };

    public override string ToString() => $"{SeasonYear}{SeasonType} Week{SeasonWeek}";
}

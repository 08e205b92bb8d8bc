namespace Zarn.SportsData.Schedules;

/// <summary>The season schedule file.</summary>
public sealed class ScheduleRoot
{
    public List<Schedule>? Schedule { get; set; }
}

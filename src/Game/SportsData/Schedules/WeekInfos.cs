using System.Diagnostics.CodeAnalysis;

namespace Zarn.SportsData.Schedules;

/// <summary>A season week and when it runs.</summary>
[SuppressMessage("Design", "CA1036", Justification = "Sorted, never compared by hand")]
public sealed record WeekInfos : WeekInfosBase, IComparable<WeekInfos>
{
    public WeekInfos()
    {
    }

    public WeekInfos(Schedule game)
    {
        SeasonYear = game.Season;
        Week = game.Week;
        Season = game.SeasonType;
        StartDate = game.WeekStartDate;
        EndDate = game.WeekEndDate;
    }

    public DateTime StartDate { get; init; }
    public DateTime EndDate { get; init; }

    public int CompareTo(WeekInfos? other) => other is null ? 1 : StartDate.CompareTo(other.StartDate);

    public override string ToString() => $"{base.ToString()} {StartDate:yyyy-MM-dd} - {EndDate:yyyy-MM-dd}";
}

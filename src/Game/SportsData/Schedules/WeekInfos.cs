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

/// <summary>Which week of which season.</summary>
public record WeekInfosBase
{
    public int SeasonYear { get; init; }
    public int Week { get; init; }
    public Season Season { get; init; }

    /// <summary>Whether both are the same week. Only year, season and number count.</summary>
    public bool IsSameWeek(WeekInfosBase? other) => other is not null && (other.SeasonYear, other.Season, other.Week) == (SeasonYear, Season, Week);

    public override string ToString() => $"{SeasonYear}{Season} Week{Week}";
}

/// <summary>The three parts of a season, numbered as the sports data numbers them.</summary>
public enum Season
{
    REG = 1,
    PRE = 2,
    POST = 3,
}

/// <summary>The day on which season weeks begin.</summary>
public enum EWeekAlignment
{
    /// <summary>As in the schedule.</summary>
    Default = 0,

    /// <summary>On the nearest Tuesday of the same calendar week, when news and expected points change to the new week.</summary>
    Tuesday = 1,
}

using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.SportsData.Schedules;

namespace Zarn.SportsData;

/// <summary>The season: its schedule and the state of its games.</summary>
public interface ISportManager : IOnlineManager
{
    /// <summary>A schedule was fetched, or failed to be; then the games are those we had.</summary>
    event Action<Code, IReadOnlyList<Schedule>>? OnSchedulesReady;

    /// <summary>The league told the state of some games, or failed to.</summary>
    event Action<Code, IReadOnlyList<GameStatus>>? OnGameStatusReady;

    /// <summary>The games of the season, in the schedule's order.</summary>
    IReadOnlyList<Schedule> ScheduleList { get; }

    /// <summary>True once a schedule has been read.</summary>
    bool SchedulesReceived { get; }

    Task FetchOnlineSchedule(CancellationToken cancellationToken);

    /// <summary>Asks how far the games are. The answer comes through <see cref="OnGameStatusReady"/> as well.</summary>
    Task<OnlineAsyncResult<GameStatusList>> RequestGameStatus(IReadOnlyCollection<string> gameKeys, CancellationToken cancellationToken);

    /// <summary>The week that holds the date, its last day included.</summary>
    WeekInfos? GetWeekinfos(DateTime date, EWeekAlignment alignment = EWeekAlignment.Default);

    /// <summary>The week that began last. It stays current until the next one begins.</summary>
    WeekInfos? GetWeekInfosCurrent(DateTime date, EWeekAlignment alignment = EWeekAlignment.Default);

    WeekInfos? GetWeekInfosNext(DateTime date, EWeekAlignment alignment = EWeekAlignment.Default);

    /// <summary>All weeks that have begun, the latest first.</summary>
    List<WeekInfos> GetWeekInfosBefore(DateTime date, EWeekAlignment alignment = EWeekAlignment.Default);

    /// <summary>The current week and the next one, as far as there are any.</summary>
    List<WeekInfos> GetCurrentAndNextWeek(DateTime time);

    /// <summary>Whether a week is on or to come. Without a schedule nobody can say that none is.</summary>
    bool IsInSeason(DateTime date) => ScheduleList.Count == 0 || GetWeekInfosNext(date) is not null || GetWeekinfos(date) is not null;

    WeekInfos? GetWeekInfosByWeek(int week, Season seasonType, EWeekAlignment alignment = EWeekAlignment.Default);
}

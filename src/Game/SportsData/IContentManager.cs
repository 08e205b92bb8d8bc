using Zarn.Online;
using Zarn.SportsData.Athletes;
using Zarn.SportsData.Schedules;

namespace Zarn.SportsData;

/// <summary>What is written about athletes: expectations, ranks, health and news of the current week, and the news of the league.</summary>
public interface IContentManager : IOnlineManager
{
    /// <summary>
    /// The week that <see cref="GetPlayerInfo(Guid)"/> tells of; absent between seasons. It is told again whenever more is known of athletes.
    /// </summary>
    ILive<WeekInfos?> CurrentWeekInfos { get; }

    /// <summary>The latest news that have come, asked for or by themselves.</summary>
    ILive<PlayerNewsList> LatestLeagueNews { get; }

    /// <summary>What is known of an athlete so far, which may be nothing. His news are fetched when he is first asked for.</summary>
    PlayerInfo GetPlayerInfo(Guid zarnId);

    /// <summary>The same around his game in a certain week: what is expected of him there, and against whom. His health and his news are today's.</summary>
    PlayerInfo GetPlayerInfo(Guid zarnId, WeekInfosBase week) =>
        CurrentWeekInfos.Value is { } now && !now.IsSameWeek(week) ? GetPlayerInfo(zarnId) with { Projection = null, NextMatch = null } : GetPlayerInfo(zarnId);

    /// <summary>
    /// What was or is expected of an athlete in a week, without asking for his news as well: for whole lists of them. Absent when nobody
    /// expects anything, and until another week than the current one has been fetched, which begins when it is first asked for.
    /// </summary>
    PlayerInfoProjection? GetProjection(Guid zarnId, WeekInfosBase week) =>
        CurrentWeekInfos.Value is { } now && !now.IsSameWeek(week) ? null : GetPlayerInfo(zarnId).Projection;

    /// <summary>What may keep an athlete from playing, without asking for his news as well.</summary>
    InjuryStatus GetStatus(Guid zarnId) => GetPlayerInfo(zarnId).Status;

    /// <summary>The same as players see and read it; absent while nothing does.</summary>
    StatusUiData? GetTrouble(Guid zarnId) => GetStatus(zarnId) is not InjuryStatus.Active and var status ? PlayerStatusTypeMap.Statuses[status] : null;

    /// <summary>Fetches the latest news of the league, the newest first.</summary>
    Task<OnlineAsyncResult<PlayerNewsList>> FetchLeagueNews(CancellationToken cancellationToken);
}

using Zarn.Online;
using Zarn.SportsData.Athletes;
using Zarn.SportsData.Schedules;

namespace Zarn.SportsData;

/// <summary>News about athletes: their expected points, ranks, health and stories of the current week, and the news of the league.</summary>
public interface IContentManager : IOnlineManager
{
    /// <summary>
    /// The week of the data in <see cref="GetPlayerInfo(Guid)"/>; null between seasons. Raised also whenever there is new data about athletes.
    /// </summary>
    ILive<WeekInfos?> CurrentWeekInfos { get; }

    /// <summary>The latest news, whether they were requested or came by themselves.</summary>
    ILive<PlayerNewsList> LatestLeagueNews { get; }

    /// <summary>What is known of an athlete, which may be nothing. The first call for an athlete also fetches his news.</summary>
    PlayerInfo GetPlayerInfo(Guid zarnId);

    /// <summary>The same with his expected points and opponent of a certain week. His health and his news are always the present ones.</summary>
    PlayerInfo GetPlayerInfo(Guid zarnId, WeekInfosBase week) =>
        CurrentWeekInfos.Value is { } now && !now.IsSameWeek(week) ? GetPlayerInfo(zarnId) with { Projection = null, NextMatch = null } : GetPlayerInfo(zarnId);

    /// <summary>
    /// The expected points of an athlete in a week, without fetching his news, for whole lists of athletes. Null when there are none. The first call
    /// for another week than the current one starts loading its data, and returns null until that has come.
    /// </summary>
    PlayerInfoProjection? GetProjection(Guid zarnId, WeekInfosBase week) =>
        CurrentWeekInfos.Value is { } now && !now.IsSameWeek(week) ? null : GetPlayerInfo(zarnId).Projection;

    /// <summary>Whether an athlete can play, without fetching his news.</summary>
    InjuryStatus GetStatus(Guid zarnId) => GetPlayerInfo(zarnId).Status;

    /// <summary>The text and icon for an injury or another reason why he can't play; null when there is none.</summary>
    StatusUiData? GetTrouble(Guid zarnId) => GetStatus(zarnId) is not InjuryStatus.Active and var status ? PlayerStatusTypeMap.Statuses[status] : null;

    /// <summary>Fetches the latest news of the league, the newest first.</summary>
    Task<OnlineAsyncResult<PlayerNewsList>> FetchLeagueNews(CancellationToken cancellationToken);
}

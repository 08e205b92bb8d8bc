/*
 * Reads the JSON files with data about athletes and merges them into the AthleteInfos that the
 * caller hands in. A full refresh goes through ReadAthletes, which ends in ReadProjections when
 * there is a week; for another week ReadProjections runs alone. In both, a feature that is
 * switched off isn't requested, and a null result skips its merge, so earlier data stay. As the
 * target is a parameter, an answer that comes after the cache was dropped ends up in the discarded
 * object.
 */
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Parameters;
using Zarn.SportsData.Athletes;
using Zarn.SportsData.Schedules;

namespace Zarn.SportsData.News;

// Reads the files. If one is missing or unreadable, only its own data is missing.
internal sealed partial class ContentManager
{
    private static readonly OnlineCall _fetchProjections = Call(FeatureContentManagerCode.FetchPlayerProjection, RetryConfig.PlayerProjection, "PlayerProjection");
    private static readonly OnlineCall _fetchRanks = Call(FeatureContentManagerCode.FetchPlayerProjectionRank, RetryConfig.PlayerPojectionRanks, "PlayerPojectionRanks");
    private static readonly OnlineCall _fetchStatus = Call(FeatureContentManagerCode.FetchPlayerStatus, RetryConfig.PlayerStatus, "PlayerStatus");
    private static readonly OnlineCall _fetchNewsIndex = Call(FeatureContentManagerCode.FetchPlayerNewsIndex, RetryConfig.PlayerNews, "PlayerNewsIndex");
    private static readonly OnlineCall _fetchNews = Call(FeatureContentManagerCode.FetchPlayerNews, RetryConfig.PlayerNews, "PlayerNews");
    /// <summary>
    /// Has the same step code as the news of a single athlete; the key and the retry settings tell
    /// them apart.
    /// </summary>
    private static readonly OnlineCall _fetchLeagueNews = Call(FeatureContentManagerCode.FetchPlayerNews, RetryConfig.LeagueNews, "LeagueNews");

    private static OnlineCall Call(FeatureContentManagerCode step, RetryConfig retry, string key) =>
        new(FeatureCode.ContentManager, step, LogCategory.ContentManager) { Retry = retry, Key = key, FailureLevel = LogLevel.Warning };

    private Task<OnlineAsyncResult<T>> Read<T>(string file, OnlineCall call, CancellationToken cancellationToken) where T : notnull =>
        _files.FetchJsonResourceAsync<T>(file, call, cancellationToken);

    /// <summary>Reads the expected points last: the week that they are for is told as soon as they are there.</summary>
    private async Task ReadAthletes(WeekInfos? week, AthleteInfos athletes, CancellationToken stop)
    {
        // The index doesn't depend on the week, so it is read even when there is none. Its result
        // goes into a field and not into the athletes handed in, so the token is checked after the
        // wait: a late index must not overwrite the set that InvalidateCache has just emptied.
        if (IsOn(FeatureSwitch.PlayerNews) && (await Read<List<string>>("News/index.json", _fetchNewsIndex, stop)).Result is { } index && !stop.IsCancellationRequested)
            _withNews = [.. index.Select(AthleteOf)];

        // The names of the remaining files contain the week.
        if (week is null)
            return;
        // One switch controls both the health of athletes and their expected points.
        if (IsOn(FeatureSwitch.PlayerStatus) && (await Read<PlayerStatusWrapper>($"PlayersStatusV2/PlayersStatus-{week.SeasonYear}{week.Season}-{week.Week}.json", _fetchStatus, stop)).Result is { } statuses)
            athletes.Take(statuses.Players);
        await ReadProjections(week, athletes, stop);
    }

    private async Task ReadProjections(WeekInfosBase week, AthleteInfos athletes, CancellationToken stop)
    {
        string file = $"{week.SeasonYear}{week.Season}_{week.Week}";
        WeeklyProjection? projections = IsOn(FeatureSwitch.PlayerStatus) ? (await Read<WeeklyProjection>($"WeeklyProjections/WeeklyProjection_{file}.json", Of(_fetchProjections), stop)).Result : null;
        WeeklyProjectionRank? ranks = IsOn(FeatureSwitch.PlayerProjections) ? (await Read<WeeklyProjectionRank>($"WeeklyProjections/RankByPosition_{file}.json", Of(_fetchRanks), stop)).Result : null;
        // Both files have been read before either is merged, so nothing is awaited between the two
        // merges. Their order matters: ranks are attached only to athletes with a projection, from
        // this read or an earlier one.
        if (projections is not null)
            athletes.Take(week, projections.Projections, PlacesIn(week));
        if (ranks is { ProjectionRank.Count: > 0 } && athletes.Count == 0)
            Logger.WarningAll(LogCategory.ContentManager, "Don't have any player info, not able to add the projection ranks. Projection must be added before");
        if (ranks is not null)
            athletes.Take(ranks.ProjectionRank);

        // Adds the week to the key, as in "PlayerProjection_{file}", in a copy, so that the static
        // call stays as it is.
        OnlineCall Of(OnlineCall call) => call with { Key = $"{call.Key}_{file}" };
    }

    /// <summary>Tells for each team whether the game against it is at home or on the road this week.</summary>
    private Func<TeamId, PlayerInfoMatch.Place> PlacesIn(WeekInfosBase week)
    {
        Dictionary<TeamId, PlayerInfoMatch.Place> against = [];
        // The key is the opponent, so the places look swapped: when A receives B, whoever plays
        // against A is away, and whoever plays against B is at home.
        foreach (Schedule game in _season.ScheduleList.Where(game => game.Season == week.SeasonYear && game.SeasonType == week.Season && game.Week == week.Week))
            (against[game.HomeTeam], against[game.AwayTeam]) = (PlayerInfoMatch.Place.Away, PlayerInfoMatch.Place.Home);
        // A team without a game in this week gets the enum's zero value.
        return team => against.GetValueOrDefault(team);
    }

    /// <summary>The athlete's id in a file name such as "00640288-891b-7a40-5ac0-36432ce11748.json".</summary>
    private static Guid AthleteOf(string file) => Guid.TryParse(Path.GetFileNameWithoutExtension(file), out Guid athlete) ? athlete : Guid.Empty;
}

/*
 * Fetches team standings and game scores over HTTP and remembers the last list of each kind. Each
 * public method builds a path from its year, season or week and passes it to Ask, which sends the
 * request with shared retry and cache settings. The method then stores the list in its property
 * and returns the whole answer, so a caller learns of a failure that the property doesn't show.
 */
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Zarn.Online.Parameters;
using Zarn.Online.Requests;
using Zarn.SportsData.Schedules;

namespace Zarn.SportsData.LeagueInfo;

/// <summary>Reads standings and scores from the league.</summary>
internal sealed class LeagueInfoManager(OnlineSDK online) : ILeagueInfoManager
{
    public IReadOnlyList<Standing> Standings { get; private set; } = [];

    public IReadOnlyList<MatchScore> FinalScores { get; private set; } = [];

    public IReadOnlyList<MatchScore> WeekScores { get; private set; } = [];

    public async Task<OnlineAsyncResult<List<Standing>>> GetStandings(int seasonYear, Season seasonType, CancellationToken cancellationToken)
    {
        OnlineAsyncResult<List<Standing>> answer = await Ask<Standing>(
            $"standings/{seasonYear}{seasonType}", FeatureLeagueInfoCode.GetStandings, ECacheName.LeagueInfoStandings, cancellationToken);
        // An answer without a list leaves the former one in place, so readers don't get null. That
        // one may belong to another year or season than the one just asked for.
        Standings = answer.Result ?? Standings;
        return answer;
    }

    public async Task<OnlineAsyncResult<List<MatchScore>>> GetFinalScores(int seasonYear, CancellationToken cancellationToken)
    {
        OnlineAsyncResult<List<MatchScore>> answer = await Ask<MatchScore>(
            $"scores/final/{seasonYear}", FeatureLeagueInfoCode.GetFinalScores, ECacheName.LeagueInfoFinalScores, cancellationToken);
        FinalScores = answer.Result ?? FinalScores;
        return answer;
    }

    public async Task<OnlineAsyncResult<List<MatchScore>>> GetWeekScores(int seasonYear, Season seasonType, int week, CancellationToken cancellationToken)
    {
        OnlineAsyncResult<List<MatchScore>> answer = await Ask<MatchScore>(
            $"scores/{seasonYear}{seasonType}/{week}", FeatureLeagueInfoCode.GetWeekScores, ECacheName.LeagueInfoWeekScores, cancellationToken);
        WeekScores = answer.Result ?? WeekScores;
        return answer;
    }

    /// <summary>
    /// The path is also the cache's extra id, so weeks 3 and 4 of a season, whose paths end in /3
    /// and /4, don't share an entry.
    /// </summary>
    private Task<OnlineAsyncResult<List<T>>> Ask<T>(string path, FeatureLeagueInfoCode step, ECacheName cache, CancellationToken cancellationToken) =>
        online.Send<List<T>>(
            ZarnHttpRequest.Get($"{online.Urls.Service(1, "leagueinfo")}/{path}"),
            new OnlineCall(FeatureCode.LeagueInfo, step, LogCategory.LeagueInfo)
            {
                Retry = RetryConfig.LeagueInfo,
                Cache = new OnlineCache(cache) { ExtraId = path, Type = ECacheType.Global },
            },
            cancellationToken);
}

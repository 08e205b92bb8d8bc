using System.Globalization;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Parameters;
using Zarn.Online.Requests;
using Zarn.Online.Sdk;
using Zarn.Online.Utils;

namespace Zarn.Results;

/// <summary>Keeps the player's place among all managers of the season.</summary>
public sealed class SeasonalLeaderboardManager(OnlineSDK online, IFeatureSwitchesManager switches) : IOnlineManager
{
    private const string LeaderboardName = "SeasonalLeaderboard";
    private const int NotRanked = 1, SwitchedOff = 2;

    private static readonly OnlineCall _ask = new(FeatureCode.SeasonalLeaderboard, FeatureSeasonalLeaderboardCode.FetchFail, LogCategory.SeasonalLeaderboard)
    {
        Cache = new OnlineCache(ECacheName.SeasonalLeaderboardPlayerRanking),
        FailureLevel = LogLevel.Warning,
    };

    private readonly Live<SeasonalLeaderboardPlayerRanking?> _ranking = new(null);
    private readonly OneByOne _questions = new();

    /// <summary>The last known place; null for a player without one.</summary>
    public ILive<SeasonalLeaderboardPlayerRanking?> PlayerRanking => _ranking;

    public Task StartGameplay() => GetCurrentPlayerRanking();

    /// <summary>Reads the player's place. Without any points it is 0.</summary>
    public Task<OnlineAsyncResult<SeasonalLeaderboardPlayerRanking>> GetCurrentPlayerRanking(CancellationToken cancellationToken = default) =>
        _questions.Run(() => Ask(cancellationToken));

    private static Code Failure(int reason) => ServiceError.CreateZarnError(FeatureCode.SeasonalLeaderboard, FeatureSeasonalLeaderboardCode.FetchFail, reason);

    private async Task<OnlineAsyncResult<SeasonalLeaderboardPlayerRanking>> Ask(CancellationToken cancellationToken)
    {
        if (!switches.GetFeatureSwitch(FeatureSwitch.SeasonalLeaderboard))
        {
            Logger.InfoAll(LogCategory.SeasonalLeaderboard, "SeasonalLeaderboard disabled by feature switch");
            return Failure(SwitchedOff);
        }
        // The answer may come when the player has left.
        Guid player = online.ProfileId;
        OnlineAsyncResult<LeaderboardInfo> answer = await online.Send(online.Services.Leaderboard.RequestLeaderboardProfiles(LeaderboardName, [player]), _ask, cancellationToken);
        if (answer.Failed)
            return answer.Error;
        if (answer.Result.Standings.Count == 0)
        {
            Logger.DebugAll(LogCategory.SeasonalLeaderboard, "Player has no progression for this season");
            // The league has no place for the player, so the known one is from last season.
            _ranking.Value = null;
            return new SeasonalLeaderboardPlayerRanking(0, 0, 0, answer.Result.Cardinality);
        }
        if (answer.Result.Standings.Find(standing => standing.ProfileId == player) is not { } own)
        {
            Logger.WarningAll(LogCategory.SeasonalLeaderboard, "Standing for current player is null");
            return Failure(NotRanked);
        }
        if (!int.TryParse(own.Value, CultureInfo.InvariantCulture, out int score))
        {
            Logger.WarningAll(LogCategory.SeasonalLeaderboard, "Failed to parse the total score as an integer");
            score = _ranking.Value?.TotalScore ?? 0;
        }
        _ranking.Value = new SeasonalLeaderboardPlayerRanking(own.Rank, score, own.Percentile, answer.Result.Cardinality);
        return _ranking.Value;
    }
}

/// <summary>The player's place in the season's ranking.</summary>
/// <param name="RelativeRankPercentile">The place in percent of all players.</param>
/// <param name="Cardinality">How many players are ranked.</param>
public sealed record SeasonalLeaderboardPlayerRanking(uint Rank, int TotalScore, uint RelativeRankPercentile, uint Cardinality);

using Zarn.Accounts;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Zarn.Online.Requests;
using Zarn.SportsData.Live;
using Zarn.SportsData.Plays;

namespace Zarn.SportsData.Leaderboards;

/// <summary>Loads rankings and the names of the managers in them, and notices when a play may have changed one.</summary>
internal sealed class LeaderboardManager(OnlineSDK online, IScoredEvents events, LiveDataManager live, ProfileManager profiles, CacheManager cache) : ILeaderboardManager
{
    private const string Service = "leaderboard";
    private const int PagesVersion = 3;
    private const int OwnPositionVersion = 2;

    // The league needs a moment after a play to update the ranking.
    private static readonly TimeSpan _delayBeforeUpdate = TimeSpan.FromSeconds(5);

    private readonly CancellationTokenSource _ended = new();
    private readonly Dictionary<Guid, EventLeaderboardData> _leaderboards = [];
    private readonly Dictionary<Guid, OwnRank> _own = [];

    // Events whose change will be announced, and whether they have changed again since.
    private readonly Dictionary<Guid, bool> _changed = [];

    public event Action<Guid>? OnLeaderboardUpdated;
    public event Action? OnPageFetched;

    public void Init() => live.OnNewPlayByPlay += OnNewPlayByPlay;

    public void Shutdown()
    {
        live.OnNewPlayByPlay -= OnNewPlayByPlay;
        _ended.Cancel();
        _ended.Dispose();
        (OnLeaderboardUpdated, OnPageFetched) = (null, null);
    }

    /// <summary>The rankings of which rows were loaded so far, for tools.</summary>
    public IReadOnlyCollection<EventLeaderboardData> EventLeaderboards => _leaderboards.Values;

    public EventLeaderboardData? GetLeaderboard(Guid eventId) => _leaderboards.GetValueOrDefault(eventId);

    public Task<OnlineAsyncResult<ProfileLeaderBoardScore>> GetMyLeaderboardPosition(Guid eventId, CancellationToken cancellationToken) =>
        online.Send<ProfileLeaderBoardScore>(
            ZarnHttpRequest.Get($"{online.Urls.Service(OwnPositionVersion, Service)}/events/{eventId}/positions/profiles/me"),
            Call(FeatureLeaderboardCode.FetchOwnLeaderboardData, OwnPositionCache(eventId)),
            cancellationToken);

    public ILive<ProfileLeaderBoardScore?> FollowOwn(Guid eventId)
    {
        if (!_own.TryGetValue(eventId, out OwnRank? own))
            _own.Add(eventId, own = new OwnRank(eventId, this));
        return own;
    }

    public async Task<OnlineAsyncResult<EventLeaderboardData>> GetLeaderboardPage(Guid eventId, int page, CancellationToken cancellationToken)
    {
        OnlineAsyncResult<LeaderBoardScoreList> fetched = await Fetch(eventId, page, cancellationToken);
        if (fetched.Failed)
            return fetched.Error;
        LeaderBoardScoreList named = await WithNames(fetched.Result, cancellationToken);
        if (!_leaderboards.TryGetValue(eventId, out EventLeaderboardData? leaderboard))
            _leaderboards.Add(eventId, leaderboard = new EventLeaderboardData(eventId));
        leaderboard.Merge(named);
        Guard.Raise(OnPageFetched);
        return leaderboard;
    }

    /// <summary>
    /// Fetches a page and, if there are fewer rows after it than wanted, the page with the last one wanted. It finds a manager far down the ranking
    /// without the pages between.
    /// </summary>
    public async Task<OnlineAsyncResult<EventLeaderboardData>> GetLeaderboardPage(Guid eventId, int page, int requestPositionCount, CancellationToken cancellationToken)
    {
        OnlineAsyncResult<EventLeaderboardData> fetched = await GetLeaderboardPage(eventId, page, cancellationToken);
        if (fetched.Failed)
            return fetched;
        int wanted = Math.Min(requestPositionCount, fetched.Result.ProfileCount), last = ILeaderboardManager.GetLeaderboardPageFromPosition(wanted - 1);
        return fetched.Result.Leaderboard.Count >= wanted || last == page ? fetched : await GetLeaderboardPage(eventId, last, cancellationToken);
    }

    public async Task<OnlineAsyncResult<int>> GetNumberOfParticipant(Guid eventId, CancellationToken cancellationToken)
    {
        OnlineAsyncResult<LeaderBoardScoreList> first = await Fetch(eventId, page: 0, cancellationToken);
        return first.Failed ? first.Error : first.Result.Positions.FirstOrDefault()?.ProfileCount ?? 0;
    }

    private static OnlineCache PagesCache(Guid eventId) => new(ECacheName.Leaderboard) { ExtraId = $"{eventId}" };

    private static OnlineCache OwnPositionCache(Guid eventId) => new(ECacheName.MyPositionLeaderboard) { ExtraId = $"{eventId}" };

    private static OnlineCall Call(FeatureLeaderboardCode step, OnlineCache cache) =>
        new(FeatureCode.Leaderboard, step, LogCategory.LeaderBoard) { Cache = cache, FailureLevel = LogLevel.Warning };

    private Task<OnlineAsyncResult<LeaderBoardScoreList>> Fetch(Guid eventId, int page, CancellationToken cancellationToken)
    {
        int start = page * ILeaderboardManager.PageSize;
        string url = $"{online.Urls.Service(PagesVersion, Service)}/events/{eventId}/positions?start={start}&end={start + ILeaderboardManager.PageSize}";
        OnlineCache place = PagesCache(eventId) with { PageNumber = (uint)page };
        return online.Send<LeaderBoardScoreList>(ZarnHttpRequest.Get(url), Call(FeatureLeaderboardCode.FetchLeaderboardData, place), cancellationToken);
    }

    // If the profiles can't be loaded, the names in the rows are used. They may be old, but that is better than no ranking.
    private async Task<LeaderBoardScoreList> WithNames(LeaderBoardScoreList list, CancellationToken cancellationToken)
    {
        OnlineAsyncResult<Dictionary<Guid, ProfileData>> managers =
            await profiles.RequestProfilesAsync([.. list.Positions.Select(row => row.PlayerId)], cancellationToken);
        if (managers.Failed)
            return list;
        return list with { Positions = [.. list.Positions.Select(row => managers.Result.TryGetValue(row.PlayerId, out ProfileData? profile) ? Named(row, profile) : row)] };
    }

    private static LeaderBoardScore Named(LeaderBoardScore row, ProfileData profile) => row with
    {
        PlayerName = profile.Name,
        PlayerAvatar = profile.Avatar,
        PlayerAvatarBackground = profile.AvatarBackground,
        ManagerLevel = profile.ManagerLevel,
    };

    private void OnNewPlayByPlay(EventPlayData play)
    {
        foreach (IScoredEvent scored in events.ScoredEvents)
        {
            if (scored.LineupId is null || !scored.HasGame(play.GameId))
                continue;
            cache.RevokeCache(PagesCache(scored.Id));
            cache.RevokeCache(OwnPositionCache(scored.Id));
            if (_changed.TryAdd(scored.Id, false))
                Background.Observe(TellOfChange(scored.Id, _ended.Token));
            else
                _changed[scored.Id] = true;
        }
    }

    // Many plays may come at once, so changes are announced only every few seconds, with a last announcement after the last play.
    private async Task TellOfChange(Guid eventId, CancellationToken ended)
    {
        do
        {
            _changed[eventId] = false;
            await Task.Delay(_delayBeforeUpdate, Time.Provider, ended);
            Guard.Raise(OnLeaderboardUpdated, eventId);
        }
        while (_changed[eventId]);
        _changed.Remove(eventId);
    }
}

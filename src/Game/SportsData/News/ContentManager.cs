using Zarn.Accounts;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Parameters;
using Zarn.Online.Utils;
using Zarn.SportsData.Athletes;
using Zarn.SportsData.Schedules;

namespace Zarn.SportsData.News;

/// <summary>
/// Reads the published data about athletes for the current week, again every half an hour and whenever the league's clock jumps. The news of a
/// single athlete are read at the first request for him, and the expected points of another week at the first request for that.
/// </summary>
internal sealed partial class ContentManager : IContentManager
{
    private static readonly TimeSpan _refreshPeriod = TimeSpan.FromMinutes(30);
    private static readonly TimeSpan _newsPeriod = TimeSpan.FromMinutes(30);

    private readonly CdnService _files;
    private readonly SportManager _season;
    private readonly ServerTimeManager _clock;
    private readonly IFeatureSwitchesManager _switches;
    private readonly PeriodicExecuter _refresher;
    private readonly PeriodicExecuter _newsWatcher;
    private readonly HashSet<Guid> _newsOnTheirWay = [];

    private readonly Live<PlayerNewsList> _news = new(new PlayerNewsList());
    private readonly Live<WeekInfos?> _told = new(null);
    private readonly Dictionary<WeekInfosBase, AthleteInfos> _otherWeeks = [];
    private AthleteInfos _athletes = new();
    private WeekInfos? _week;
    private HashSet<Guid> _withNews = [];
    private CancellationTokenSource? _refresh;
    private bool _isStarted;

    public ContentManager(CdnService files, SportManager season, ServerTimeManager clock, IFeatureSwitchesManager switches)
    {
        (_files, _season, _clock, _switches) = (files, season, clock, switches);
        _refresher = new PeriodicExecuter(LogCategory.ContentManager, RefreshCache, _refreshPeriod);
        _newsWatcher = new PeriodicExecuter(LogCategory.ContentManager, WatchLeagueNews, _newsPeriod);
    }

    public ILive<WeekInfos?> CurrentWeekInfos => _told;

    public ILive<PlayerNewsList> LatestLeagueNews => _news;

    public void Init()
    {
        _clock.OnServerTimeUpdated += Renew;
        _season.OnSchedulesReady += OnSchedulesReady;
    }

    /// <summary>Begins to read the data. The menu doesn't wait for it.</summary>
    public Task StartGameplay()
    {
        _isStarted = true;
        _refresher.Start();
        _newsWatcher.Start();
        Renew();
        return Task.CompletedTask;
    }

    public void Shutdown()
    {
        _clock.OnServerTimeUpdated -= Renew;
        _season.OnSchedulesReady -= OnSchedulesReady;
        _isStarted = false;
        _refresher.Dispose();
        _newsWatcher.Dispose();
        InvalidateCache();
    }

    public PlayerInfo GetPlayerInfo(Guid zarnId)
    {
        if (_athletes.Find(zarnId) is not { } athlete)
            return new PlayerInfo();
        if (athlete.News.Count == 0 && _refresh is null && _withNews.Contains(zarnId) && IsOn(FeatureSwitch.PlayerNews) && _newsOnTheirWay.Add(zarnId))
            Background.Observe(FetchNewsOf(zarnId, _athletes));
        return athlete;
    }

    public PlayerInfo GetPlayerInfo(Guid zarnId, WeekInfosBase week)
    {
        PlayerInfo today = GetPlayerInfo(zarnId);
        if (AthletesIn(week) is var athletes && athletes == _athletes)
            return today;
        PlayerInfo? then = athletes.Find(zarnId);
        return today with { ZarnId = then?.ZarnId ?? today.ZarnId, Projection = then?.Projection, NextMatch = then?.NextMatch };
    }

    public PlayerInfoProjection? GetProjection(Guid zarnId, WeekInfosBase week) => AthletesIn(week).Find(zarnId)?.Projection;

    public InjuryStatus GetStatus(Guid zarnId) => _athletes.Find(zarnId)?.Status ?? InjuryStatus.Active;

    public async Task<OnlineAsyncResult<PlayerNewsList>> FetchLeagueNews(CancellationToken cancellationToken)
    {
        OnlineAsyncResult<PlayerNewsList> news = await Read<PlayerNewsList>("NewsV2/latest-news.json", _fetchLeagueNews, cancellationToken);
        if (news.IsSuccess)
            _news.Value = news.Result;
        return news;
    }

    /// <summary>The data of a week. For another week than the current one, the first call starts loading it.</summary>
    private AthleteInfos AthletesIn(WeekInfosBase week)
    {
        if (!_isStarted || week.IsSameWeek(_week))
            return _athletes;
        if (!_otherWeeks.TryGetValue(week, out AthleteInfos? athletes))
        {
            _otherWeeks.Add(week, athletes = new AthleteInfos());
            Background.Observe(FetchOtherWeek(week, athletes));
        }
        return athletes;
    }

    /// <summary>Drops all data, because the league's clock has jumped to another time.</summary>
    private void InvalidateCache()
    {
        _refresh?.Cancel();
        (_refresh, _week, _athletes, _withNews) = (null, null, new AthleteInfos(), []);
        _otherWeeks.Clear();
        Logger.DebugAll(LogCategory.ContentManager, "Content Manager cache invalidated");
    }

    private void Renew()
    {
        if (!_isStarted)
            return;
        InvalidateCache();
        Background.Observe(RefreshCache());
    }

    // After the last game of a season the clock jumps into the next year, whose weeks are known only when its schedule was read.
    private void OnSchedulesReady(Code outcome, IReadOnlyList<Schedule> games)
    {
        WeekInfos? current = CurrentWeek();
        if (current is null)
            Logger.WarningAll(LogCategory.ContentManager, "There is no week at {0}", _clock.UtcNow);
        if (current != _week)
            Renew();
    }

    private WeekInfos? CurrentWeek() => _season.GetWeekinfos(_clock.UtcNow, EWeekAlignment.Tuesday);

    private async Task RefreshCache()
    {
        if (_refresh is not null)
            return;
        // A new week begins with empty data: an athlete without a game in it must not keep the expected points of the last week.
        WeekInfos? current = CurrentWeek();
        if (current != _week)
            (_week, _athletes) = (current, new AthleteInfos());
        AthleteInfos athletes = _athletes;
        using CancellationTokenSource refresh = _refresh = new CancellationTokenSource();
        try
        {
            foreach ((WeekInfosBase week, AthleteInfos others) in _otherWeeks.ToArray())
                await ReadProjections(week, others, refresh.Token);
            await ReadAthletes(current, athletes, refresh.Token);
        }
        finally
        {
            if (_refresh == refresh)
                _refresh = null;
        }
        if (!refresh.IsCancellationRequested && _athletes.Count > 0)
            _told.Value = _week;
    }

    private async Task FetchOtherWeek(WeekInfosBase week, AthleteInfos athletes)
    {
        // The answer may be there at once, but whoever asks for a list of athletes must not be told of it in the middle.
        await Task.Yield();
        await ReadProjections(week, athletes, CancellationToken.None);
        if (_otherWeeks.GetValueOrDefault(week) == athletes && athletes.Count > 0)
            _told.Tell();
    }

    private async Task FetchNewsOf(Guid athlete, AthleteInfos athletes)
    {
        // Whoever asks is about to show the athlete as he is now, and would miss an answer that is there at once.
        await Task.Yield();
        OnlineAsyncResult<PlayerNewsList> news = await Read<PlayerNewsList>($"News/{athlete}.json", _fetchNews with { Key = $"PlayerNews_{athlete}" }, CancellationToken.None);
        _newsOnTheirWay.Remove(athlete);
        if (news.Result?.News is not { Count: > 0 } found || athletes != _athletes)
            return;
        athletes.Take(athlete, found);
        _told.Value = _week;
    }

    private Task WatchLeagueNews() => IsOn(FeatureSwitch.LeagueNews) ? FetchLeagueNews(CancellationToken.None) : Task.CompletedTask;

    private bool IsOn(FeatureSwitch feature)
    {
        bool isOn = _switches.GetFeatureSwitch(feature);
        if (!isOn)
            Logger.InfoAll(LogCategory.FeatureSwitches, "{0} disabled by feature switch", feature);
        return isOn;
    }
}

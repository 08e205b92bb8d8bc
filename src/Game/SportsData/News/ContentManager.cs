using Zarn.Accounts;
using Zarn.Core;
using Zarn.Engine;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Zarn.Online.Parameters;
using Zarn.Online.Utils;
using Zarn.SportsData.Athletes;

namespace Zarn.SportsData.News;

/// <summary>Fetches what is written about athletes, and the league's news again every half an hour.</summary>
internal sealed class ContentManager : IContentManager
{
    private static readonly TimeSpan _newsPeriod = TimeSpan.FromMinutes(30);

    private static readonly OnlineCall _fetchNews = new(FeatureCode.ContentManager, FeatureContentManagerCode.FetchPlayerNews, LogCategory.ContentManager)
    {
        Retry = RetryConfig.LeagueNews,
        Key = "LeagueNews",
        FailureLevel = LogLevel.Warning,
    };

    private readonly OnlineSDK _online;
    private readonly PeriodicExecuter _newsWatcher;

    public ContentManager(OnlineSDK online)
    {
        _online = online;
        _newsWatcher = new PeriodicExecuter(LogCategory.ContentManager, () => FetchLeagueNews(CancellationToken.None), _newsPeriod);
    }

    public event Action<PlayerNewsList>? OnFetchLatestLeagueNews;

    public Task StartGameplay()
    {
        if (_online.Get<IFeatureSwitchesManager>().GetFeatureSwitch(FeatureSwitch.LeagueNews))
            _newsWatcher.Start();
        return Task.CompletedTask;
    }

    public async Task<OnlineAsyncResult<PlayerNewsList>> FetchLeagueNews(CancellationToken cancellationToken)
    {
        OnlineAsyncResult<PlayerNewsList> news = await _online.Send<PlayerNewsList>(
            ZarnHttpRequest.Get($"{_online.Urls.NewsCdn}/NewsV2/latest-news.json") with { Access = RequestAccess.Open }, _fetchNews, cancellationToken);
        if (news.IsSuccess)
            Guard.Raise(OnFetchLatestLeagueNews, news.Result);
        return news;
    }

    public void Shutdown()
    {
        _newsWatcher.Dispose();
        OnFetchLatestLeagueNews = null;
    }
}

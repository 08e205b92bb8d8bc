using Zarn.Online;
using Zarn.SportsData.Athletes;

namespace Zarn.SportsData;

/// <summary>What is written about athletes. So far that is the latest news of the league.</summary>
public interface IContentManager : IOnlineManager
{
    /// <summary>Raised on the main thread whenever the latest news have come, asked for or by themselves.</summary>
    event Action<PlayerNewsList>? OnFetchLatestLeagueNews;

    /// <summary>Fetches the latest news of the league, the newest first.</summary>
    Task<OnlineAsyncResult<PlayerNewsList>> FetchLeagueNews(CancellationToken cancellationToken);
}

/*
 * Plays the content manager in tests, with answers taken from settable properties. FetchLeagueNews
 * either answers at once or, while IsSlow is set, waits in _waiting until the test calls Answer. A
 * successful fetch also publishes its list through LatestLeagueNews, so followers hear of it
 * whoever asked.
 */
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.SportsData;
using Zarn.SportsData.Athletes;
using Zarn.SportsData.Schedules;

namespace Zarn.Game.Tests.UI;

/// <summary>A content manager whose news and answers the test decides.</summary>
internal sealed class Newsroom : IContentManager
{
    private readonly Live<PlayerNewsList> _latest = new(new PlayerNewsList());
    private readonly List<TaskCompletionSource> _waiting = [];

    public ILive<WeekInfos?> CurrentWeekInfos { get; init; } = new Live<WeekInfos?>(null);

    /// <summary>The projection of every athlete for this week.</summary>
    public PlayerInfoProjection? Expected { get; set; }

    public ILive<PlayerNewsList> LatestLeagueNews => _latest;

    /// <summary>The news; null if the league doesn't answer.</summary>
    public PlayerNews[]? News { get; set; } = [];

    /// <summary>The news about every athlete.</summary>
    public PlayerNews[] AboutAthletes { get; init; } = [];

    /// <summary>The health of every athlete.</summary>
    public InjuryStatus Health { get; set; }

    public bool IsSlow { get; set; }

    public static PlayerNews Item(int id, DateTime updated, string content = "What happened.") =>
        new() { NewsId = id, Title = $"News {id}", Content = content, Updated = updated, Team = "GB" };

    /// <summary>
    /// Releases the fetches that wait now. IsSlow stays as it is, so later ones wait again unless
    /// the test clears it.
    /// </summary>
    public void Answer()
    {
        foreach (TaskCompletionSource waiting in _waiting)
            waiting.SetResult();
        _waiting.Clear();
    }

    /// <summary>
    /// Gives the same health, projection and news for any id.
    /// </summary>
    public PlayerInfo GetPlayerInfo(Guid zarnId) => new() { ZarnId = zarnId, Status = Health, Projection = Expected, News = [.. AboutAthletes] };

    public async Task<OnlineAsyncResult<PlayerNewsList>> FetchLeagueNews(CancellationToken cancellationToken)
    {
        if (IsSlow)
        {
            TaskCompletionSource waiting = new();
            _waiting.Add(waiting);
            // The cancellation token doesn't end this wait; only Answer does.
            await waiting.Task;
        }
        // News is read after the wait, so a test can still change the answer until it calls
        // Answer. An error leaves the last published list untouched.
        if (News is null)
            return ServiceError.CreateZarnError(FeatureCode.ContentManager, FeatureContentManagerCode.FetchPlayerNews);
        // A new list for each fetch, so later changes to News don't reach lists already handed
        // out.
        PlayerNewsList list = new() { News = [.. News] };
        _latest.Value = list;
        return list;
    }
}

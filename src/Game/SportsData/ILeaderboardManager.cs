using Zarn.Online;
using Zarn.SportsData.Leaderboards;

namespace Zarn.SportsData;

/// <summary>The rankings of events.</summary>
public interface ILeaderboardManager : IOnlineManager
{
    /// <summary>How many rows a page has.</summary>
    const int PageSize = 100;

    /// <summary>The event's ranking has changed and is worth another look.</summary>
    event Action<Guid>? OnLeaderboardUpdated;

    /// <summary>A page has come in.</summary>
    event Action? OnPageFetched;

    /// <summary>The page with the row, counted from 0.</summary>
    static int GetLeaderboardPageFromPosition(int index) => index / PageSize;

    /// <summary>The player's own row.</summary>
    Task<OnlineAsyncResult<ProfileLeaderBoardScore>> GetMyLeaderboardPosition(Guid eventId, CancellationToken cancellationToken);

    /// <summary>The same for as long as somebody looks: several may stand side by side on the screen, and must say the same.</summary>
    ILive<ProfileLeaderBoardScore?> FollowOwn(Guid eventId) => new OwnRank(eventId, this);

    /// <summary>Fetches a page, from 0, and gives all that is known of the ranking then.</summary>
    Task<OnlineAsyncResult<EventLeaderboardData>> GetLeaderboardPage(Guid eventId, int page, CancellationToken cancellationToken);

    /// <summary>How many managers are ranked in the event.</summary>
    Task<OnlineAsyncResult<int>> GetNumberOfParticipant(Guid eventId, CancellationToken cancellationToken);

    /// <summary>What has been fetched of the ranking; absent when nothing has.</summary>
    EventLeaderboardData? GetLeaderboard(Guid eventId);
}

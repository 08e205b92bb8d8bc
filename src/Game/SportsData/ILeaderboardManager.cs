using Zarn.Online;
using Zarn.SportsData.Leaderboards;

namespace Zarn.SportsData;

/// <summary>The rankings of events.</summary>
public interface ILeaderboardManager : IOnlineManager
{
    /// <summary>How many rows a page has.</summary>
    const int PageSize = 100;

    /// <summary>Raised with an event whose ranking may have changed, so that it should be read again.</summary>
    event Action<Guid>? OnLeaderboardUpdated;

    /// <summary>Raised when a page was loaded.</summary>
    event Action? OnPageFetched;

    /// <summary>The page that contains a row; both are counted from 0.</summary>
    static int GetLeaderboardPageFromPosition(int index) => index / PageSize;

    /// <summary>The player's own row.</summary>
    Task<OnlineAsyncResult<ProfileLeaderBoardScore>> GetMyLeaderboardPosition(Guid eventId, CancellationToken cancellationToken);

    /// <summary>
    /// The player's own row, kept up to date while it has listeners. All elements on the screen share it, so that they show the same.
    /// </summary>
    ILive<ProfileLeaderBoardScore?> FollowOwn(Guid eventId) => new OwnRank(eventId, this);

    /// <summary>Fetches a page, from 0. Returns all rows that were loaded so far.</summary>
    Task<OnlineAsyncResult<EventLeaderboardData>> GetLeaderboardPage(Guid eventId, int page, CancellationToken cancellationToken);

    /// <summary>How many managers are ranked in the event.</summary>
    Task<OnlineAsyncResult<int>> GetNumberOfParticipant(Guid eventId, CancellationToken cancellationToken);

    /// <summary>The rows of a ranking that were loaded so far; null when none were.</summary>
    EventLeaderboardData? GetLeaderboard(Guid eventId);
}

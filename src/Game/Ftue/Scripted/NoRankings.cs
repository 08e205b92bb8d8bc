/*
 * Answers questions about rankings at once and without the league: requests for data fail with one
 * shared error, and live positions stay null. One instance serves all events, which works because
 * the answers don't depend on the event id.
 */
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.SportsData;
using Zarn.SportsData.Leaderboards;

namespace Zarn.Ftue.Scripted;

/// <summary>An empty ranking, because nobody else takes part in a lesson.</summary>
internal sealed class NoRankings : ILeaderboardManager
{
    /// <summary>
    /// Converted to a failed result of whichever type a method returns.
    /// </summary>
    private static readonly Code _none = ServiceError.CreateZarnError(FeatureCode.Leaderboard, FeatureLeaderboardCode.Generic);

    /// <summary>
    /// Stays null and is shared by all who follow a position, FtueGameManager among them.
    /// </summary>
    private readonly Live<ProfileLeaderBoardScore?> _own = new(null);

    public static NoRankings Instance { get; } = new();

    event Action<Guid>? ILeaderboardManager.OnLeaderboardUpdated { add { } remove { } }

    event Action? ILeaderboardManager.OnPageFetched { add { } remove { } }

    public ILive<ProfileLeaderBoardScore?> FollowOwn(Guid eventId) => _own;

    public Task<OnlineAsyncResult<ProfileLeaderBoardScore>> GetMyLeaderboardPosition(Guid eventId, CancellationToken cancellationToken) =>
        Task.FromResult<OnlineAsyncResult<ProfileLeaderBoardScore>>(_none);

    public Task<OnlineAsyncResult<EventLeaderboardData>> GetLeaderboardPage(Guid eventId, int page, CancellationToken cancellationToken) =>
        Task.FromResult<OnlineAsyncResult<EventLeaderboardData>>(_none);

    /// <summary>
    /// Fails instead of answering 0, like the other requests.
    /// </summary>
    public Task<OnlineAsyncResult<int>> GetNumberOfParticipant(Guid eventId, CancellationToken cancellationToken) =>
        Task.FromResult<OnlineAsyncResult<int>>(_none);

    public EventLeaderboardData? GetLeaderboard(Guid eventId) => null;
}

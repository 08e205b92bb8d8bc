using Zarn.Engine;
using Zarn.Online;

namespace Zarn.Results;

/// <summary>The player's place in the season.</summary>
public interface ISeasonalLeaderboardManager : IOnlineManager
{
    /// <summary>The place as it was last told; absent for who has none yet.</summary>
    ILive<SeasonalLeaderboardPlayerRanking?> PlayerRanking { get; }

    /// <summary>Asks for the player's place. Who has no points yet has place 0.</summary>
    Task<OnlineAsyncResult<SeasonalLeaderboardPlayerRanking>> GetCurrentPlayerRanking(CancellationToken cancellationToken = default);
}

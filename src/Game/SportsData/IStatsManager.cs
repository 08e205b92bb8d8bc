using Zarn.Online;
using Zarn.SportsData.Statistics;

namespace Zarn.SportsData;

/// <summary>What the services platform counts of each player.</summary>
public interface IStatsManager : IOnlineManager
{
    /// <summary>The last answer, whoever it was about.</summary>
    PlayerStats CurrentPlayerStats { get; }

    /// <summary>Asks for some statistics, or for all when no name is given.</summary>
    /// <param name="statNames">Which ones.</param>
    /// <param name="profileId">Whose; the player's own when absent.</param>
    /// <param name="cancellationToken">Gives it up.</param>
    Task<OnlineAsyncResult<PlayerStats>> RequestPlayerStats(
        IReadOnlyCollection<string> statNames, Guid? profileId = null, CancellationToken cancellationToken = default);

    /// <summary>Lets the counters of analytics go on from what the league has counted so far.</summary>
    Task RefreshCounters(CancellationToken cancellationToken);

    /// <summary>What the player has achieved in events.</summary>
    Task<OnlineAsyncResult<ProfileStats>> RequestStats(CancellationToken cancellationToken);
}

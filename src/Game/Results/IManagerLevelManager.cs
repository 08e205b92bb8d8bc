using Zarn.Online;
using Zarn.Results.Levels;
using Zarn.Store;

namespace Zarn.Results;

/// <summary>The manager's level and the way to the next one.</summary>
public interface IManagerLevelManager : IOnlineManager
{
    /// <summary>Where the player stands; absent until the league has told.</summary>
    ILive<ManagerProgression?> Progression { get; }

    /// <summary>Asks where the player stands.</summary>
    Task<OnlineAsyncResult<ManagerProgression>> GetSeasonProgression(CancellationToken cancellationToken = default);

    /// <summary>Takes the rewards of all levels that were reached, and says what they are. By then the player has them.</summary>
    Task<OnlineAsyncResult<IReadOnlyList<SecondaryStoreItem>>> BankTiers();
}

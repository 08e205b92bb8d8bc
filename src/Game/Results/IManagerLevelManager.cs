using Zarn.Online;
using Zarn.Results.Levels;
using Zarn.Store;

namespace Zarn.Results;

/// <summary>The player's manager level, and the progress towards the next one.</summary>
public interface IManagerLevelManager : IOnlineManager
{
    /// <summary>The player's progress; null until the league has answered.</summary>
    ILive<ManagerProgression?> Progression { get; }

    /// <summary>Reads the player's progress from the league.</summary>
    Task<OnlineAsyncResult<ManagerProgression>> GetSeasonProgression(CancellationToken cancellationToken = default);

    /// <summary>Takes the rewards of all levels that were reached, and returns them. They are in the inventory by then.</summary>
    Task<OnlineAsyncResult<IReadOnlyList<SecondaryStoreItem>>> BankTiers();
}

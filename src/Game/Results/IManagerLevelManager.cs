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

    /// <summary>Takes the rewards of the levels that were reached, and returns them. They are in the inventory by then.</summary>
    /// <param name="tier">The last level whose rewards are taken; 0 for all.</param>
    Task<OnlineAsyncResult<IReadOnlyList<SecondaryStoreItem>>> BankTiers(uint tier = 0);
}

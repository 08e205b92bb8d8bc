using System.Text.Json;
using Zarn.Online.Datas;

namespace Zarn.Online.Entities;

/// <summary>The remote configuration: rules and numbers that the league can change without a new game.</summary>
public interface IOnlineConfigManager : IOnlineManager
{
    /// <summary>Raised on the main thread for each group after it was fetched. A fetch that fails changes nothing and is told to nobody.</summary>
    event Action<EOnlineConfigFlag, IReadOnlyList<SpaceEntity<JsonElement>>>? OnOnlineConfigUpdated;

    /// <summary>The entities of a group; none before the first fetch.</summary>
    IReadOnlyList<SpaceEntity<JsonElement>> Get(EOnlineConfigFlag flag);
}

using System.Text.Json;
using Zarn.Online.Datas;

namespace Zarn.Online.Entities;

/// <summary>The remote configuration: rules and numbers that the league can change without a new game.</summary>
public interface IOnlineConfigManager : IOnlineManager
{
    /// <summary>Raised on the main thread for each group after it was fetched. A fetch that fails changes nothing and is told to nobody.</summary>
    event Action<EOnlineConfigFlag, IReadOnlyList<SpaceEntity<JsonElement>>>? OnOnlineConfigUpdated;

    /// <summary>What one entity of a group says. What the league leaves open, or says in a way that can't be read, is as the record starts.</summary>
    /// <param name="flag">The group.</param>
    /// <param name="type">The entity's type, for groups that hold several.</param>
    T Get<T>(EOnlineConfigFlag flag, string? type = null) where T : new();

    /// <summary>The entities of a group; none before the first fetch.</summary>
    IReadOnlyList<SpaceEntity<JsonElement>> Get(EOnlineConfigFlag flag);
}

using Zarn.Online.Sdk;

namespace Zarn.Online.Parameters;

/// <summary>The remote parameters of the space that the game plays in.</summary>
public interface ISpaceParametersManager : IOnlineManager
{
    /// <summary>Raised whenever newly fetched groups have replaced the old ones.</summary>
    event Action? OnSpaceParamUpdated;

    /// <summary>A group by its name, one of <see cref="SpaceParameterGroupName"/>; nothing when the league sent none.</summary>
    ParametersGroupInfo? GetSpaceParameters(string spaceParameterGroupName);

    /// <summary>Fetches all groups anew.</summary>
    Task RequestSpaceParametersAsync();
}

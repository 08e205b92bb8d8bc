using Zarn.Online;
using Zarn.Online.Errors;

namespace Zarn.LiveOps;

/// <summary>The two switches by which the league sends players away: work on it, and versions that are too old for it.</summary>
public interface IRemoteSwitchManager : IOnlineManager
{
    /// <summary>Raised when the league begins to be closed.</summary>
    event Action<Code>? OnMaintenanceMode;

    /// <summary>Raised when this version begins to be too old.</summary>
    event Action<Code>? OnForceUpdateMode;

    bool IsMaintenanceModeEnabled { get; }

    bool IsForceUpdateEnabled { get; }
}

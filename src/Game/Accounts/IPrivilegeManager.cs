using Zarn.Online;

namespace Zarn.Accounts;

/// <summary>What the player may do.</summary>
public interface IPrivilegeManager : IOnlineManager
{
    /// <summary>False also as long as nobody knows.</summary>
    bool HasPrivilege(EPrivilege privilege);

    /// <summary>Asks the league anew. After a failure the earlier answer stays in force.</summary>
    Task<OnlineAsyncResult> Fetch(CancellationToken cancellationToken);
}

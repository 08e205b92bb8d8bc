using Zarn.Online;

namespace Zarn.Accounts;

/// <summary>What the player may do.</summary>
public interface IPrivilegeManager : IOnlineManager;

using Zarn.Online;

namespace Zarn.Accounts;

/// <summary>The account that the game plays with on this device.</summary>
public interface IAccountService : IOnlineManager;

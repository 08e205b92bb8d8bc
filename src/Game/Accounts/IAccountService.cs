using Zarn.Online;

namespace Zarn.Accounts;

/// <summary>The account that the game plays with on this device.</summary>
public interface IAccountService : IOnlineManager
{
    /// <summary>Signs out. With <paramref name="keepAccount"/> the next start signs in again by itself.</summary>
    Task Logout(bool keepAccount);
}

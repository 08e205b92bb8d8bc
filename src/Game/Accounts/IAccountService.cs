using Zarn.Online;
using Zarn.Online.Sdk;

namespace Zarn.Accounts;

/// <summary>The account that the game plays with on this device.</summary>
public interface IAccountService : IOnlineManager
{
    /// <summary>Whether the player is to be asked first, because they have signed out.</summary>
    bool HasSignedOut { get; }

    /// <summary>Signs in as this device's guest, who comes into being with the first call.</summary>
    Task<OnlineAsyncResult<Session>> ConnectAsGuest(CancellationToken cancellationToken);
}

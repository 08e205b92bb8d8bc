using Zarn.Online;
using Zarn.Online.Sdk;

namespace Zarn.Accounts;

/// <summary>The player's session: opens, renews and ends it.</summary>
public interface ISessionService : IOnlineManager
{
    /// <summary>Raised when the account was signed in on another device, which has ended the session here.</summary>
    event Action? OnConcurrentSession;

    /// <summary>Whether the league still knows the player.</summary>
    bool IsConnected { get; }

    /// <summary>
    /// Renews a session that has ended; starts the game anew when that fails. Whoever asks while a renewal is on its way waits for that one.
    /// </summary>
    Task ValidateSession();

    /// <summary>Opens a new session for the player of the moment. Whoever keeps the device's users sets it.</summary>
    internal Func<Task<OnlineAsyncResult<Session>>> Reconnect { set; }

    /// <summary>Signs somebody in, in place of whoever is. When that fails, nothing has changed.</summary>
    internal Task<OnlineAsyncResult<Session>> ReplaceSession(PlayerCredentials credentials);

    /// <summary>Signs the player out on the league, which may know it already.</summary>
    internal Task DeleteSession();
}

using Zarn.Online;

namespace Zarn.Accounts;

/// <summary>The player's session: opens, renews and ends it.</summary>
public interface ISessionService : IOnlineManager
{
    /// <summary>Raised when the account is played with on another device, which ends the session here.</summary>
    event Action? OnConcurrentSession;

    /// <summary>Whether the league still knows the player.</summary>
    bool IsConnected { get; }

    /// <summary>Renews a session that has ended; starts the game anew when that fails.</summary>
    Task ValidateSession();
}

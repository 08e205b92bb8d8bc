using Zarn.Online;
using Zarn.Online.Sdk;

namespace Zarn.Accounts;

/// <summary>Who plays on this device: its guest, or a player with an account.</summary>
public interface IAccountService : IOnlineManager
{
    /// <summary>Raised when the player has been deleted on the league: whoever keeps something of them on this device lets it go.</summary>
    event Action? OnAccountDeleted;

    EAccountLinkStatus LinkingStatus { get; }

    /// <summary>Whether whoever played last has an account that opens here without its password.</summary>
    bool RemembersAccount { get; }

    /// <summary>Signs in whoever played last. Nothing when the player is to be asked first: on a new device, and after signing out.</summary>
    Task<OnlineAsyncResult<Session>?> TryAutoLogin();

    /// <summary>Signs in as this device's guest, who comes into being with the first call.</summary>
    Task<OnlineAsyncResult<Session>> ConnectAsGuest();

    /// <summary>Signs in to an account. One that is new takes over the device's guest with all that is theirs.</summary>
    Task<OnlineAsyncResult<Session>> ConnectToAccount(AccountCredentials account);

    /// <summary>Links the player to an account while they play.</summary>
    Task<OnlineAsyncResult<LinkOutcome>> LinkAccount(AccountCredentials account);

    /// <summary>Goes on with the account's own player after <see cref="LinkOutcome.HasOtherProfile"/>, for which the game starts anew.</summary>
    Task<OnlineAsyncResult<Session>> AcceptPendingLink();

    /// <summary>Stays with the player of this device.</summary>
    void CancelPendingLink();

    /// <summary>Deletes the player on the league for good, then leads to the sign-in screen. When the league refuses, nothing has changed.</summary>
    Task<OnlineAsyncResult> DeleteAccount();
}

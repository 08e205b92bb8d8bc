namespace Zarn.Online;

/// <summary>
/// A service that holds the player's data or sends requests to the league. It is made for each start of the game:
/// <c>Files = online.Add(new CdnService(online))</c>. All managers go through the following stages on the main thread, in the order in which
/// they were made.
/// </summary>
public interface IOnlineManager
{
    /// <summary>Called before sign-in, when all managers exist. The place to subscribe to events.</summary>
    void Init() { }

    /// <summary>
    /// Called once after sign-in: begins the manager's work. This happens by itself when the main menu has opened, or before, if the menu waits
    /// for it. Failures are handled here; an exception before the menu means that the game can't start.
    /// </summary>
    Task StartGameplay() => Task.CompletedTask;

    /// <summary>Signs the player out. With <paramref name="keepAccount"/>, the next start signs in again without asking.</summary>
    Task Logout(bool keepAccount) => Task.CompletedTask;

    /// <summary>Ends everything that the manager has started, and removes all subscribers.</summary>
    void Shutdown() { }
}

/// <summary>A manager that is called in every fixed step while the player is in the main menu.</summary>
public interface IFixedUpdateManager : IOnlineManager
{
    void FixedUpdate();
}

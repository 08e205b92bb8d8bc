namespace Zarn.Online;

/// <summary>
/// A service that knows the player or asks the league, made anew for every start of the game: <c>Files = online.Add(new CdnService(online))</c>.
/// All of them go through these stages together, in the order in which they were made, on the main thread.
/// </summary>
public interface IOnlineManager
{
    /// <summary>Before sign-in, when all managers exist: the place to subscribe to the facade and to one another.</summary>
    void Init() { }

    /// <summary>After sign-in: fetches what the main menu waits for. A failure is a value; only a broken start throws.</summary>
    Task StartGameplay() => Task.CompletedTask;

    /// <summary>Signs out. With <paramref name="keepAccount"/> the next start signs in again by itself.</summary>
    Task Logout(bool keepAccount) => Task.CompletedTask;

    /// <summary>Ends what it began: polls, subscriptions, its own subscribers.</summary>
    void Shutdown() { }
}

/// <summary>A manager that hands something on in every fixed step, once there is somebody in the main menu to see it.</summary>
public interface IFixedUpdateManager : IOnlineManager
{
    void FixedUpdate();
}

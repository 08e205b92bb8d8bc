namespace Zarn.Core;

/// <summary>Ways to restart the game. They do nothing while it is already restarting.</summary>
public interface IRestart
{
    /// <summary>Signs the player out and restarts.</summary>
    void RequestLogout();

    /// <summary>Restarts with the same player.</summary>
    void RequestFullReload();
}

namespace Zarn.Core;

/// <summary>The ways out of the running game. While it is starting anew already, nothing happens.</summary>
public interface IRestart
{
    /// <summary>Signs the player out and starts anew.</summary>
    void RequestLogout();

    /// <summary>Starts anew with the same player.</summary>
    void RequestFullReload();
}

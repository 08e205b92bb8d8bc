namespace Zarn.App;

/// <summary>
/// Where the game is between its logo and its end. The order counts: in every state after <see cref="Boot"/> a player is signed in.
/// </summary>
public enum EGameState
{
    Invalid = 0,
    SplashScreen = 1,
    Initialize = 2,

    /// <summary>From the start of the services to a signed-in player.</summary>
    Boot = 3,

    /// <summary>Fetches what the main menu needs.</summary>
    PreGameplay = 4,

    /// <summary>The league has closed for work on it.</summary>
    Maintenance = 5,

    /// <summary>This version is too old for the league.</summary>
    ForceUpdate = 6,

    /// <summary>The first launch of a new player.</summary>
    Ftue = 7,

    /// <summary>Fetches all pictures and sounds in advance.</summary>
    Download = 8,

    Gameplay = 9,
    Logout = 10,
    Shutdown = 11,

    /// <summary>Starts anew with the same player.</summary>
    FullReload = 12,
}

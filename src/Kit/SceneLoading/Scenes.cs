namespace Zarn.SceneLoading;

/// <summary>The scenes that the game is cut into.</summary>
public enum Scenes
{
    DeveloperLogin = 0,
    Login = 1,

    /// <summary>The main menu.</summary>
    Events = 2,

    GameCenterScene = 3,
    Ftue = 4,
    Logout = 5,

    /// <summary>The terms window.</summary>
    TrackingConsent = 6,

    Maintenance = 7,
    ForceUpdate = 8,
    FtueWelcome = 9,

    /// <summary>Something went wrong on the way to the main menu.</summary>
    StartFailed = 10,
}

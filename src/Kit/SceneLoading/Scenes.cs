namespace Zarn.SceneLoading;

/// <summary>The scenes of the game, one of which is open at a time.</summary>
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

    /// <summary>Shown when the main menu couldn't be loaded.</summary>
    StartFailed = 10,
}

/*
 * Chooses the root element for a scene in a single switch and leaves the main menu, which needs
 * more wiring, to MainMenuBuilder.
 */
using Zarn.Engine;
using Zarn.Startup.Screens;
using Zarn.UI.Login;
using Zarn.UI.Notices;

namespace Zarn.Startup.SceneLoading;

/// <summary>Which screen stands behind each scene.</summary>
internal static class SceneBuilders
{
    /// <summary>
    /// Logout gets an empty element rather than none, as a scene without an arm throws; a new scene
    /// therefore needs its arm here.
    /// </summary>
    public static Element Build(Scenes scene) => scene switch
    {
        Scenes.Login => new LoginScreenManager(),
        Scenes.TrackingConsent => new TrackingConsentScreen(),
        Scenes.Events => MainMenuBuilder.Build(),
        Scenes.Logout => new Element(),
        Scenes.StartFailed => new StartFailedScreen(),
        Scenes.Maintenance => ClosedNotice.Maintenance(),
        Scenes.ForceUpdate => ClosedNotice.ForceUpdate(),
        _ => throw new NotSupportedException($"There is no screen for {scene} yet."),
    };
}

/*
 * Makes a new screen for each scene, and reads the game manager only for scenes and actions that
 * need it.
 */
using Zarn.Accounts.Login;
using Zarn.App.Screens;
using Zarn.Ftue;
using Zarn.Ftue.Welcome;
using Zarn.Platform.Consent;
using Zarn.SceneLoading;
using Zarn.UI.Notices;

namespace Zarn.App.Menu;

/// <summary>Builds the screen of each scene.</summary>
internal static class SceneBuilders
{
    /// <summary>
    /// The lessons get a MenuWays of their own, so they share no service objects with the menu's. A
    /// scene without a case throws.
    /// </summary>
    public static Element Build(Scenes scene) => scene switch
    {
        Scenes.Login => new LoginScreenManager(OpenFAQ),
        Scenes.FtueWelcome => new FtueWelcomeSceneManager(OpenFAQ),
        Scenes.TrackingConsent => new TrackingConsentScreen(),
        Scenes.Events => MainMenuBuilder.Build(GameManager.Instance!),
        Scenes.Ftue => new FtueManager(new MenuWays(GameManager.Instance!).Lessons, Drill.All),
        Scenes.Logout => new Element(),
        Scenes.StartFailed => new StartFailedScreen(),
        Scenes.Maintenance => ClosedNotice.Maintenance(),
        Scenes.ForceUpdate => ClosedNotice.ForceUpdate(),
        _ => throw new NotSupportedException($"There is no screen for {scene} yet."),
    };

    /// <summary>
    /// Looks up the game manager at the press, so the login and welcome screens can be built before
    /// it exists.
    /// </summary>
    private static void OpenFAQ() => GameManager.Instance!.Universe.Platform.Support.OpenFAQ();
}

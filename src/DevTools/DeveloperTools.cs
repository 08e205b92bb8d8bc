using Zarn.App;
using Zarn.DevTools.Host;
using Zarn.DevTools.Login;
using Zarn.DevTools.Menu;
using Zarn.Online.Tracking;
using Zarn.SceneLoading;

namespace Zarn.DevTools;

/// <summary>The menu that developers have over the game, on F12.</summary>
public static class DeveloperTools
{
    /// <summary>Lays them over a stage, closed, and lets them hear of everything from now on.</summary>
    public static void Begin(Stage stage)
    {
        // Here they may delete what the player has.
        OnlineBuildSettings.Env = OnlineServiceEnv.uat;
        TrackingEvents.SignalSent += ImGuiTracking.Note;
        Logger.Instance.Add(new ImGuiLogger(Logger.Instance));
        Open(stage);
        AddLogin(SceneViewerManager.Instance);
    }

    internal static ImGuiMenu Open(Stage stage)
    {
        DearImGuiEngine engine = new();
        ImGuiMenu menu = new(engine.Counters);
        engine.Add(menu);
        engine.MenuKeyPressed += () => menu.IsOpen = !menu.IsOpen;
        stage.Root.Add(engine);
        return menu;
    }

    /// <summary>No way of the game leads to this scene, so that only the tools know what it looks like.</summary>
    private static void AddLogin(SceneViewerManager scenes)
    {
        Func<Scenes, Element> others = scenes.Build;
        scenes.Build = scene => scene == Scenes.DeveloperLogin ? new DevelopperLogin(SystemUniverse.Instance.Configuration.RemoteAssets) : others(scene);
    }
}

using Zarn.App;
using Zarn.DevTools.Host;
using Zarn.DevTools.Login;
using Zarn.DevTools.Menu;
using Zarn.Online.Tracking;
using Zarn.SceneLoading;

namespace Zarn.DevTools;

/// <summary>The developer menu, which F12 opens over the game.</summary>
public static class DeveloperTools
{
    /// <summary>Adds the closed menu to a stage, and starts to collect what its windows show.</summary>
    public static void Begin(Stage stage)
    {
        // Allows the tools to delete the player's data.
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

    /// <summary>Adds the developers' login, which the game itself never opens.</summary>
    private static void AddLogin(SceneViewerManager scenes)
    {
        Func<Scenes, Element> others = scenes.Build;
        scenes.Build = scene => scene == Scenes.DeveloperLogin ? new DevelopperLogin(SystemUniverse.Instance.Configuration.RemoteAssets) : others(scene);
    }
}

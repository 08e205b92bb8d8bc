using System.Diagnostics;
using Zarn.Engine;

namespace Zarn.Desktop;

/// <summary>What a build for debugging has over the one that players get: the developer menu, and a game of its own to try it on.</summary>
internal static class DeveloperBuild
{
    /// <summary>Plays beside the player's own game, in a league that lets itself be changed.</summary>
    public static Options Prepare(Options options)
    {
#if DEBUG
        string folder = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
        return options with { Data = options.Data ?? Path.Combine(folder, "zarn-dev"), Box = options.Box with { Tools = true } };
#else
        return options;
#endif
    }

    /// <summary>Lays the developer menu over the game.</summary>
    [Conditional("DEBUG")]
    public static void Begin(Stage stage)
    {
#if DEBUG
        DevTools.DeveloperTools.Begin(stage);
#endif
    }
}

using System.Diagnostics;
using Zarn.Engine;

namespace Zarn.Desktop;

/// <summary>What debug builds add to the game that players get: the developer menu, and a data folder of their own.</summary>
internal static class DeveloperBuild
{
    /// <summary>
    /// Reads the command line. Debug builds give the game its own data folder, apart from the player's, and a league with the tools that
    /// change it.
    /// </summary>
    /// <exception cref="FormatException">An option is unknown or makes no sense.</exception>
    public static Options Read(string[] arguments)
    {
#if DEBUG
        // The counters look for this one by themselves.
        Options options = Options.Read([.. arguments.Where(static argument => argument != "-nographics")]);
        string folder = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
        return options with { Data = options.Data ?? Path.Combine(folder, "zarn-dev"), Box = options.Box with { Tools = true } };
#else
        return Options.Read(arguments);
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

using System.Text.Encodings.Web;

namespace Zarn.DevTools.Toolbox;

/// <summary>Sets which league a build uses. Run before the build.</summary>
public static class BuildSettings
{
    /// <summary>The file to write, in the folder of the sources.</summary>
    public static string File { get; } = Path.Combine("Client", "Core", "OnlineBuildSettings.Build.cs");

    /// <summary>Writes the settings that <see cref="OnlineBuildSettings"/> is built with.</summary>
    /// <param name="sources">The folder <c>src</c>.</param>
    /// <param name="env">The services that the build uses.</param>
    /// <param name="tessalStage">The stage of the backend.</param>
    /// <param name="stage">The group of players that new sessions belong to.</param>
    public static void GenerateOnlineBuildSettingsFile(string sources, OnlineServiceEnv env, TessalStage tessalStage, string stage) =>
        System.IO.File.WriteAllText(Path.Combine(sources, File), $$"""
            namespace Zarn.Core;

            // Generated for builds that use another league.
            public static partial class OnlineBuildSettings
            {
                public const TessalStage TessalStage = Core.TessalStage.{{tessalStage}};

                /// <summary>The group of players that new sessions belong to.</summary>
                public const string Stage = "{{JavaScriptEncoder.Default.Encode(stage)}}";

                private const OnlineServiceEnv BuiltEnv = OnlineServiceEnv.{{env}};
            }

            """);
}

using System.Text.Encodings.Web;

namespace Zarn.DevTools.Toolbox;

/// <summary>Says before a build which league it is to play in.</summary>
public static class BuildSettings
{
    /// <summary>The file that is written, below the folder of the sources.</summary>
    public static string File { get; } = Path.Combine("Client", "Core", "OnlineBuildSettings.Build.cs");

    /// <summary>Writes the settings that <see cref="OnlineBuildSettings"/> is built with.</summary>
    /// <param name="sources">The folder <c>src</c>.</param>
    /// <param name="env">The services that it talks to.</param>
    /// <param name="tessalStage">The stage of the backend.</param>
    /// <param name="stage">The population that new sessions join.</param>
    public static void GenerateOnlineBuildSettingsFile(string sources, OnlineServiceEnv env, TessalStage tessalStage, string stage) =>
        System.IO.File.WriteAllText(Path.Combine(sources, File), $$"""
            namespace Zarn.Core;

            // Written anew for builds that play elsewhere.
            public static partial class OnlineBuildSettings
            {
                public const TessalStage TessalStage = Core.TessalStage.{{tessalStage}};

                /// <summary>The population that new sessions join.</summary>
                public const string Stage = "{{JavaScriptEncoder.Default.Encode(stage)}}";

                private const OnlineServiceEnv BuiltEnv = OnlineServiceEnv.{{env}};
            }

            """);
}

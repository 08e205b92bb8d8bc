namespace Zarn.Core;

/// <summary>Which league this build plays in.</summary>
public static class OnlineBuildSettings
{
    public const OnlineServiceEnv Env = OnlineServiceEnv.prod;

    public const TessalStage TessalStage = Core.TessalStage.prod;

    /// <summary>The population that new sessions join.</summary>
    public const string Stage = "Halvenbrook";
}

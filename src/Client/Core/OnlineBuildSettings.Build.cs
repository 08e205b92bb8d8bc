namespace Zarn.Core;

// Written anew for builds that play elsewhere.
public static partial class OnlineBuildSettings
{
    public const TessalStage TessalStage = Core.TessalStage.prod;

    /// <summary>The population that new sessions join.</summary>
    public const string Stage = "Halvenbrook";

    private const OnlineServiceEnv BuiltEnv = OnlineServiceEnv.prod;
}

namespace Zarn.Core;

// Generated for builds that use another league.
public static partial class OnlineBuildSettings
{
    public const TessalStage TessalStage = Core.TessalStage.prod;

    /// <summary>The group of players that new sessions belong to.</summary>
    public const string Stage = "Halvenbrook";

    private const OnlineServiceEnv BuiltEnv = OnlineServiceEnv.prod;
}

namespace Zarn.Core;

/// <summary>The league that this build uses.</summary>
public static partial class OnlineBuildSettings
{
    static OnlineBuildSettings() => Statics.OnReset(static () => Env = BuiltEnv);

    /// <summary>Developer tools change it to an environment in which players' data may be deleted.</summary>
    public static OnlineServiceEnv Env { get; set; } = BuiltEnv;
}

/// <summary>The services that a build uses: those for acceptance tests, or the real ones.</summary>
public enum OnlineServiceEnv
{
    uat = 0,
    prod = 1,
}

/// <summary>The stage of the backend. The names are part of its addresses.</summary>
public enum TessalStage
{
    uat = 0,
    prod = 1,
    live = 2,
}

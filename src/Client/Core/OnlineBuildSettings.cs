namespace Zarn.Core;

/// <summary>Which league this build plays in.</summary>
public static partial class OnlineBuildSettings
{
    static OnlineBuildSettings() => Statics.OnReset(static () => Env = BuiltEnv);

    /// <summary>Developer tools set the one in which they may delete what a player has.</summary>
    public static OnlineServiceEnv Env { get; set; } = BuiltEnv;
}

/// <summary>The services a build talks to: acceptance or the real ones.</summary>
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

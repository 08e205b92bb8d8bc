namespace Zarn.Core;

/// <summary>The services a build talks to: acceptance or the real ones.</summary>
public enum OnlineServiceEnv
{
    uat = 0,
    prod = 1,
}

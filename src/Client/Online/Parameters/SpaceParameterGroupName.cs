namespace Zarn.Online.Parameters;

/// <summary>The names of a space's groups of remote parameters.</summary>
public static class SpaceParameterGroupName
{
    public const string FeatureSwitches = "zarn-feature-switches";
    public const string ClientUrls = "client-urls";
    public const string RemoteSwitches = "zarn-remote-settings";
    public const string Retries = "zarn-retries";
    public const string MigdataConfig = "zarn-migdata";
    public const string CacheTtl = "zarn-clientCacheTTL";
    public const string HwklConfig = "hwklConfig";

    /// <summary>All groups, in the order in which they are requested at sign-in.</summary>
    public static IReadOnlyList<string> All { get; } =
        [FeatureSwitches, ClientUrls, RemoteSwitches, Retries, MigdataConfig, CacheTtl, HwklConfig];
}

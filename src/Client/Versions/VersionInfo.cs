namespace Zarn.Versions;

/// <summary>The game's version, from content/settings/version.json.</summary>
public sealed record VersionInfo
{
    /// <summary>Two to four numbers with dots between them.</summary>
    public string AppVersion { get; init; } = "0.0.1";

    /// <summary>Shown beside the version, such as "beta".</summary>
    public string AppVersionExtra { get; init; } = "";

    public int CodeVersion { get; init; }
}

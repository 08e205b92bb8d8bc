using Zarn.Core;
using Zarn.Storage;

namespace Zarn.Versions;

/// <summary>The version of the game.</summary>
public sealed class VersionManager
{
    private const string CustomBuildId = "ZarnCustom";

    public VersionManager() : this(VersionInfo.OfThisBuild, OnlineBuildSettings.Env)
    {
    }

    /// <param name="info">The version file; null for a build without one.</param>
    /// <param name="environment">The services that the build uses.</param>
    internal VersionManager(VersionInfo? info, OnlineServiceEnv environment)
    {
        IsCustom = info is null;
        info ??= new VersionInfo();
        if (Version.TryParse(info.AppVersion, out Version? version))
            AppVersion = version;
        else
            Logger.WarningLocal(LogCategory.Core, "'{0}' is no version; this counts as {1}", info.AppVersion, AppVersion);
        AppVersionExtra = info.AppVersionExtra;
        CodeVersion = info.CodeVersion;
        string build = IsCustom ? CustomBuildId : $"{AppVersion.Major}.{AppVersion.Minor}.0";
        BuildId = environment == OnlineServiceEnv.uat ? $"uat-{build}" : build;
    }

    public Version AppVersion { get; } = new(0, 0, 1);

    public string AppVersionExtra { get; }

    public int CodeVersion { get; }

    /// <summary>The name of this build for the services. All builds of the same minor version share it.</summary>
    public string BuildId { get; }

    /// <summary>Whether the build has no version file.</summary>
    public bool IsCustom { get; }
}

/// <summary>The content of the version file, content/settings/version.json.</summary>
public sealed record VersionInfo
{
    /// <summary>Null for a build without a version file.</summary>
    internal static VersionInfo? OfThisBuild { get; } = SettingsFile.Read<VersionInfo>("version.json");

    /// <summary>Two to four numbers, separated by dots.</summary>
    public string AppVersion { get; init; } = "0.0.1";

    /// <summary>Shown beside the version, such as "beta".</summary>
    public string AppVersionExtra { get; init; } = "";

    public int CodeVersion { get; init; }

    /// <summary>The branch from which it was built.</summary>
    public string Branch { get; init; } = "";

    /// <summary>The branch's folder in the repository.</summary>
    public string BranchRoot { get; init; } = "";

    /// <summary>The repository that holds the branch.</summary>
    public string PerforceServer { get; init; } = "";

    /// <summary>The program's folder in the branch.</summary>
    public string ProjectFolder { get; init; } = "";
}

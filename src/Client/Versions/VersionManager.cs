using Zarn.Core;
using Zarn.Storage;

namespace Zarn.Versions;

/// <summary>Which version of the game this is.</summary>
public sealed class VersionManager
{
    private const string CustomBuildId = "ZarnCustom";

    public VersionManager() : this(VersionInfo.OfThisBuild, OnlineBuildSettings.Env)
    {
    }

    /// <param name="info">What the build says; nothing for one that somebody made without saying.</param>
    /// <param name="environment">Where the build plays.</param>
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

    /// <summary>What services call this build. All builds of a minor version are one to them.</summary>
    public string BuildId { get; }

    /// <summary>Whether the build doesn't say which version it is.</summary>
    public bool IsCustom { get; }
}

/// <summary>What a build says of itself, in content/settings/version.json.</summary>
public sealed record VersionInfo
{
    /// <summary>Absent for a build that somebody made without saying.</summary>
    internal static VersionInfo? OfThisBuild { get; } = SettingsFile.Read<VersionInfo>("version.json");

    /// <summary>Two to four numbers with dots between them.</summary>
    public string AppVersion { get; init; } = "0.0.1";

    /// <summary>Shown beside the version, such as "beta".</summary>
    public string AppVersionExtra { get; init; } = "";

    public int CodeVersion { get; init; }

    /// <summary>The branch that it was built from.</summary>
    public string Branch { get; init; } = "";

    /// <summary>Where in the repository the branch begins.</summary>
    public string BranchRoot { get; init; } = "";

    /// <summary>The program's folder below that.</summary>
    public string ProjectFolder { get; init; } = "";
}

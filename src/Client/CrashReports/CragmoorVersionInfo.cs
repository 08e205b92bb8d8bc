using System.Reflection;
using Zarn.Versions;

namespace Zarn.CrashReports;

/// <summary>The information about this build that the crash server gets.</summary>
public static class CragmoorVersionInfo
{
    /// <summary>The version of the report format.</summary>
    public const string CragmoorVersion = "0.0.0.1";

    private static readonly VersionInfo _build = VersionInfo.OfThisBuild ?? new VersionInfo();

    public static string GameVersion => _build.AppVersion;

    public static string AppBuildId => new VersionManager().BuildId;

    public static string Branch => _build.Branch;

    public static string BranchRoot => _build.BranchRoot;

    public static string PerforceServer => _build.PerforceServer;

    public static string ProjectFolder => _build.ProjectFolder;

    /// <summary>The commit. The compiler adds it to the version by itself: 1.0.0+1a2b3c.</summary>
    public static string PerforceChangelist { get; } =
        typeof(CragmoorVersionInfo).Assembly.GetCustomAttribute<AssemblyInformationalVersionAttribute>()?.InformationalVersion.Split('+') is [_, var commit] ? commit : "0";
}

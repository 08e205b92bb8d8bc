using System.Reflection;
using Zarn.Versions;

namespace Zarn.CrashReports;

/// <summary>What the crash server is told of this build.</summary>
public static class CragmoorVersionInfo
{
    /// <summary>The version of the reports.</summary>
    public const string CragmoorVersion = "0.0.0.1";

    private static readonly VersionInfo _build = VersionInfo.OfThisBuild ?? new VersionInfo();

    public static string GameVersion => _build.AppVersion;

    public static string AppBuildId => new VersionManager().BuildId;

    public static string Branch => _build.Branch;

    public static string BranchRoot => _build.BranchRoot;

    public static string ProjectFolder => _build.ProjectFolder;

    /// <summary>The commit, which the compiler puts behind the version of its own accord: 1.0.0+1a2b3c.</summary>
    public static string PerforceChangelist { get; } =
        typeof(CragmoorVersionInfo).Assembly.GetCustomAttribute<AssemblyInformationalVersionAttribute>()?.InformationalVersion.Split('+') is [_, var commit] ? commit : "0";
}

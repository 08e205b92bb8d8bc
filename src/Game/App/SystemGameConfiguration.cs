using Zarn.Clans;
using Zarn.CrashReports;
using Zarn.Platform;
using Zarn.RemoteAssets;
using Zarn.Storage;
using Zarn.Watchdog;

namespace Zarn.App;

/// <summary>How the services under the game are set up, from content/settings/system.json.</summary>
public sealed record SystemGameConfiguration
{
    static SystemGameConfiguration() => Statics.OnReset(static () => Elsewhere = null);

    /// <summary>The lowest level that the console shows, by category; errors always show.</summary>
    public Dictionary<LogCategory, LogLevel> LogLevels { get; init; } = [];

    public StorageSettings Storage { get; init; } = new();

    public WatchdogSetting Watchdog { get; init; } = new();

    public CrashReportSettings CrashReports { get; init; } = new();

    public AssetConfig RemoteAssets { get; init; } = new();

    public StorePages StorePages { get; init; } = new();

    public PlatformSettings Platform { get; init; } = new();

    /// <summary>The platform that a test pretends to run on; null to use the one in the settings.</summary>
    internal static PlatformSettings? Elsewhere { private get; set; }

    /// <summary>Reads the settings that came with the program. Without them the game runs on their defaults.</summary>
    public static SystemGameConfiguration Load()
    {
        SystemGameConfiguration settings = SettingsFile.Read<SystemGameConfiguration>("system.json") ?? new SystemGameConfiguration();
        return settings with { Platform = Elsewhere ?? settings.Platform };
    }
}

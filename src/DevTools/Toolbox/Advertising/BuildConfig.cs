using Zarn.Platform.Advertising;

namespace Zarn.DevTools.Toolbox.Advertising;

/// <summary>The settings for advertisements in a build. They contain more than the game itself needs.</summary>
internal sealed record BuildConfig : NimbrelConfig
{
    private const string Admob = "ADMOB", IronSource = "IRONSOURCE";

    /// <summary>The version of the game for which they were made.</summary>
    public string GameVersion { get; init; } = "";

    public string BundleId { get; init; } = "";

    public IReadOnlyDictionary<string, string> Extras { get; init; } = new Dictionary<string, string>();

    public MediationConfig Mediation { get; init; } = new();

    public IReadOnlyList<DependencyItem> Dependencies { get; init; } = [];

    /// <summary>How far they have been applied to the build.</summary>
    public ConfigState State { get; init; }

    /// <summary>Packages that must still be imported.</summary>
    public IReadOnlyList<string> EnginePackagesToImport { get; init; } = [];

    /// <summary>Whether the build contains an adapter for a platform.</summary>
    public bool ContainsAdapter(string name, PlatformName platform) =>
        Dependencies.Any(dependency => dependency.Platform == platform && dependency.Config.Name.Contains(name, StringComparison.OrdinalIgnoreCase));

    /// <summary>Whether they were made for exactly this version.</summary>
    public bool IsSameVersion(Version version) => GameVersion == $"{version}";

    public bool IsMediation(string name) => Mediation.Name.Contains(name, StringComparison.OrdinalIgnoreCase);

    /// <summary>The folder of the mediation library's engine part; empty for unknown libraries.</summary>
    public string GetMediationEnginePath() => IsMediation(Admob) ? "GoogleMobileAds"
        : !IsMediation(IronSource) ? ""
        // The library has had another name since version 8.
        : Mediation.Version.Length > 0 && Mediation.Version[0] is '8' or '9' ? "LevelPlay" : "IronSource";

    /// <summary>The folder of its Android part.</summary>
    public string GetMediationAndroidPath() => Choose("Plugins/Android/GoogleMobileAdsPlugin.androidlib", "Plugins/Android/IronSource.androidlib");

    /// <summary>The folder of its iOS part.</summary>
    public string GetMediationiOSPath() => Choose("Plugins/iOS/GoogleMobileAdsPlugin", "Plugins/iOS/IronSource");

    private string Choose(string admob, string ironSource) => IsMediation(Admob) ? admob : IsMediation(IronSource) ? ironSource : "";
}

/// <summary>A package that the build needs on a platform.</summary>
internal sealed record DependencyItem(DependencyConfig Config, PlatformName Platform);

/// <summary>How far settings have been applied to a build.</summary>
internal enum ConfigState
{
    NotStarted = 0,
    CleaningUp = 1,
    Updating = 2,
    Imported = 3,
}

using Zarn.Platform.Advertising;

namespace Zarn.DevTools.Toolbox.Advertising;

/// <summary>What whoever makes a build knows of advertisements: more than the game itself needs.</summary>
internal sealed record BuildConfig : NimbrelConfig
{
    private const string Admob = "ADMOB", IronSource = "IRONSOURCE";

    /// <summary>The version of the game that this was written for.</summary>
    public string GameVersion { get; init; } = "";

    public string BundleId { get; init; } = "";

    public IReadOnlyDictionary<string, string> Extras { get; init; } = new Dictionary<string, string>();

    public MediationConfig Mediation { get; init; } = new();

    public IReadOnlyList<DependencyItem> Dependencies { get; init; } = [];

    /// <summary>How far this has come into the build.</summary>
    public ConfigState State { get; init; }

    /// <summary>Packages that the build still lacks.</summary>
    public IReadOnlyList<string> EnginePackagesToImport { get; init; } = [];

    /// <summary>Whether the build holds an adapter for a platform.</summary>
    public bool ContainsAdapter(string name, PlatformName platform) =>
        Dependencies.Any(dependency => dependency.Platform == platform && dependency.Config.Name.Contains(name, StringComparison.OrdinalIgnoreCase));

    /// <summary>Whether it was written for this very version.</summary>
    public bool IsSameVersion(Version version) => GameVersion == $"{version}";

    public bool IsMediation(string name) => Mediation.Name.Contains(name, StringComparison.OrdinalIgnoreCase);

    /// <summary>Where the mediation's part for the engine lies; empty for one that isn't known.</summary>
    public string GetMediationEnginePath() => IsMediation(Admob) ? "GoogleMobileAds"
        : !IsMediation(IronSource) ? ""
        // Since its eighth version it has another name.
        : Mediation.Version.Length > 0 && Mediation.Version[0] is '8' or '9' ? "LevelPlay" : "IronSource";

    /// <summary>The same for Android.</summary>
    public string GetMediationAndroidPath() => Choose("Plugins/Android/GoogleMobileAdsPlugin.androidlib", "Plugins/Android/IronSource.androidlib");

    /// <summary>The same for iOS.</summary>
    public string GetMediationiOSPath() => Choose("Plugins/iOS/GoogleMobileAdsPlugin", "Plugins/iOS/IronSource");

    private string Choose(string admob, string ironSource) => IsMediation(Admob) ? admob : IsMediation(IronSource) ? ironSource : "";
}

/// <summary>Something that a build needs on a platform.</summary>
internal sealed record DependencyItem(DependencyConfig Config, PlatformName Platform);

/// <summary>How far a configuration has come into a build.</summary>
internal enum ConfigState
{
    NotStarted = 0,
    CleaningUp = 1,
    Updating = 2,
    Imported = 3,
}

/*
 * Models the service's answer as nested records and converts it into the build's flat settings.
 * The answer groups packages and advertisement units by platform; ToNimbrelConfig turns each group
 * into items that carry their platform, and units their type too. Single values replace those of
 * the given settings, while lists are appended to. What the answer doesn't contain, such as the
 * build's State, is kept. Nothing is changed in place: the result is a new record.
 */
using Zarn.Platform.Advertising;

namespace Zarn.DevTools.Toolbox.Advertising;

/// <summary>The advertisement service's settings for a version of the game.</summary>
internal sealed record RemoteConfig
{
    public string GameId { get; init; } = "";

    /// <summary>
    /// Becomes GameVersion, which IsSameVersion compares as text: "1.2" doesn't match the version
    /// 1.2.0.
    /// </summary>
    public string Version { get; init; } = "";

    public string BundleId { get; init; } = "";

    /// <summary>
    /// Replaces the build's extras as a whole; the two dictionaries aren't merged.
    /// </summary>
    public IReadOnlyDictionary<string, string> Extras { get; init; } = new Dictionary<string, string>();

    public MediationConfig Mediation { get; init; } = new();

    /// <summary>
    /// Empty by default, like the other sections, so a section that is left out adds no items.
    /// </summary>
    public DependencyConfigPlatform Dependencies { get; init; } = new();

    public AdTypeConfig Ads { get; init; } = new();

    /// <summary>Copies them into the build's settings. Lists are extended, so start with empty ones to get only these.</summary>
    public BuildConfig ToNimbrelConfig(BuildConfig config) => config with
    {
        GameId = GameId,
        GameVersion = Version,
        BundleId = BundleId,
        Extras = Extras,
        Mediation = Mediation,
        Dependencies = [.. config.Dependencies, .. ToItems(Dependencies.Engine, PlatformName.Engine), .. ToItems(Dependencies.Apple, PlatformName.iOS), .. ToItems(Dependencies.Google, PlatformName.Android)],
        RewardedAds = [.. config.RewardedAds, .. Ads.Rewarded.ToItems(AdTypeName.Rewarded)],
        InterstitialAds = [.. config.InterstitialAds, .. Ads.Interstitial.ToItems(AdTypeName.Interstitial)],
        BannerAds = [.. config.BannerAds, .. Ads.Banner.ToItems(AdTypeName.Banner)],
    };

    /// <summary>
    /// Takes the platform from the caller, because a package doesn't know in which list it stood.
    /// </summary>
    private static IEnumerable<DependencyItem> ToItems(IReadOnlyList<DependencyConfig> dependencies, PlatformName platform) =>
        dependencies.Select(dependency => new DependencyItem(dependency, platform));
}

/// <summary>The mediation library, which shows advertisements of several networks.</summary>
internal sealed record MediationConfig
{
    public string Id { get; init; } = "";

    /// <summary>
    /// IsMediation looks for a known library's name within this one and ignores case, so "Google
    /// AdMob" counts as "ADMOB".
    /// </summary>
    public string Name { get; init; } = "";

    public string Version { get; init; } = "";

    public string GoogleAppId { get; init; } = "";

    public string iOSAppId { get; init; } = "";

    public string SamsungAppId { get; init; } = "";

    public IReadOnlyDictionary<string, string> Extras { get; init; } = new Dictionary<string, string>();
}

/// <summary>The packages that a build needs on each platform.</summary>
internal sealed record DependencyConfigPlatform
{
    /// <summary>
    /// These become items for Android, and those of Apple become items for iOS.
    /// </summary>
    public IReadOnlyList<DependencyConfig> Google { get; init; } = [];

    public IReadOnlyList<DependencyConfig> Apple { get; init; } = [];

    public IReadOnlyList<DependencyConfig> Engine { get; init; } = [];
}

/// <summary>A package that a build needs.</summary>
internal sealed record DependencyConfig
{
    /// <summary>
    /// ContainsAdapter searches this text for an adapter's name, so a part of it is enough for a
    /// match.
    /// </summary>
    public string Name { get; init; } = "";

    public string Version { get; init; } = "";

    public string Package { get; init; } = "";

    public string File { get; init; } = "";

    public string Repository { get; init; } = "";

    public IReadOnlyDictionary<string, string> Extras { get; init; } = new Dictionary<string, string>();
}

/// <summary>The advertisement units of all types.</summary>
internal sealed record AdTypeConfig
{
    public AdConfigPlatform Rewarded { get; init; } = new();

    public AdConfigPlatform Interstitial { get; init; } = new();

    public AdConfigPlatform Banner { get; init; } = new();
}

/// <summary>The units of one type, by store.</summary>
internal sealed record AdConfigPlatform
{
    public IReadOnlyList<AdConfig> Google { get; init; } = [];

    public IReadOnlyList<AdConfig> Apple { get; init; } = [];

    /// <summary>
    /// A platform of its own for units, although packages have no such list.
    /// </summary>
    public IReadOnlyList<AdConfig> Samsung { get; init; } = [];

    /// <summary>
    /// Apple's units come first, then Google's, then Samsung's, each group in its own order. Two
    /// units of Apple and one of Google give three items: iOS, iOS, Android. The type comes from
    /// the caller, since all three types share this record.
    /// </summary>
    public IEnumerable<AdItem> ToItems(AdTypeName type) =>
        new[] { (Apple, PlatformName.iOS), (Google, PlatformName.Android), (Samsung, PlatformName.Samsung) }
            .SelectMany(store => store.Item1.Select(ad => new AdItem(ad.Id, ad.Segment, type, store.Item2)));
}

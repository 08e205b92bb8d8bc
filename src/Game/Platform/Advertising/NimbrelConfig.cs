using Zarn.Storage;

namespace Zarn.Platform.Advertising;

/// <summary>The advertising configuration that is part of the build, from content/settings/NimbrelConfig.json.</summary>
internal record NimbrelConfig
{
    /// <summary>The game's id at the service that knows the units.</summary>
    public string GameId { get; init; } = "";

    /// <summary>Units to use when the service doesn't answer.</summary>
    public IReadOnlyList<AdItem> RewardedAds { get; init; } = [];

    public IReadOnlyList<AdItem> InterstitialAds { get; init; } = [];

    public IReadOnlyList<AdItem> BannerAds { get; init; } = [];

    public static NimbrelConfig Load() => SettingsFile.Read<NimbrelConfig>("NimbrelConfig.json") ?? new NimbrelConfig();

    /// <summary>The units for this platform, in the form of the service's answer.</summary>
    public RemoteAds ToRemoteAds() => new() { Banner = Choose(BannerAds), Rewarded = Choose(RewardedAds), Interstitial = Choose(InterstitialAds) };

    private static AdConfig[] Choose(IReadOnlyList<AdItem> ads) =>
        [.. ads.Where(static ad => ad.Platform == PlatformName.Android).Select(static ad => new AdConfig(ad.Id, ad.Segment))];
}

/// <summary>An advertising unit in the build's configuration.</summary>
internal sealed record AdItem(string Id, string Segment, AdTypeName AdType, PlatformName Platform);

/// <summary>The platform for which a part of the configuration is.</summary>
internal enum PlatformName
{
    Android = 0,
    iOS = 1,
    Adapter = 2,
    Tool = 3,
    Engine = 4,
    Samsung = 5,
}

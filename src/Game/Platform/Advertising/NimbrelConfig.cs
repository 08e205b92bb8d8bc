using Zarn.Storage;

namespace Zarn.Platform.Advertising;

/// <summary>What the build knows of advertisements, from content/settings/NimbrelConfig.json.</summary>
internal record NimbrelConfig
{
    /// <summary>The game's number at the service that has the units.</summary>
    public string GameId { get; init; } = "";

    /// <summary>Units for when the service has no answer.</summary>
    public IReadOnlyList<AdItem> RewardedAds { get; init; } = [];

    public IReadOnlyList<AdItem> InterstitialAds { get; init; } = [];

    public IReadOnlyList<AdItem> BannerAds { get; init; } = [];

    public static NimbrelConfig Load() => SettingsFile.Read<NimbrelConfig>("NimbrelConfig.json") ?? new NimbrelConfig();

    /// <summary>The units for this platform, in the form in which the service tells them.</summary>
    public RemoteAds ToRemoteAds() => new() { Banner = Choose(BannerAds), Rewarded = Choose(RewardedAds), Interstitial = Choose(InterstitialAds) };

    private static AdConfig[] Choose(IReadOnlyList<AdItem> ads) =>
        [.. ads.Where(static ad => ad.Platform == PlatformName.Android).Select(static ad => new AdConfig(ad.Id, ad.Segment))];
}

/// <summary>A unit that came with the build.</summary>
internal sealed record AdItem(string Id, string Segment, AdTypeName AdType, PlatformName Platform);

/// <summary>For whom a part of the configuration is.</summary>
internal enum PlatformName
{
    Android = 0,
    iOS = 1,
    Adapter = 2,
    Tool = 3,
    Engine = 4,
    Samsung = 5,
}

namespace Zarn.Platform.Advertising;

/// <summary>The units that bring advertisements, by kind. Those that stand among other things are banners to the league.</summary>
internal sealed record RemoteAds
{
    public IReadOnlyList<AdConfig> Banner { get; init; } = [];

    public IReadOnlyList<AdConfig> Rewarded { get; init; } = [];

    public IReadOnlyList<AdConfig> Interstitial { get; init; } = [];
}

/// <summary>A unit of the ads network, and the segment that it serves.</summary>
internal sealed record AdConfig(string Id, string Segment);

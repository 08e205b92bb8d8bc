namespace Zarn.Platform.Advertising;

/// <summary>The advertising units by kind. Immersive ones are listed as banners.</summary>
internal sealed record RemoteAds
{
    public IReadOnlyList<AdConfig> Banner { get; init; } = [];

    public IReadOnlyList<AdConfig> Rewarded { get; init; } = [];

    public IReadOnlyList<AdConfig> Interstitial { get; init; } = [];
}

/// <summary>A unit of the ads network, and the segment that it serves.</summary>
internal sealed record AdConfig(string Id, string Segment);

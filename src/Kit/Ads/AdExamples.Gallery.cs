namespace Zarn.Ads;

/// <summary>Pretended advertisements. They load at once, and a test decides how they end.</summary>
internal sealed class Advertiser : IAdsManager
{
    /// <summary>The advertisement that covers the screen.</summary>
    public AdHandle? OnScreen { get; private set; }

    /// <summary>The rewards that were given because there was no advertisement.</summary>
    public List<AdPlacement> Given { get; } = [];

    /// <summary>Whether there are any advertisements.</summary>
    public bool HasAds { get; init; } = true;

    /// <summary>The placements that the league has switched on.</summary>
    public IReadOnlyCollection<AdPlacement> Enabled { get; init; } = [];

    /// <summary>The reward of each placement.</summary>
    public Func<AdPlacement, ILive<AdAvailability>> Rewards { get; init; } = static _ => new Live<AdAvailability>(new AdAvailability(DateTime.MinValue, RewardQuantity: 5));

    /// <summary>Makes the advertisements in lists; null if there are none.</summary>
    public Func<IImmersiveAd>? Tile { get; init; }

    public AdsConfig Config { get; init; } = new();

    public bool IsAdPlacementEnabled(AdPlacement placement) => Enabled.Contains(placement);

    public ILive<AdAvailability> GetAdAvailability(AdPlacement placement) => Rewards(placement);

    public bool IsLoaded(AdType adType) => HasAds;

    public bool Begin(AdHandle handle) => OnScreen is null;

    public void LoadAd(AdHandle handle) { }

    public void ShowAd(AdHandle handle)
    {
        OnScreen = handle;
        handle.Opened();
    }

    public void DestroyAd(AdHandle handle) => OnScreen = null;

    public void ClaimAdReward(AdPlacement placement) => Given.Add(placement);

    public Task<IImmersiveAd?> GetImmersiveAd(CancellationToken gone) =>
        Tile is { } make ? Task.FromResult<IImmersiveAd?>(make()) : new TaskCompletionSource<IImmersiveAd?>().Task.WaitAsync(gone);
}

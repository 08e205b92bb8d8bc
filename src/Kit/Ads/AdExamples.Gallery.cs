namespace Zarn.Ads;

/// <summary>Advertisements without a library: they come as soon as they are asked for, and do as they are told.</summary>
internal sealed class Advertiser : IAdsManager
{
    /// <summary>What covers the screen.</summary>
    public AdHandle? OnScreen { get; private set; }

    /// <summary>What was given because there was nothing to watch.</summary>
    public List<AdPlacement> Given { get; } = [];

    /// <summary>Whether there are any.</summary>
    public bool HasAds { get; init; } = true;

    /// <summary>Where the league wants some.</summary>
    public IReadOnlyCollection<AdPlacement> Enabled { get; init; } = [];

    /// <summary>Whether there is something to have.</summary>
    public Func<AdPlacement, ILive<AdAvailability>> Rewards { get; init; } = static _ => new Live<AdAvailability>(new AdAvailability(DateTime.MinValue, RewardQuantity: 5));

    /// <summary>What stands in the places for it in lists; absent while nothing comes.</summary>
    public Func<IImmersiveAd>? Tile { get; init; }

    public AdsConfig Config { get; } = new();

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

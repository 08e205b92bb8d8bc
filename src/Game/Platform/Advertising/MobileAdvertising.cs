using Zarn.Engine.Devices;
using Zarn.Online;

namespace Zarn.Platform.Advertising;

/// <summary>Has a library fetch and show advertisements, and keeps one of each kind for each segment.</summary>
internal sealed class MobileAdvertising(AdvertisingConfig config, NimbrelConfig local, ServerRequest server, IMobileAds library) : AdvertisingBase(config, local, server)
{
    /// <summary>What a platform for consents keeps on the device for every ads library.</summary>
    private const string TCFString = "IABTCF_TCString";

    private readonly Dictionary<(AdTypeName Type, string Segment), IMobileAd> _ads = [];

    /// <summary>What the league is told with a reward.</summary>
    public string CustomData { private get; set; } = "";

    public override async Task Initialise()
    {
        await GetAdsFromServer();
        Gone.ThrowIfCancellationRequested();
        Presence.OnPlatformStateChanged += Pause;
        IReadOnlyDictionary<string, bool> mediation;
        try
        {
            Task<IReadOnlyDictionary<string, bool>> start =
                library.Start(new AdRequestConfiguration(Config.IsChild, Config.ContentRating, IsTestDevice: Config.IsDebugEnabled, Config.IsConsentGiven, Config.IsUSARegion));
            // It may still come later.
            if (await Task.WhenAny(start, Time.Pass(Config.Timeout, Gone)) != start)
                Tell(new FailedToInitialise($"Failed to initialise mediation. Custom timeout was {Config.Timeout.TotalSeconds} seconds."));
            mediation = await start.WaitAsync(Gone);
        }
        catch (Exception error) when (!Gone.IsCancellationRequested)
        {
            Tell(new FailedToInitialise(error.Message));
            return;
        }
        foreach ((string name, bool isReady) in mediation)
            Log.Info("Mediation '{0}' is {1}", name, isReady ? "Ready" : "NotReady");
        Tell(new Initialised(mediation));
    }

    /// <summary>Fetches an advertisement in place of the one that is there. Those that stand among other things are the game's as soon as they have come.</summary>
    public async Task Load(AdTypeName type, string segment, float aspectRatio = 1)
    {
        Logger.DebugLocal(LogCategory.Ads, "Trying to load {0} ad for segment '{1}'", type, segment);
        if (!IsSegmentValid(segment, type, out string adUnitId))
            return;
        bool isKept = type is not (AdTypeName.Native or AdTypeName.Immersive);
        if (isKept)
            Destroy(type, segment);
        AdAnswer answer = await Fetch(type, adUnitId, new AdRequest(IsNonPersonalised: !Config.IsConsentGiven && GetTCFString().Length == 0, aspectRatio));
        if (answer.Ad is not { } ad)
        {
            Log.Warn("{0} ad failed to load an ad with error : {1}", type, answer.Error);
            Tell(new AdFailedToLoad(type, adUnitId, answer.Error));
            return;
        }
        if (Gone.IsCancellationRequested)
        {
            ad.Dispose();
            return;
        }
        // Another one may have come meanwhile, and somebody may be watching it.
        if (isKept && !_ads.TryAdd((type, segment), ad))
        {
            ad.Dispose();
            ad = _ads[(type, segment)];
        }
        else
        {
            ad.Told += Tell;
        }
        Tell(new AdLoaded(type, adUnitId, ad));
    }

    public bool IsLoaded(AdTypeName type, string segment) => Find(type, segment) is { CanShow: true };

    /// <summary>Shows the advertisement that is there. Without one nothing happens.</summary>
    public void Show(AdTypeName type, string segment)
    {
        Log.Info("Trying to show {0} ad for segment '{1}'", type, segment);
        bool isRewarded = type is AdTypeName.Rewarded or AdTypeName.RewardedInterstitial;
        if (Find(type, segment) is not { CanShow: true } ad)
            return;
        try
        {
            ad.Show(isRewarded && CustomData.Length > 0 ? new ServerSideVerification(Config.UserId, CustomData) : null);
        }
        catch (Exception error)
        {
            IsSegmentValid(segment, type, out string adUnitId);
            Tell(new AdFailedToShow(adUnitId, error.Message));
        }
    }

    /// <summary>Takes a banner out of sight. It can be shown again.</summary>
    public void HideBannerAd(string segment) => Find(AdTypeName.Banner, segment)?.Hide();

    /// <summary>Takes it off the screen, if it is there, and forgets it.</summary>
    public void Destroy(AdTypeName type, string segment)
    {
        if (_ads.Remove((type, segment), out IMobileAd? ad))
            ad.Dispose();
    }

    /// <summary>What the player has agreed to, as networks read it.</summary>
    public static string GetTCFString() => Preferences.GetText(TCFString);

    /// <summary>Opens the library's own tool for developers. It may need an advertisement first.</summary>
    public async Task ShowAdTestTool()
    {
        if (await library.OpenInspector() is null)
            return;
        (await library.Load(AdTypeName.Interstitial, GetTestAdUnitId(AdTypeName.Interstitial), new AdRequest(IsNonPersonalised: true))).Ad?.Dispose();
        if (await library.OpenInspector() is { } error)
            Logger.ErrorLocal(LogCategory.Ads, "ShowAdTestTool failed to display: {0}", error);
    }

    public override void Dispose()
    {
        Presence.OnPlatformStateChanged -= Pause;
        foreach (IMobileAd ad in _ads.Values)
            ad.Dispose();
        _ads.Clear();
        base.Dispose();
    }

    /// <summary>Has the library fetch one. Whatever goes wrong in it, there is an answer in time.</summary>
    private async Task<AdAnswer> Fetch(AdTypeName type, string adUnitId, AdRequest request)
    {
        Task<AdAnswer>? load = null;
        try
        {
            load = library.Load(type, adUnitId, request);
            return await load.WaitAsync(Config.LoadTimeout, Time.Provider);
        }
        catch (Exception error)
        {
            if (load is { IsCompleted: false })
                Patience.Abandon(LetGo(load));
            return new AdAnswer(null, error.Message);
        }

        static async Task LetGo(Task<AdAnswer> late) => (await late).Ad?.Dispose();
    }

    private IMobileAd? Find(AdTypeName type, string segment) => _ads.GetValueOrDefault((type, segment));

    private void Pause(PlatformState state) => library.Pause(state != PlatformState.Foreground);
}

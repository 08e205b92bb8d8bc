using Zarn.Engine.Devices;
using Zarn.Online;

namespace Zarn.Platform.Advertising;

/// <summary>The advertising module on top of a library. It keeps one advertisement of each kind for each segment.</summary>
internal sealed class MobileAdvertising(AdvertisingConfig config, NimbrelConfig local, ServerRequest server, IMobileAds library) : AdvertisingBase(config, local, server)
{
    /// <summary>The key under which consent platforms store the player's consent for all advertising libraries.</summary>
    private const string TCFString = "IABTCF_TCString";

    /// <summary>All that they store there.</summary>
    private static readonly string[] _consentKeys =
    [
        "IABTCF_CmpSdkID", "IABTCF_CmpSdkVersion", "IABTCF_PolicyVersion", "IABTCF_gdprApplies", "IABTCF_PublisherCC", "IABTCF_PurposeOneTreatment",
        "IABTCF_UseNonStandardTexts", TCFString, "IABTCF_VendorConsents", "IABTCF_VendorLegitimateInterests", "IABTCF_PurposeConsents",
        "IABTCF_PurposeLegitimateInterests", "IABTCF_SpecialFeaturesOptIns", "IABTCF_PublisherRestrictions0", "IABTCF_PublisherConsent",
        "IABTCF_PublisherLegitimateInterests", "IABTCF_PublisherCustomPurposesConsents", "IABTCF_PublisherCustomPurposesLegitimateInterests",
    ];

    private readonly Dictionary<(AdTypeName Type, string Segment), IMobileAd> _ads = [];

    /// <summary>The consent that the log has already. Every advertisement asks for it.</summary>
    private string? _toldConsent;

    /// <summary>What the network passes on to the league with a reward.</summary>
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
            // It only reports the failure and goes on waiting: the library may still start later.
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

    /// <summary>Loads an advertisement in place of the present one. Native and immersive ones aren't kept here, but handed to the game.</summary>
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
        // Another load may have finished first, and the player may already be watching that one, so it is kept.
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

    /// <summary>Shows the advertisement that is ready. Does nothing if there is none.</summary>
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

    /// <summary>Hides a banner. It can be shown again.</summary>
    public void HideBannerAd(string segment) => Find(AdTypeName.Banner, segment)?.Hide();

    /// <summary>Removes an advertisement from the screen, and disposes it.</summary>
    public void Destroy(AdTypeName type, string segment)
    {
        if (_ads.Remove((type, segment), out IMobileAd? ad))
            ad.Dispose();
    }

    /// <summary>The player's consent in the form that networks read.</summary>
    public string GetTCFString()
    {
        string consent = Preferences.GetText(TCFString);
        if (Log.IsDebugEnabled && consent != _toldConsent)
            Log.Info("{0}", string.Join('\n', _consentKeys.Select(static key => $"{key}: {Preferences.GetText(key)}")));
        return _toldConsent = consent;
    }

    /// <summary>Opens the library's inspector, for developers. Some libraries need a loaded advertisement for that.</summary>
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

    /// <summary>Loads an advertisement with a time limit. Exceptions of the library become an error in the answer.</summary>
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

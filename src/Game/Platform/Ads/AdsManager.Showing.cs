/*
 * Takes one advertisement handle at a time from loading through showing to reward and closing.
 * Begin gives the handle the single slot, _current; LoadAd and ShowAd pass its wishes to the
 * module, whose events come back to Hear, which keeps the tables of loads and calls the handle.
 * ShowAd notes the unit in _shown, and from then on Hear gives the events of that unit to Follow.
 * DestroyAd frees the slot and loads the next advertisement of that kind.
 */
using Zarn.Ads;
using Zarn.Online.Errors;
using Zarn.Online.Tracking;
using Zarn.Platform.Advertising;

namespace Zarn.Platform.Ads;

// Loads and shows advertisements. One of each kind is kept ready, and only one at a time is on the screen.
internal sealed partial class AdsManager
{
    /// <summary>
    /// Kinds with a load under way. An entry makes Load ignore further requests for that kind until
    /// an event, DestroyAd or ShutDownNimbrel removes it.
    /// </summary>
    private readonly HashSet<AdTypeName> _loading = [];
    /// <summary>
    /// The last advertisement loaded for each kind, from which ShowAd takes the unit and network.
    /// IsLoaded asks the module instead, so an entry here doesn't mean that it can still be shown.
    /// </summary>
    private readonly Dictionary<AdTypeName, AdLoaded> _ready = [];

    /// <summary>The advertisement that the player is waiting for or watching.</summary>
    private AdHandle? _current;

    /// <summary>Its unit and network, and when it appeared; null until it is shown.</summary>
    private (string AdUnitId, string Provider, TimeSpan Since)? _shown;
    private bool _isOpen;

    /// <summary>The module's last failure, for developers.</summary>
    public AdEvent? LastFailure { get; private set; }

    public bool IsLoaded(AdType adType) => IsLoaded(KindOf(adType), SegmentOf(adType));

    /// <summary>
    /// True also when the handle already holds the slot. Another handle gets false until DestroyAd
    /// or ShutDownNimbrel empties it.
    /// </summary>
    public bool Begin(AdHandle handle)
    {
        _current ??= handle;
        return _current == handle;
    }

    public void LoadAd(AdHandle handle) => Load(KindOf(handle.AdType), SegmentOf(handle.AdType));

    /// <summary>
    /// The handle must hold the slot, because Follow and End report to _current and not to this
    /// argument.
    /// </summary>
    public void ShowAd(AdHandle handle)
    {
        AdTypeName type = KindOf(handle.AdType);
        if (_ready.GetValueOrDefault(type) is not { } ad)
            return;
        string provider = ad.Ad.NetworkName ?? nameof(Nimbrel);
        // Set before Show, because Hear recognises the events of this showing by the unit kept
        // here. The time is the start from which End counts.
        _shown = (ad.AdUnitId, provider, Time.Real);
        var (purpose, format, zone, category, reward) = Describe(handle.Context);
        TrackingEvents.SendGameAdStart(GetAdAvailability(handle.Context).Value.Available, provider, purpose, format, zone, $"{handle.Context}", category, reward);
        _nimbrel?.SetServerParameters(GetCustomData(handle.Context));
        Show(type, SegmentOf(handle.AdType));
    }

    public void DestroyAd(AdHandle handle)
    {
        // A late call from a handle that has lost the slot mustn't end another one's
        // advertisement.
        if (_current != handle)
            return;
        (_current, _shown) = (null, null);
        SetOpen(false);
        AdTypeName type = KindOf(handle.AdType);
        Logger.DebugLocal(LogCategory.Ads, "[AdsManager] Destroy {0} : {1}", type, SegmentOf(handle.AdType));
        // If a load of this kind were still noted, Load below would do nothing.
        _loading.Remove(type);
        if (NimbrelInitialized)
            Load(type, SegmentOf(handle.AdType));
    }

    /// <summary>Whether an advertisement of this kind is ready.</summary>
    public bool IsLoaded(AdTypeName type, string segment) => NimbrelInitialized && _nimbrel!.IsLoaded(type, segment);

    /// <summary>Whether an advertisement of this kind is being loaded, for any segment.</summary>
    public bool IsLoading(AdTypeName type) => _loading.Contains(type);

    /// <summary>Loads an advertisement in place of the one that is ready, unless one is being loaded already.</summary>
    public void Load(AdTypeName type, string segment)
    {
        Logger.DebugLocal(LogCategory.Ads, "[AdsManager] Load {0} : {1}", type, segment);
        // Add comes second, so a request before the start leaves no entry that would block the
        // loads made on Initialised.
        if (NimbrelInitialized && _loading.Add(type))
            _nimbrel!.Load(type, segment);
    }

    public void Show(AdTypeName type, string segment)
    {
        Logger.DebugLocal(LogCategory.Ads, "[AdsManager] Show {0} : {1}", type, segment);
        if (NimbrelInitialized)
            _nimbrel!.Show(type, segment);
    }

    private static AdTypeName KindOf(AdType type) => type switch
    {
        AdType.Interstitial => AdTypeName.Interstitial,
        AdType.Banner => AdTypeName.Banner,
        AdType.RewardedInterstitial => AdTypeName.RewardedInterstitial,
        _ => AdTypeName.Rewarded,
    };

    /// <summary>
    /// AdvertisingBase looks up rewarded interstitials in the list of interstitials, so their own
    /// segment name is what tells the units apart.
    /// </summary>
    private static string SegmentOf(AdType type) => type == AdType.RewardedInterstitial ? "standard riv" : "standard";

    /// <summary>The words for a placement in analytics.</summary>
    private static (AdsPurposeTracking Purpose, AdsFormatTracking Format, string Zone, AdsRewardCategoryTracking Category, string Reward) Describe(AdPlacement placement)
    {
        return placement switch
        {
            AdPlacement.DailyFreeCardPack => Rewarded("FullScreen", AdsRewardCategoryTracking.BonusChoice, "CardPack"),
            AdPlacement.DailyFreeAdrenaline => Rewarded("FullScreen", AdsRewardCategoryTracking.BonusChoice, "Adrenaline"),
            AdPlacement.HalfTime => Rewarded("TopScreen", AdsRewardCategoryTracking.BonusChoice, "Adrenaline"),
            AdPlacement.ExhibitionEventRegistration => Rewarded("FullScreen", AdsRewardCategoryTracking.TestFeature, "ExhibitionEventRegistration"),
            AdPlacement.UpcomingEventsBanner or AdPlacement.PlayerNewsBanner => Displayed(AdsFormatTracking.Banner, "TopScreen"),
            _ => Displayed(AdsFormatTracking.None, "None"),
        };

        static (AdsPurposeTracking, AdsFormatTracking, string, AdsRewardCategoryTracking, string) Rewarded(string zone, AdsRewardCategoryTracking category, string reward) =>
            (AdsPurposeTracking.Rewarded, AdsFormatTracking.Video, zone, category, reward);

        static (AdsPurposeTracking, AdsFormatTracking, string, AdsRewardCategoryTracking, string) Displayed(AdsFormatTracking format, string zone) =>
            (AdsPurposeTracking.Display, format, zone, AdsRewardCategoryTracking.None, "None");
    }

    private void Hear(AdEvent what)
    {
        // Loading happens in advance and all the time, so it isn't worth reporting.
        if (what is AdLoaded)
            Logger.DebugLocal(LogCategory.Ads, "[AdsManager] {0}", what);
        else
            Logger.InfoAll(LogCategory.Ads, "[AdsManager] {0}", what);
        if (what is FailedToInitialise or AdFailedToLoad or AdFailedToShow)
            LastFailure = what;
        switch (what)
        {
            case Initialised:
                // Comes first, because Load does nothing while this is false.
                NimbrelInitialized = true;
                Load(AdTypeName.Rewarded, SegmentOf(AdType.Rewarded));
                Load(AdTypeName.RewardedInterstitial, SegmentOf(AdType.RewardedInterstitial));
                _immersive.Begin(_nimbrel!);
                break;
            case FailedToInitialise failure:
                NimbrelInitialized = false;
                Report(FeatureAdsCode.Initialize, failure.Error);
                _current?.Loaded(false);
                break;
            case AdLoaded { Type: AdTypeName.Immersive, Ad: IImmersiveAd ad }:
                _immersive.Add(ad);
                break;
            case AdLoaded ad:
                // Both tables are brought up to date before the handle is told, so it can call
                // ShowAd from within Loaded.
                _loading.Remove(ad.Type);
                _ready[ad.Type] = ad;
                if (IsWaitedFor(ad.Type))
                    _current!.Loaded(true);
                break;
            case AdFailedToLoad failure:
                // When the segment has no unit, AdUnitId holds the segment, so the text begins
                // with "standard riv: ", for example.
                Report(FeatureAdsCode.Reward, $"{failure.AdUnitId}: {failure.Error}");
                _loading.Remove(failure.Type);
                if (failure.Type == AdTypeName.Immersive)
                    _immersive.Miss();
                else if (IsWaitedFor(failure.Type))
                    _current!.Loaded(false);
                break;
            // Stands last because AdLoaded and AdFailedToLoad are unit events too: a new load for
            // the unit on the screen would otherwise end up in Follow. While _shown is null,
            // nothing matches.
            case AdUnitEvent told when told.AdUnitId == _shown?.AdUnitId:
                Follow(told);
                break;
        }
    }

    /// <summary>Handles events of the advertisement that the player is watching.</summary>
    private void Follow(AdUnitEvent told)
    {
        switch (told)
        {
            case AdOpening:
                SetOpen(true);
                _current!.Opened();
                break;
            case UserEarnedReward:
                Background.Observe(Claim(_current!.Context, isWatched: true));
                _current.Earned();
                break;
            case AdClosed:
                // End reads _current and _shown, so it must run before Closed, in which the handle
                // may call DestroyAd and clear both.
                End(isLoaded: true);
                _current!.Closed();
                break;
            case AdFailedToShow failure:
                Report(FeatureAdsCode.Show, $"{failure.AdUnitId}: {failure.Error}");
                End(isLoaded: false);
                _current!.Failed();
                break;
        }
    }

    private void End(bool isLoaded)
    {
        SetOpen(false);
        // The time is cut to whole seconds: from 100.0 to 103.9 gives 3. Both fields stay set
        // until DestroyAd or ShutDownNimbrel.
        var (_, provider, since) = _shown!.Value;
        var (purpose, format, _, _, _) = Describe(_current!.Context);
        TrackingEvents.SendGameAdStop(purpose == AdsPurposeTracking.Rewarded, provider, purpose, format, (int)(Time.Real - since).TotalSeconds, isLoaded);
    }

    /// <summary>
    /// Once ShowAd has set _shown, a load that finishes is for the next handle, so the present one
    /// isn't told.
    /// </summary>
    private bool IsWaitedFor(AdTypeName type) => _current is { } ad && _shown is null && KindOf(ad.AdType) == type;

    /// <summary>Mutes the game and holds back rewards while an advertisement covers the screen.</summary>
    private void SetOpen(bool isOpen)
    {
        // End, DestroyAd and ShutDownNimbrel may each close the same advertisement. This check
        // keeps Pause and Resume in pairs.
        if (_isOpen == isOpen)
            return;
        _isOpen = isOpen;
        audio.SetMuteStatus(isOpen);
        if (isOpen)
            store.Rewards.Pause();
        else
            store.Rewards.Resume();
    }
}

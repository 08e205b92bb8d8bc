/*
 * Starts, restarts and stops the advertising module, and keeps the settings for advertisements.
 * Init subscribes to changes of configuration and consent, and StartGameplay creates the module,
 * whose events go to Hear. Consent is read only when the module is created, so a change of the
 * agreement shuts it down and creates a new one. Shutdown takes back the subscriptions and stops
 * the module.
 */
using System.Text.Json;
using Zarn.Ads;
using Zarn.Online;
using Zarn.Online.Datas;
using Zarn.Online.Entities;
using Zarn.Online.Errors;
using Zarn.Online.Parameters;
using Zarn.Platform.Advertising;
using Zarn.Platform.Consent;
using Zarn.Store;
using Zarn.Store.Offers;
using Zarn.UI.Sounds;

namespace Zarn.Platform.Ads;

/// <summary>Manages advertisements and their rewards. The module starts with the main menu, with the consent that the player has given.</summary>
internal sealed partial class AdsManager(
    OnlineSDK online, BasicManagers basics, StoreManagers store, UserAgreementManager agreement, AudioManager audio, IMobileAds library, Version appVersion) : IAdsManager
{
    private const string UnitedStates = "US";

    private readonly AdRewards _rewards = new(store.Inventory);
    private readonly ImmersiveAds _immersive = new();
    /// <summary>
    /// Set from InitializeNimbrel to ShutDownNimbrel, while NimbrelInitialized waits for the event
    /// Initialised. The flag is cleared before this becomes null, which the uses with ! rely on.
    /// </summary>
    private Nimbrel? _nimbrel;

    public AdsConfig Config { get; private set; } = new();

    /// <summary>Whether the module has started and can load advertisements.</summary>
    public bool NimbrelInitialized { get; private set; }

    /// <summary>
    /// A placement without a line of its own, such as DailyFreeAdrenaline, follows the switch
    /// AdDailyAdrenaline.
    /// </summary>
    public bool IsAdPlacementEnabled(AdPlacement placement) => basics.Switches.GetFeatureSwitch(placement switch
    {
        AdPlacement.DailyFreeCardPack => FeatureSwitch.AdDailyPack,
        AdPlacement.HalfTime => FeatureSwitch.AdHalfTime,
        AdPlacement.ExhibitionEventRegistration => FeatureSwitch.AdEventRegistration,
        AdPlacement.UpcomingEventsBanner => FeatureSwitch.AdBannerUpcomingEvents,
        AdPlacement.PlayerNewsBanner => FeatureSwitch.AdBannerPlayerNews,
        AdPlacement.LeagueNewsBanner => FeatureSwitch.AdBannerLeagueNews,
        _ => FeatureSwitch.AdDailyAdrenaline,
    });

    public void Init()
    {
        basics.Config.OnOnlineConfigUpdated += OnAdsConfigReady;
        agreement.OnUserAgreementUpdated += OnUserAgreementUpdated;
    }

    public Task StartGameplay()
    {
        InitializeNimbrel();
        return Task.CompletedTask;
    }

    public void Shutdown()
    {
        basics.Config.OnOnlineConfigUpdated -= OnAdsConfigReady;
        agreement.OnUserAgreementUpdated -= OnUserAgreementUpdated;
        _leaving.Cancel();
        ShutDownNimbrel();
    }

    /// <summary>Starts the module with the player's present consent.</summary>
    public void InitializeNimbrel()
    {
        Logger.DebugLocal(LogCategory.Ads, "[AdsManager] Initializing Nimbrel");
        // Real advertisements need the debug setting off and the switch AdsUseRealAds on; any
        // other combination gives tests.
        bool isTest = DebugSettings.EnableDebugAds.Value || !basics.Switches.GetFeatureSwitch(FeatureSwitch.AdsUseRealAds);
        AdvertisingConfig config = new()
        {
            UserId = $"{online.ProfileId}",
            IsConsentGiven = agreement.HasServiceConsent(ETrackingConsentCategory.Marketing, ServiceType.Admob),
            IsUSARegion = agreement.GetCountryCode() == UnitedStates,
            IsDebugEnabled = isTest,
            ForceTestAds = isTest,
        };
        _nimbrel = new Nimbrel(new MobileAdvertising(config, NimbrelConfig.Load(), new ServerRequest(online, appVersion), library));
        // Subscribed before the start, so that Hear doesn't miss its result.
        _nimbrel.Told += Hear;
        Background.Observe(_nimbrel.Initialise());
    }

    /// <summary>Stops the module, ends all waiting for it, and removes an advertisement from the screen.</summary>
    public void ShutDownNimbrel()
    {
        if (_nimbrel is null)
            return;
        Logger.DebugLocal(LogCategory.Ads, "[AdsManager] Nimbrel shutdown");
        NimbrelInitialized = false;
        _nimbrel.Dispose();
        _nimbrel = null;
        // Loads of the old module no longer count. A leftover entry would make Load refuse its
        // kind after a restart.
        _loading.Clear();
        _immersive.Clear();
        SetOpen(false);
        // The slot is emptied before Abandon, so code that runs in it can already call Begin with
        // a new handle.
        AdHandle? left = _current;
        (_current, _shown) = (null, null);
        left?.Abandon();
    }

    public Task<IImmersiveAd?> GetImmersiveAd(CancellationToken gone) => _immersive.Get(gone);

    /// <summary>Opens the library's inspector, for developers.</summary>
    public void ShowAdInspector()
    {
        Logger.DebugLocal(LogCategory.Ads, "[AdsManager] Show ad inspector");
        _nimbrel?.ShowAdTestTool();
    }

    private void OnUserAgreementUpdated()
    {
        Logger.InfoAll(LogCategory.Ads, "[Adsmanager] User Agreement Updated, rebooting nimbrel with new values");
        // Nothing to restart: StartGameplay will read the new consent itself.
        if (_nimbrel is null)
            return;
        // The old module must go first, because InitializeNimbrel overwrites _nimbrel without
        // disposing it.
        ShutDownNimbrel();
        InitializeNimbrel();
    }

    private void OnAdsConfigReady(EOnlineConfigFlag flag, IReadOnlyList<SpaceEntity<JsonElement>> entities)
    {
        // An empty answer keeps the present Config.
        if (flag == EOnlineConfigFlag.AdsConfig && entities.Count > 0)
            Config = basics.Config.Get<AdsConfig>(flag);
    }

    private void Report(FeatureAdsCode what, string why) =>
        online.ReportError(ServiceError.CreateZarnError(FeatureCode.Ads, what), LogCategory.Ads, LogLevel.Warning, why);
}

using Zarn.Online;
using Zarn.Online.Parameters;
using Zarn.Online.Tracking;

namespace Zarn.Platform.Consent;

/// <summary>
/// Knows to what the player has agreed. Usually the privacy module asks him. Where the law demands more, or the league has switched it on, the
/// consent platform asks instead, and then only its answers count.
/// </summary>
public sealed class UserAgreementManager(
    OnlineSDK online, IFeatureSwitchesManager switches, IPrivacyModule privacy, IConsentLibrary platform, PlatformSettings settings) : IOnlineManager
{
    private const string StrictestRegulation = "GDPR";

    private static readonly TimeSpan _longestWait = TimeSpan.FromSeconds(10);

    private EUserAgreementState _state;
    private Task<string?>? _findingRegion;
    private int _attempts;

    /// <summary>
    /// Raised when the player may have changed earlier answers. Not for the first answer, because no service has started before it.
    /// </summary>
    public event Action? OnUserAgreementUpdated;

    /// <summary>The consent platform. It asks only where it is in charge.</summary>
    public ServiceConsentPlatform ServiceConsentPlatform { get; } = new(platform);

    /// <summary>Whether the consent platform is in charge, and not the privacy module.</summary>
    public bool IsConsentPlatformEnabled { get; private set; }

    /// <summary>Whether the player has answered or has to be asked.</summary>
    public EUserAgreementState State =>
        !IsConsentPlatformEnabled ? _state : ServiceConsentPlatform.IsAnswered ? EUserAgreementState.Completed : ServiceConsentPlatform.State;

    public int UserAge { get; private set; }

    private bool IsRegionEurope => privacy.UserRegulation.Equals(StrictestRegulation, StringComparison.OrdinalIgnoreCase);

    /// <summary>
    /// Whether the region or the league puts the consent platform in charge. While the region is unknown, the one that has asked the player
    /// before stays in charge.
    /// </summary>
    private bool IsPlatformInCharge =>
        privacy.IsReady ? IsRegionEurope || switches.GetFeatureSwitch(FeatureSwitch.UserCentricsWW) : !privacy.IsFlowCompleted && ServiceConsentPlatform.IsAnswered;

    public void Init() => ServiceConsentPlatform.OnConsentsUpdated += () =>
    {
        ObeyPlayer();
        Guard.Raise(OnUserAgreementUpdated);
    };

    /// <summary>Finds out the player's choices, and whether he has to be asked. After a failure it can be called again.</summary>
    /// <returns>Whether the player's region is known, and so which law applies.</returns>
    public async Task<bool> Initialize()
    {
        int attempt = ++_attempts;
        // There is no wait if the player has answered before.
        TimeSpan patience = privacy.IsFlowCompleted || ServiceConsentPlatform.IsAnswered ? TimeSpan.Zero : _longestWait;
        Task<string?> finding = _findingRegion is { IsCompleted: false } ? _findingRegion : _findingRegion = FindRegion();
        string? failure;
        try
        {
            failure = await finding.WaitAsync(patience, Time.Provider);
        }
        catch (TimeoutException tooLate)
        {
            failure = tooLate.Message;
            Background.Observe(ListenOn(finding, attempt));
        }
        await Decide(failure);
        return failure is null;
    }

    /// <summary>Saves the player's answers to the privacy module.</summary>
    public void UpdateSettings(TrackingConsentResult consentResult)
    {
        PrivacyFeatures features = privacy.Features;
        TrackingConsentResult kept = features.CanUserChangeConsent ? consentResult : GetDefaultTrackingConsentResult();
        privacy.SetCheckboxStatus(PrivacyCheckboxType.AnalyticsTracking, kept.AnalyticsConsent);
        privacy.SetCheckboxStatus(PrivacyCheckboxType.MarketingTracking, kept.MarketingConsent);
        ObeyPlayer();
        if (State == EUserAgreementState.Initialized)
        {
            _state = EUserAgreementState.Completed;
            privacy.IsFlowCompleted = true;
            return;
        }
        Guard.Raise(OnUserAgreementUpdated);
        TrackingEvents.SendConsentPopupEvent(consentResult.AnalyticsConsent, consentResult.MarketingConsent);
        if (consentResult.MarketingConsent)
            Background.Observe(RequestNativeConsent());
    }

    /// <summary>The data for the screen with the privacy module's questions.</summary>
    public TrackingConsentData GetTrackingConsentData() =>
        new(IsChild: !privacy.Features.CanUserChangeConsent, privacy.UserRegion, GetDefaultTrackingConsentResult()) { IsRegionEurope = IsRegionEurope };

    /// <summary>The player's answers to the privacy module.</summary>
    public TrackingConsentResult GetTrackingConsentResult() => new(
        privacy.GetCheckboxStatus(PrivacyCheckboxType.AnalyticsTracking) == PrivacyCheckboxStatus.Allowed,
        privacy.GetCheckboxStatus(PrivacyCheckboxType.MarketingTracking) == PrivacyCheckboxStatus.Allowed);

    /// <summary>Reports to analytics that the player sees his choices.</summary>
    /// <param name="source">The name of the page in analytics.</param>
    public void TellChoicesAreSeen(string source)
    {
        if (switches.GetFeatureSwitch(FeatureSwitch.SettingsMenuConsentPopupDisplayTrackingEvent))
            TrackingEvents.SendConsentPopupDisplayEvent(source);
    }

    /// <summary>The answers that apply until the player has given his own.</summary>
    public TrackingConsentResult GetDefaultTrackingConsentResult() => new(privacy.Features.DefaultAnalyticsConsent, privacy.Features.DefaultMarketingConsent);

    public void UpdateAge(int userAge)
    {
        UserAge = userAge;
        privacy.SetUserAge(userAge);
    }

    /// <summary>Does nothing here. Other systems have a question of their own before apps may track the player.</summary>
    public static Task RequestNativeConsent() => Task.CompletedTask;

    /// <summary>The player's country, as two letters; empty while unknown.</summary>
    public string GetCountryCode() => privacy.UserRegion;

    /// <summary>Whether a service may receive data about the player.</summary>
    /// <param name="serviceCategory">Its category for the privacy module, which doesn't ask about single services.</param>
    public bool HasServiceConsent(ETrackingConsentCategory serviceCategory, ServiceType serviceType)
    {
        if (IsConsentPlatformEnabled)
            return ServiceConsentPlatform.HasConsent(serviceType);
        TrackingConsentResult allowed = GetTrackingConsentResult();
        return serviceCategory == ETrackingConsentCategory.Marketing ? allowed.MarketingConsent : allowed.AnalyticsConsent;
    }

    /// <summary>Whether the consent platform can ask the player.</summary>
    public bool UseServiceConsentPlatform() =>
        ServiceConsentPlatform.State is EUserAgreementState.Initialized or EUserAgreementState.Completed && privacy.Features.CanUserChangeConsent;

    /// <summary>Deletes the player and his answers for good.</summary>
    public Task<OnlineAsyncResult<string>> DeleteAccount() =>
        privacy.RequestDeleteAccount(WireIds.GameId, settings.PrivacyGameKey, WireIds.Application, online.ProfileId);

    /// <summary>Deletes the answers, so that the next player on this device is asked again.</summary>
    public void Forget()
    {
        privacy.IsFlowCompleted = false;
        Background.Observe(ServiceConsentPlatform.Reset());
    }

    public void Shutdown()
    {
        _attempts++;
        OnUserAgreementUpdated = null;
        ServiceConsentPlatform.Shutdown();
    }

    /// <summary>Lets the privacy module find out the region. Returns null, or the reason for the failure, even if the module throws.</summary>
    private async Task<string?> FindRegion()
    {
        string? failure;
        try
        {
            failure = await privacy.Initialize();
        }
        catch (Exception error)
        {
            failure = $"{error}";
        }
        if (failure is not null)
            Logger.ErrorLocal(LogCategory.UserAgreement, "Restriction Type was not determined! Error: {0}", failure);
        return failure;
    }

    /// <summary>Waits for the region after the start has gone on without it. The player can't be asked any more in this run.</summary>
    private async Task ListenOn(Task<string?> finding, int attempt)
    {
        string? failure = await finding;
        // After another attempt this one is out of date.
        if (failure is not null || attempt != _attempts)
            return;
        Task decision = Decide(failure);
        Guard.Raise(OnUserAgreementUpdated);
        await decision;
        // The player has answered the module that turns out not to be in charge. His answers are deleted, so that the next start asks him.
        if (attempt == _attempts && State != EUserAgreementState.Completed)
            Forget();
    }

    /// <summary>Decides who is in charge, and reads the answers given there. Until they are known the player has agreed to nothing.</summary>
    private async Task Decide(string? failure)
    {
        _state = privacy.IsFlowCompleted ? EUserAgreementState.Completed : failure is null ? EUserAgreementState.Initialized : EUserAgreementState.Faulted;
        IsConsentPlatformEnabled = IsPlatformInCharge;
        ObeyPlayer();
        if (!IsConsentPlatformEnabled)
            return;
        if (settings.ConsentRulesetId.Length == 0)
            Logger.ErrorLocal(LogCategory.UserAgreement, "Usercentrics require either a settingsId or rulesetId to initialise!");
        await ServiceConsentPlatform.Initialize();
        ObeyPlayer();
    }

    /// <summary>Switches the game's own analytics on or off, as the player has answered.</summary>
    private void ObeyPlayer() => TrackingEvents.HasConsent = HasServiceConsent(ETrackingConsentCategory.Analytics, ServiceType.GameAnalytics);
}

using Zarn.Online;
using Zarn.Online.Parameters;
using Zarn.Online.Tracking;

namespace Zarn.Platform.Consent;

/// <summary>
/// What the player allows us and others to learn about him. The privacy module asks for it, and where the law wants more, or the league has
/// switched it on, the consent platform, which then has the only say.
/// </summary>
public sealed class UserAgreementManager(
    OnlineSDK online, IFeatureSwitchesManager switches, IPrivacyModule privacy, IConsentLibrary platform, PlatformSettings settings) : IOnlineManager
{
    private const string StrictestRegulation = "GDPR";

    private static readonly TimeSpan _longestWait = TimeSpan.FromSeconds(10);

    private EUserAgreementState _state;
    private Task<string?>? _findingRegion;
    private int _attempts;

    /// <summary>Raised when the player may have changed his mind. It isn't for the first answer, before which nobody has begun.</summary>
    public event Action? OnUserAgreementUpdated;

    /// <summary>Asks about each service apart where it is in charge, and is silent elsewhere.</summary>
    public ServiceConsentPlatform ServiceConsentPlatform { get; } = new(platform);

    /// <summary>Whether the consent platform is in charge.</summary>
    public bool IsConsentPlatformEnabled { get; private set; }

    /// <summary>Whether the player is still to be asked.</summary>
    public EUserAgreementState State =>
        !IsConsentPlatformEnabled ? _state : ServiceConsentPlatform.IsAnswered ? EUserAgreementState.Completed : ServiceConsentPlatform.State;

    public int UserAge { get; private set; }

    private bool IsRegionEurope => privacy.UserRegulation.Equals(StrictestRegulation, StringComparison.OrdinalIgnoreCase);

    /// <summary>As long as nobody knows the region, whoever has asked the player before stays in charge.</summary>
    private bool IsPlatformInCharge =>
        privacy.IsReady ? IsRegionEurope || switches.GetFeatureSwitch(FeatureSwitch.UserCentricsWW) : !privacy.IsFlowCompleted && ServiceConsentPlatform.IsAnswered;

    public void Init() => ServiceConsentPlatform.OnConsentsUpdated += () =>
    {
        ObeyPlayer();
        Guard.Raise(OnUserAgreementUpdated);
    };

    /// <summary>Finds out what the player allows and whether he is to be asked. Another call tries again what has failed.</summary>
    /// <returns>Whether it is known where the player is, and with that which rules hold.</returns>
    public async Task<bool> Initialize()
    {
        int attempt = ++_attempts;
        // Who has answered before isn't held up.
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

    /// <summary>Keeps what the player has answered to the privacy module.</summary>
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

    /// <summary>What the screen needs on which the player answers.</summary>
    public TrackingConsentData GetTrackingConsentData() => new(IsChild: !privacy.Features.CanUserChangeConsent, privacy.UserRegion, GetDefaultTrackingConsentResult());

    /// <summary>What the player has answered to the privacy module.</summary>
    public TrackingConsentResult GetTrackingConsentResult() => new(
        privacy.GetCheckboxStatus(PrivacyCheckboxType.AnalyticsTracking) == PrivacyCheckboxStatus.Allowed,
        privacy.GetCheckboxStatus(PrivacyCheckboxType.MarketingTracking) == PrivacyCheckboxStatus.Allowed);

    /// <summary>The player sees on a page what he allows.</summary>
    /// <param name="source">What analytics calls it.</param>
    public void TellChoicesAreSeen(string source)
    {
        if (switches.GetFeatureSwitch(FeatureSwitch.SettingsMenuConsentPopupDisplayTrackingEvent))
            TrackingEvents.SendConsentPopupDisplayEvent(source);
    }

    /// <summary>What holds until the player answers.</summary>
    public TrackingConsentResult GetDefaultTrackingConsentResult() => new(privacy.Features.DefaultAnalyticsConsent, privacy.Features.DefaultMarketingConsent);

    public void UpdateAge(int userAge)
    {
        UserAge = userAge;
        privacy.SetUserAge(userAge);
    }

    /// <summary>Some systems ask the player themselves before anybody may follow him from app to app. This one doesn't.</summary>
    public static Task RequestNativeConsent() => Task.CompletedTask;

    /// <summary>The player's country, as two letters; empty as long as it isn't known.</summary>
    public string GetCountryCode() => privacy.UserRegion;

    /// <summary>Whether a service may learn something about the player.</summary>
    /// <param name="serviceCategory">What the privacy module knows it under, which doesn't tell one service from another.</param>
    public bool HasServiceConsent(ETrackingConsentCategory serviceCategory, ServiceType serviceType)
    {
        if (IsConsentPlatformEnabled)
            return ServiceConsentPlatform.HasConsent(serviceType);
        TrackingConsentResult allowed = GetTrackingConsentResult();
        return serviceCategory == ETrackingConsentCategory.Marketing ? allowed.MarketingConsent : allowed.AnalyticsConsent;
    }

    /// <summary>Whether the player can answer to the consent platform.</summary>
    public bool UseServiceConsentPlatform() =>
        ServiceConsentPlatform.State is EUserAgreementState.Initialized or EUserAgreementState.Completed && privacy.Features.CanUserChangeConsent;

    /// <summary>Deletes the player for good, and with him what he has answered.</summary>
    public Task<OnlineAsyncResult<string>> DeleteAccount() =>
        privacy.RequestDeleteAccount(WireIds.GameId, settings.PrivacyGameKey, WireIds.Application, online.ProfileId);

    /// <summary>The player is no more. Whoever plays here next is asked anew.</summary>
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

    /// <summary>Has the module find out where the player is. Whatever goes wrong in it is a reason not to know that.</summary>
    private async Task<string?> FindRegion()
    {
        try
        {
            return await privacy.Initialize();
        }
        catch (Exception error)
        {
            return $"{error}";
        }
    }

    /// <summary>Takes over what the module says after everybody has gone on. By then the player can't be asked any more.</summary>
    private async Task ListenOn(Task<string?> finding, int attempt)
    {
        string? failure = await finding;
        // Whoever has tried again since listens himself.
        if (failure is not null || attempt != _attempts)
            return;
        Task decision = Decide(failure);
        Guard.Raise(OnUserAgreementUpdated);
        await decision;
        // He has answered somebody who isn't in charge here. The next start asks.
        if (attempt == _attempts && State != EUserAgreementState.Completed)
            Forget();
    }

    /// <summary>Finds out who is in charge, and what the player has answered to that one. Until that is known he allows nothing.</summary>
    private async Task Decide(string? failure)
    {
        if (failure is not null)
            Logger.ErrorLocal(LogCategory.UserAgreement, "Restriction Type was not determined! Error: {0}", failure);
        _state = privacy.IsFlowCompleted ? EUserAgreementState.Completed : failure is null ? EUserAgreementState.Initialized : EUserAgreementState.Faulted;
        IsConsentPlatformEnabled = IsPlatformInCharge;
        ObeyPlayer();
        if (!IsConsentPlatformEnabled)
            return;
        await ServiceConsentPlatform.Initialize();
        ObeyPlayer();
    }

    /// <summary>Our own analytics begin and end with the player's word.</summary>
    private void ObeyPlayer() => TrackingEvents.HasConsent = HasServiceConsent(ETrackingConsentCategory.Analytics, ServiceType.GameAnalytics);
}

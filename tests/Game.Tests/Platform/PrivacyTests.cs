using Zarn.Game.Tests.Online;
using Zarn.Online;
using Zarn.Platform;
using Zarn.Platform.Consent;
using Zarn.Storage;

namespace Zarn.Game.Tests.Platform;

/// <summary>What the stand-in of the privacy module never does: it takes for ever, or has a child before it.</summary>
public sealed class PrivacyTests
{
    [Fact]
    public void Only_who_has_never_answered_waits_for_a_privacy_module_that_says_nothing()
    {
        using OnlinePlay play = new();
        Module module = new() { Location = new TaskCompletionSource<string?>().Task, IsFlowCompleted = true };
        module.SetCheckboxStatus(PrivacyCheckboxType.MarketingTracking, optedIn: true);
        UserAgreementManager agreement = Make(play, module);
        Assert.True(agreement.Initialize().IsCompleted);
        Assert.Equal((EUserAgreementState.Completed, true), (agreement.State, agreement.HasServiceConsent(ETrackingConsentCategory.Marketing, ServiceType.Admob)));

        agreement = Make(play, new Module { Location = new TaskCompletionSource<string?>().Task });
        Task<bool> asked = agreement.Initialize();
        play.Pass(TimeSpan.FromSeconds(9));
        Assert.False(asked.IsCompleted);
        play.Pass(TimeSpan.FromSeconds(2));
        Assert.False(play.Wait(asked));
        Assert.Equal((EUserAgreementState.Faulted, false), (agreement.State, agreement.HasServiceConsent(ETrackingConsentCategory.Marketing, ServiceType.Admob)));
    }

    /// <summary>He isn't held up, and what he has answered holds.</summary>
    [Fact]
    public void Who_has_answered_to_a_consent_platform_needs_no_word_from_it()
    {
        using OnlinePlay play = new();
        Module module = new() { UserRegulation = "GDPR" };
        UserAgreementManager agreement = Make(play, module, new Refusing([new ServiceStatus(ConsentTemplates.IdOf(ServiceType.Admob), Status: true)]));
        play.Wait(agreement.Initialize());
        Assert.Equal((true, EUserAgreementState.Completed), (agreement.IsConsentPlatformEnabled, agreement.State));
        Assert.True(agreement.HasServiceConsent(ETrackingConsentCategory.Marketing, ServiceType.Admob));

        agreement = Make(play, module, new Refusing(null));
        play.Wait(agreement.Initialize());
        Assert.Equal(EUserAgreementState.Faulted, agreement.State);
    }

    [Fact]
    public void For_a_child_the_defaults_hold_whatever_it_presses()
    {
        using OnlinePlay play = new();
        UserAgreementManager agreement = Make(play, new Module { Features = new PrivacyFeatures(CanUserChangeConsent: false) });
        play.Wait(agreement.Initialize());
        Assert.True(agreement.GetTrackingConsentData().IsChild);
        agreement.UpdateSettings(new TrackingConsentResult(AnalyticsConsent: true, MarketingConsent: true));
        Assert.Equal((EUserAgreementState.Completed, new TrackingConsentResult()), (agreement.State, agreement.GetTrackingConsentResult()));
    }

    private static UserAgreementManager Make(OnlinePlay play, Module module, IConsentLibrary? platform = null)
    {
        PlatformSettings settings = new();
        return new(play.Online, play.Universe.Basics.Switches, module, platform ?? new PretendedConsent(new PersistentStorageManager(new StorageSettings()), settings), settings);
    }

    /// <summary>A consent platform without a network.</summary>
    private sealed class Refusing(IReadOnlyList<ServiceStatus>? remembered) : IConsentLibrary
    {
        public IReadOnlyList<ServiceStatus>? Remembered => remembered;

        public Task<ConsentStatus> Initialize() => Task.FromException<ConsentStatus>(new InvalidOperationException("There is no network"));

        public Task<UserResponse> ShowFirstLayer() => throw new NotSupportedException();

        public Task<UserResponse> ShowSecondLayer() => throw new NotSupportedException();

        public Task<ConsentStatus> ClearUserSession() => throw new NotSupportedException();
    }

    private sealed class Module : IPrivacyModule
    {
        private readonly Dictionary<PrivacyCheckboxType, bool> _boxes = [];

        public Task<string?> Location { get; init; } = Task.FromResult<string?>(null);

        public bool IsReady => Location.IsCompleted;

        public string UserRegion => "US";

        public string UserRegulation { get; init; } = "";

        public bool IsFlowCompleted { get; set; }

        public PrivacyFeatures Features { get; init; } = new();

        public Task<string?> Initialize() => Location;

        public PrivacyCheckboxStatus GetCheckboxStatus(PrivacyCheckboxType type) => _boxes.GetValueOrDefault(type) ? PrivacyCheckboxStatus.Allowed : PrivacyCheckboxStatus.Denied;

        public void SetCheckboxStatus(PrivacyCheckboxType type, bool optedIn) => _boxes[type] = optedIn;

        public void SetUserAge(int age) { }

        public Task<OnlineAsyncResult<string>> RequestDeleteAccount(int gameId, string gameKey, Guid applicationId, Guid profileId) => throw new NotSupportedException();
    }
}

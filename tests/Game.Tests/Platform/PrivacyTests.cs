/*
 * Drives UserAgreementManager through what a privacy module and a consent platform can do: answer
 * at once, answer late, fail or stay silent. Make builds the manager over a Module and either a
 * Refusing or the pretended platform; a case then calls Initialize, lets time go by with Pass and
 * checks the state and the consents. Some cases make a second manager over the same Module, which
 * plays the next start of the game, because the module keeps its boxes and its completed flag from
 * one manager to the other.
 */
using Zarn.Game.Tests.Online;
using Zarn.Game.Tests.Playthroughs;
using Zarn.Online;
using Zarn.Platform;
using Zarn.Platform.Consent;
using Zarn.Storage;

namespace Zarn.Game.Tests.Platform;

/// <summary>Cases that the pretended privacy module doesn't have, such as an endless wait or a child as the player.</summary>
public sealed class PrivacyTests
{
    /// <summary>
    /// Silence is bearable only with a stored answer. With one, Initialize is finished before any
    /// time passes; without one it still waits after 9 seconds and has ended with false after 11,
    /// in the state Faulted and without consent.
    /// </summary>
    [Fact]
    public void A_silent_privacy_module_delays_only_players_who_have_never_answered()
    {
        using OnlinePlay play = new();
        // Nobody ever completes this task, so the manager has only the completed flag and the
        // marketing box to go by.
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

    /// <summary>The platform remembers the player's answers, so they count even if it can't be reached.</summary>
    [Fact]
    public void Answers_once_given_to_a_consent_platform_hold_while_it_is_silent()
    {
        using OnlinePlay play = new();
        // The regulation brings the consent platform into play, as IsConsentPlatformEnabled shows
        // below. CanAsk stays false, so the platform's Initialize throws and the remembered Admob
        // status is the only source of a consent.
        Module module = new() { UserRegulation = "GDPR" };
        UserAgreementManager agreement = Make(play, module, new Refusing([new ServiceStatus(ConsentTemplates.IdOf(ServiceType.Admob), Status: true)]));
        play.Wait(agreement.Initialize());
        Assert.Equal((true, EUserAgreementState.Completed), (agreement.IsConsentPlatformEnabled, agreement.State));
        Assert.True(agreement.HasServiceConsent(ETrackingConsentCategory.Marketing, ServiceType.Admob));

        // With null there is no remembered answer to fall back on, so the same failure now ends in
        // Faulted.
        agreement = Make(play, module, new Refusing(null));
        play.Wait(agreement.Initialize());
        Assert.Equal(EUserAgreementState.Faulted, agreement.State);
    }

    /// <summary>
    /// The player has answered in another country, or under another law. The game starts without waiting for the module, but follows its
    /// answer.
    /// </summary>
    [Theory]
    [InlineData(0.05)]
    [InlineData(3)]
    public void An_earlier_consent_ends_once_it_is_known_that_a_consent_platform_is_responsible(double seconds)
    {
        using OnlinePlay play = new();
        // The delay of Late counts from here and not from Initialize, because the task is already
        // running when the module is built.
        Module module = new() { UserRegulation = "GDPR", IsFlowCompleted = true, Location = Late(seconds) };
        module.SetCheckboxStatus(PrivacyCheckboxType.MarketingTracking, optedIn: true);
        UserAgreementManager agreement = Make(play, module, new Refusing(null));
        int told = 0;
        agreement.OnUserAgreementUpdated += () => told++;
        // The stored answer lets the game start at once, and the marketing consent holds until the
        // module has spoken.
        Assert.True(agreement.Initialize().IsCompleted);
        Assert.True(agreement.HasServiceConsent(ETrackingConsentCategory.Marketing, ServiceType.Admob));

        play.Pass(TimeSpan.FromSeconds(seconds));
        // The event is the sign that the manager has taken in the late answer, so the consent is
        // checked only after it.
        play.Until(() => told > 0);
        Assert.False(agreement.HasServiceConsent(ETrackingConsentCategory.Marketing, ServiceType.Admob));
        // The manager also has to take back the stored flag. If it stayed, the next start would
        // again trust the old answer.
        play.Until(() => !module.IsFlowCompleted);
        // The module was only slow.
        Assert.DoesNotContain(play.Log.Entries, static entry => entry.Message.Contains("not determined", StringComparison.Ordinal));
        // The next start: the location is known by now, but with the flag gone Initialize can no
        // longer finish at once.
        agreement = Make(play, module);
        Assert.False(agreement.Initialize().IsCompleted);
    }

    [Theory]
    [InlineData(0.05)]
    [InlineData(3)]
    public void A_consent_platform_that_takes_its_time_is_waited_for(double seconds)
    {
        using OnlinePlay play = new();
        // Two waits follow each other. With 3 seconds the module answers at 3, and only then does
        // the platform's own delay of 3 begin, so the manager is done at about 6.
        UserAgreementManager agreement = Make(play, new Module { UserRegulation = "GDPR", Location = Late(seconds) }, new Refusing(null) { CanAsk = true, Takes = seconds });
        Task<bool> found = agreement.Initialize();
        play.Pass(TimeSpan.FromSeconds(seconds));
        // Gives the manager time to get from the module's answer to the platform's Initialize, so
        // that the second delay has begun before more time passes.
        play.Step(2);
        Assert.False(found.IsCompleted);
        play.Pass(TimeSpan.FromSeconds(seconds));
        Assert.True(play.Wait(found));
        // Initialized and not Completed, because the platform has answered that the player still
        // has to be asked.
        Assert.Equal((true, EUserAgreementState.Initialized), (agreement.IsConsentPlatformEnabled, agreement.State));
    }

    /// <summary>The module, the consent platform and its sheet fail in different ways.</summary>
    [Theory]
    [InlineData(true, false, false)]
    [InlineData(false, true, false)]
    [InlineData(false, false, true)]
    public void When_the_privacy_question_fails_the_player_is_told_and_can_play_on(bool module, bool platform, bool sheet)
    {
        using Playthrough play = Playthrough.Start();
        play.Sees("Before kick-off");
        // Each row breaks one link. The module fails through a faulted task, the platform through
        // an exception in its Initialize, and the sheet by throwing when it is to be shown; all
        // three must lead to the same message.
        Module privacy = new() { UserRegulation = "GDPR", Location = module ? Task.FromException<string?>(new KeyNotFoundException("No such key")) : Task.FromResult<string?>(null) };
        UserAgreementManager agreement = new(OnlineSDK.Instance, Playthrough.Universe.Basics.Switches, privacy, new Refusing(null) { CanAsk = !platform, CanShow = !sheet }, new PlatformSettings());
        // The flow can't be waited for here, since it goes on until the player has pressed the
        // button below.
        Task flow = new PrivacyFlow(agreement).Run(CancellationToken.None);
        play.Sees("Your privacy choices could not be loaded.");
        play.Press("Play on");
        play.Wait(flow);
        Assert.False(agreement.HasServiceConsent(ETrackingConsentCategory.Analytics, ServiceType.GameAnalytics));
    }

    /// <summary>
    /// The child is recognised by CanUserChangeConsent being false. Both consents are then passed
    /// in as true, yet the result stays equal to an empty TrackingConsentResult and the state is
    /// Completed.
    /// </summary>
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

    /// <summary>
    /// Without a platform the manager gets a PretendedConsent with a storage manager of its own and
    /// the same settings as the manager.
    /// </summary>
    private static UserAgreementManager Make(OnlinePlay play, Module module, IConsentLibrary? platform = null)
    {
        PlatformSettings settings = new();
        return new(play.Online, play.Universe.Basics.Switches, module, platform ?? new PretendedConsent(new PersistentStorageManager(new StorageSettings()), settings), settings);
    }

    /// <summary>
    /// Runs as far as Time.Pass during the call, so the time counts from the call. It ends with
    /// null, like the default Location of a Module.
    /// </summary>
    private static async Task<string?> Late(double seconds)
    {
        await Time.Pass(TimeSpan.FromSeconds(seconds), CancellationToken.None);
        return null;
    }

    /// <summary>A consent platform without a network.</summary>
    private sealed class Refusing(IReadOnlyList<ServiceStatus>? remembered) : IConsentLibrary
    {
        /// <summary>Whether it knows that the player has to be asked.</summary>
        public bool CanAsk { private get; init; }

        /// <summary>
        /// If true, the first sheet opens and is never answered; if false, showing it throws.
        /// </summary>
        public bool CanShow { private get; init; }

        /// <summary>How many seconds that takes.</summary>
        public double Takes { private get; init; }

        /// <summary>
        /// Null means that no answers are known, which differs from a list with a refused service.
        /// </summary>
        public IReadOnlyList<ServiceStatus>? Remembered => remembered;

        /// <summary>
        /// Takes its time first and fails afterwards. As the method is async, the exception arrives
        /// through the task and not at the call.
        /// </summary>
        public async Task<ConsentStatus> Initialize()
        {
            await Time.Pass(TimeSpan.FromSeconds(Takes), CancellationToken.None);
            return CanAsk ? new ConsentStatus(ShouldCollectConsent: true, [], "", BannerRequiredAtLocation: true, "DE", "") : throw new HttpRequestException("There is no network");
        }

        /// <summary>
        /// Not async, so the exception leaves the call itself before there is a task. The caller
        /// has to cope with both ways of failing.
        /// </summary>
        public Task<UserResponse> ShowFirstLayer() => CanShow ? new TaskCompletionSource<UserResponse>().Task : throw new NotSupportedException("No sheets today");

        public Task<UserResponse> ShowSecondLayer() => throw new NotSupportedException();

        public Task<ConsentStatus> ClearUserSession() => throw new NotSupportedException();
    }

    private sealed class Module : IPrivacyModule
    {
        /// <summary>
        /// A box that was never set counts as false and is therefore reported as Denied.
        /// </summary>
        private readonly Dictionary<PrivacyCheckboxType, bool> _boxes = [];

        public Task<string?> Location { get; init; } = Task.FromResult<string?>(null);

        /// <summary>
        /// False while the location is pending and also after it has failed.
        /// </summary>
        public bool IsReady => Location.IsCompletedSuccessfully;

        public string UserRegion => "US";

        public string UserRegulation { get; init; } = "";

        /// <summary>
        /// Can be set at any time, because the manager changes it during a test.
        /// </summary>
        public bool IsFlowCompleted { get; set; }

        public PrivacyFeatures Features { get; init; } = new();

        /// <summary>
        /// Hands out the same task on each call, so a second manager over this module gets an
        /// answer that has already come without waiting again.
        /// </summary>
        public Task<string?> Initialize() => Location;

        public PrivacyCheckboxStatus GetCheckboxStatus(PrivacyCheckboxType type) => _boxes.GetValueOrDefault(type) ? PrivacyCheckboxStatus.Allowed : PrivacyCheckboxStatus.Denied;

        public void SetCheckboxStatus(PrivacyCheckboxType type, bool optedIn) => _boxes[type] = optedIn;

        public void SetUserAge(int age) { }

        public Task<OnlineAsyncResult<string>> RequestDeleteAccount(int gameId, string gameKey, Guid applicationId, Guid profileId) => throw new NotSupportedException();
    }
}

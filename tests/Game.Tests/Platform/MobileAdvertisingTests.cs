/*
 * Checks how MobileAdvertising loads, shows and gives up adverts when the test decides when the
 * library answers. Make builds the service around the nested Library and collects its events in
 * _told. Each Load that gets through leaves an open request in Library.Asked, and Answer completes
 * one of them by its index and runs the client so that the service can react. What became of an
 * advert is then read from the nested Ad.
 */
using Zarn.Engine.Devices;
using Zarn.Online;
using Zarn.Platform.Advertising;

namespace Zarn.Game.Tests.Platform;

/// <summary>Advertisements from a library whose answers may be late.</summary>
public sealed class MobileAdvertisingTests : IDisposable
{
    private const string Segment = "standard";

    private readonly ClientStage _client = new();
    private readonly Library _library = new();
    private readonly List<AdEvent> _told = [];

    public void Dispose() => _client.Dispose();

    [Fact]
    public void An_advert_that_loads_late_does_not_replace_the_one_on_the_screen()
    {
        using MobileAdvertising ads = Make(forceTestAds: true);
        // Nobody awaits the loads, since they stay open until Answer completes them. Both ask for
        // the same type and segment, so the second competes with the first.
        Background.Observe(ads.Load(AdTypeName.Rewarded, Segment));
        Background.Observe(ads.Load(AdTypeName.Rewarded, Segment));
        Ad watched = Answer(0);
        ads.Show(AdTypeName.Rewarded, Segment);
        Ad late = Answer(1);
        // The late advert is disposed of at once, because the first is being shown. That one lives
        // until Destroy.
        Assert.Equal((false, true), (watched.IsGone, late.IsGone));
        ads.Destroy(AdTypeName.Rewarded, Segment);
        Assert.True(watched.IsGone);
    }

    [Fact]
    public void A_segment_without_a_unit_counts_as_one_that_has_no_advert()
    {
        using MobileAdvertising ads = Make(forceTestAds: false);
        Background.Observe(ads.Load(AdTypeName.RewardedInterstitial, Segment));
        _client.Run(0.1);
        AdFailedToLoad failure = Assert.IsType<AdFailedToLoad>(Assert.Single(_told));
        // No unit was found, so AdUnitId carries the segment instead. The text speaks of
        // 'Interstitial', while the type stays the one that was asked for.
        Assert.Equal((AdTypeName.RewardedInterstitial, Segment, "Segment 'standard' not found for 'Interstitial' on Nimbrel Dashboard"), (failure.Type, failure.AdUnitId, failure.Error));
        // The failure is decided before the library is involved.
        Assert.Empty(_library.Asked);
    }

    /// <summary>Only advertisements with a reward carry the data by which the league confirms who has watched them.</summary>
    [Fact]
    public void Only_a_reward_is_confirmed_to_the_league()
    {
        using MobileAdvertising ads = Make(forceTestAds: true);
        ads.CustomData = "data";
        // The index doubles as the number of the request, as each round loads exactly one advert.
        foreach ((int i, AdTypeName type) in new[] { AdTypeName.Rewarded, AdTypeName.Interstitial }.Index())
        {
            Background.Observe(ads.Load(type, Segment));
            Ad ad = Answer(i);
            ads.Show(type, Segment);
            // "player" is the UserId from Make and "data" the CustomData set above. The
            // interstitial must be shown with null.
            Assert.Equal(type == AdTypeName.Rewarded ? new ServerSideVerification("player", "data") : null, ad.Verification);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_stored_consent_is_logged_once_and_only_for_developers(bool isDebugEnabled)
    {
        // Both values have to be stored before the adverts are loaded, as the log entry is made
        // from them.
        Preferences.Set("IABTCF_TCString", "yes");
        Preferences.Set("IABTCF_gdprApplies", 1);
        using MobileAdvertising ads = Make(forceTestAds: true, isDebugEnabled);
        Background.Observe(ads.Load(AdTypeName.Rewarded, Segment));
        Background.Observe(ads.Load(AdTypeName.Banner, Segment));
        // Two loads still give one entry, which must hold both values together. Without debugging
        // there is none.
        Assert.Equal(isDebugEnabled ? 1 : 0, _client.Log.Entries.Count(static entry =>
            entry.Message.Contains("IABTCF_gdprApplies: 1", StringComparison.Ordinal) && entry.Message.Contains("IABTCF_TCString: yes", StringComparison.Ordinal)));
    }

    /// <summary>Lists and buttons then go on without it.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_advert_that_never_loads_is_given_up(bool breaks)
    {
        using MobileAdvertising ads = Make(forceTestAds: true);
        Background.Observe(ads.Load(AdTypeName.Immersive, Segment));
        if (breaks)
            _library.Asked[0].SetException(new NotSupportedException("No adverts today"));
        else
            _client.Run(31, frame: 1);
        // Lets the failure reach _told in both cases, whether the request broke or simply took
        // longer than the service waits.
        _client.Run(0.1);
        Assert.IsType<AdFailedToLoad>(Assert.Single(_told));
        // An advert that arrives after the service gave up is disposed of and raises no second
        // event. The broken request is already completed, so it can't be answered again.
        if (!breaks)
            Assert.True(Answer(0).IsGone);
        Assert.Single(_told);
    }

    /// <summary>
    /// The configuration names no units. With forceTestAds the loads reach the library all the
    /// same, without it they fail for lack of a unit.
    /// </summary>
    private MobileAdvertising Make(bool forceTestAds, bool isDebugEnabled = false)
    {
        MobileAdvertising ads = new(new AdvertisingConfig { UserId = "player", ForceTestAds = forceTestAds, IsDebugEnabled = isDebugEnabled }, new NimbrelConfig(), new ServerRequest(new OnlineSDK(), new Version()), _library);
        ads.Told += _told.Add;
        return ads;
    }

    /// <summary>
    /// Requests are numbered in the order of the loads, from 0, and each can be answered once,
    /// since SetResult throws on a completed one. The short run lets the service handle the answer
    /// before the test looks at the advert.
    /// </summary>
    private Ad Answer(int request)
    {
        Ad ad = new();
        _library.Asked[request].SetResult(new AdAnswer(ad));
        _client.Run(0.1);
        return ad;
    }

    private sealed class Library : IMobileAds
    {
        public List<TaskCompletionSource<AdAnswer>> Asked { get; } = [];

        /// <summary>
        /// Completes at once, so that only the loads are left for a test to delay.
        /// </summary>
        public Task<IReadOnlyDictionary<string, bool>> Start(AdRequestConfiguration configuration) => Task.FromResult<IReadOnlyDictionary<string, bool>>(new Dictionary<string, bool>());

        public Task<AdAnswer> Load(AdTypeName type, string adUnitId, AdRequest request)
        {
            Asked.Add(new TaskCompletionSource<AdAnswer>());
            return Asked[^1].Task;
        }

        public void Pause(bool isPaused)
        {
        }

        public Task<string?> OpenInspector() => Task.FromResult<string?>(null);
    }

    private sealed class Ad : IMobileAd
    {
        /// <summary>
        /// Handlers are discarded, as this advert never raises an event itself.
        /// </summary>
        public event Action<AdEvent>? Told
        {
            add { }
            remove { }
        }

        public bool IsGone { get; private set; }

        public ServerSideVerification? Verification { get; private set; }

        public string? NetworkName => null;

        public bool CanShow => !IsGone;

        /// <summary>
        /// Only keeps what it was shown with. It doesn't end by itself, so it counts as on the
        /// screen until it is disposed of.
        /// </summary>
        public void Show(ServerSideVerification? verification) => Verification = verification;

        public void Dispose() => IsGone = true;
    }
}

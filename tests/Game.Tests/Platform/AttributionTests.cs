/*
 * Checks when the attribution service may hear of a player, and what is read from its answers. The
 * pretended service writes each call to a file, and Told returns these lines without their times,
 * so tests can compare the exact order of calls. Some tests play through the real screens with
 * Playthrough. Others drive the AttributionManager directly in an OnlinePlay, where Begin
 * configures and starts it and Answer sets the consent.
 */
using Zarn.Engine.Input;
using Zarn.Ftue.Welcome;
using Zarn.Game.Tests.Online;
using Zarn.Game.Tests.Playthroughs;
using Zarn.Online;
using Zarn.Online.Parameters;
using Zarn.Online.Tracking;
using Zarn.Platform;
using Zarn.Platform.Attribution;
using Zarn.Platform.Consent;
using Zarn.Storage;

namespace Zarn.Game.Tests.Platform;

public sealed class AttributionTests
{
    [Fact]
    public void The_first_steps_of_a_player_are_told_until_they_change_their_mind()
    {
        using Playthrough play = Playthrough.Start();
        play.Sees("Accept all");
        play.Run(TimeSpan.FromSeconds(2));
        // Time passes before the player answers, so that a call made too early would be in the
        // file by now.
        Assert.Empty(Told());
        play.Press("Accept all");
        play.Run(TimeSpan.FromSeconds(2));
        play.PlayAsGuest();
        play.Until(static () => OnlineSDK.Instance.Services.Events.TakeBatch()?.Body?.Contains("OnPlayerMobileMarketing", StringComparison.Ordinal) == true, "the league isn't told");
        MainMenu.Instance!.Find<BalanceHeader>()!.Find("Profile")!.Get<Pressable>()!.Click();
        play.Press("Settings");
        play.Press("Legal");
        play.Press("Marketing");
        // Copied into an array because Told reads the file lazily, and this state is compared
        // again after the restart.
        string[] told = [.. Told()];
        Assert.Equal(
            ["setIsDebug false", "initSDK", "startSDK", "sendEvent \"af_app_launch\" {}", $"setCustomerUserId \"{OnlineSDK.Instance.ProfileId}\"",
             "sendEvent \"af_tutorial_completion\" {}", "stopSDK true"],
            told);
        // The file outlives the restart. Equal contents mean that the new run, still without
        // consent, has made no call at all, not even to initialise.
        play.StartAgain();
        play.LeaveStarterPack();
        Assert.Equal(told, Told());
    }

    /// <summary>
    /// With this switch on, the player answers for each service. Agreeing to Analytics alone must
    /// leave the file empty.
    /// </summary>
    [Theory]
    [InlineData("How you found ZARN", true)]
    [InlineData("Analytics", false)]
    public void With_consent_for_each_service_attribution_follows_its_own_answer(string agreed, bool isTold)
    {
        using Playthrough play = Playthrough.Start(switches: new() { [nameof(FeatureSwitch.UserCentricsWW)] = true });
        play.Press("Manage preferences");
        play.Press(agreed);
        play.Press("Accept selected");
        play.Reaches<FtueWelcomeSceneManager>();
        // Gives a wrong call time to happen, as the second case expects that nothing is told.
        play.Run(TimeSpan.FromSeconds(2));
        Assert.Equal(isTold, Told().Any());
    }

    [Fact]
    public void An_unreadable_link_leaves_the_last_one()
    {
        AttributionAnalyticsProvider provider = new(new PretendedAttribution(), "key");
        IAttributionCallbacks service = provider;
        List<string?> links = [];
        provider.OnDeepLinkDataReceived += link => links.Add(link?.FullDeepLink);
        foreach (string answer in (string[])["no JSON", """{"link":"zarn://club"}""", "null", "{"])
            service.OnAppOpenAttribution(answer);
        // Each of the four answers raises the event. The first has no earlier link to fall back on
        // and gives null, while the last two repeat the link that could be read.
        Assert.Equal([null, "zarn://club", "zarn://club", "zarn://club"], links);
    }

    [Fact]
    public void Attribution_hears_of_the_player_only_while_they_agree()
    {
        using OnlinePlay play = new();
        AttributionManager attribution = Begin(play);
        play.ComeIn();
        Answer(play, analytics: true, marketing: false);
        TrackingEvents.SendTutorialCompleted();
        play.Pass(TimeSpan.FromSeconds(2));
        Assert.Equal(AttributionManagerState.Stopped, attribution.State);
        // Without marketing consent not even the initialisation is told, and the completed
        // tutorial isn't kept for later.
        Assert.Empty(Told());

        Answer(play, analytics: true, marketing: true);
        Assert.Equal(AttributionManagerState.WaitingForInstall, attribution.State);
        play.Pass(TimeSpan.FromSeconds(1));
        // Consent only leads to WaitingForInstall. Tracking begins once the result about the
        // install has come in, which needs time to pass.
        play.Until(() => attribution.IsTracking);
        TrackingEvents.SendTutorialCompleted();
        TrackingEvents.SendTutorialCompleted();
        Answer(play, analytics: false, marketing: true);
        // Marketing consent alone isn't enough: without analytics the event is refused and the
        // service is stopped.
        Assert.False(attribution.SendEvent("af_purchase", new Dictionary<string, string>()));
        // The tutorial was completed three times but is told once: the first came without consent,
        // and the last is a repetition.
        Assert.Equal(
            ["setIsDebug false", "initSDK", "stopSDK true", "stopSDK false", $"setCustomerUserId \"{play.Online.ProfileId}\"", "startSDK",
             "sendEvent \"af_app_launch\" {}", "sendEvent \"af_tutorial_completion\" {}", "stopSDK true"],
            Told());
    }

    [Fact]
    public void A_known_device_is_tracked_at_once_whoever_signs_in_there()
    {
        using OnlinePlay play = new();
        Answer(play, analytics: true, marketing: true);
        AttributionManager attribution = Begin(play);
        // Restarts while the install result is still on its way. The variable keeps the manager
        // from before, so that its state can be checked afterwards.
        play.Restart();
        // The result for a player who has signed out is ignored.
        play.Pass(TimeSpan.FromSeconds(1));
        play.Step();
        Assert.Equal(AttributionManagerState.Shutdown, attribution.State);
        Begin(play);
        play.Pass(TimeSpan.FromSeconds(1));
        play.Until(() => play.Universe.Platform.Attribution.IsTracking);
        string known = play.Universe.Platform.Attribution.InstallationId;
        // Forgets what is in local storage, so the same installation id afterwards shows that it
        // doesn't depend on it.
        LiteLocalStorageManager.Clear();
        play.Restart();

        // No time passes between Begin and this check, so a known device doesn't wait for an
        // install result again.
        Assert.True(Begin(play).IsTracking);
        Assert.Equal(known, play.Universe.Platform.Attribution.InstallationId);
    }

    /// <summary>
    /// Whatever can't be read falls back to organic, no campaign and a cost of 0, and nothing
    /// throws. The cost "1.5" written as a string gives 1.5, while the third case has it as a
    /// number and gives 0.
    /// </summary>
    [Theory]
    [InlineData("""{"af_status":"Organic"}""", true, null, 0)]
    [InlineData("""{"af_status":"Non-organic","campaign":"Autumn","orig_cost":"1.5"}""", false, "Autumn", 1.5f)]
    [InlineData("""{"af_status":5,"campaign":null,"orig_cost":1.5}""", true, null, 0)]
    [InlineData("Autumn", true, null, 0)]
    public void Data_about_the_install_are_read_as_far_as_possible(string json, bool isOrganic, string? campaign, float cost)
    {
        AttributionConversionData data = AttributionConversionData.Read(json);
        Assert.Equal((isOrganic, campaign, cost), (data.IsOrganicInstall, data.Campaign, data.CostOriginal));
    }

    /// <summary>
    /// Takes the manager from the platform on each call, so after a restart it starts the one that
    /// is then in use. Configure has to come before Start.
    /// </summary>
    private static AttributionManager Begin(OnlinePlay play)
    {
        AttributionManager attribution = play.Universe.Platform.Attribution;
        attribution.Configure();
        attribution.Start();
        return attribution;
    }

    private static void Answer(OnlinePlay play, bool analytics, bool marketing) =>
        play.Universe.Platform.Agreement.UpdateSettings(new TrackingConsentResult(analytics, marketing));

    /// <summary>The contents of the file, without the times.</summary>
    private static IEnumerable<string> Told()
    {
        string file = PersistentStorageManager.GetPersistentPath(PretendedAttribution.FileName);
        // Cuts each line two characters after the first Z, which ends the time and is followed by
        // a separator: "12:00:00Z initSDK" has its Z at 8, so the rest from 10 is "initSDK". No
        // file means that nothing was told.
        return File.Exists(file) ? File.ReadLines(file).Select(static line => line[(line.IndexOf('Z', StringComparison.Ordinal) + 2)..]) : [];
    }
}

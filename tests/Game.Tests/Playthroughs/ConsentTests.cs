/*
 * Checks what each service may do after the player has agreed, refused, changed his mind or could
 * not be asked. Each test starts the game with platform settings that decide whether the consent
 * question can be loaded, answers on the screens, and compares the three values of Allowed.
 * StartAgain shows which answers were kept on the device, and a change of the platform settings
 * comes before it so that the new start meets them. OpenLegal leads to the page where a player
 * reopens the question later.
 */
using Zarn.App;
using Zarn.Engine.Input;
using Zarn.Ftue.Welcome;
using Zarn.Platform;
using Zarn.Platform.Attribution;
using Zarn.Platform.Consent;
using Zarn.Profile.Settings;
using Zarn.Storage;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>The player's consent: asked for once, changeable at any time, and missing if nobody answers.</summary>
public sealed class ConsentTests
{
    /// <summary>
    /// Settings with which the question can be asked. The failing cases are made from them by
    /// emptying a value.
    /// </summary>
    private static readonly PlatformSettings _europe = new() { Region = "DE", Regulation = "gdpr", ConsentRulesetId = "ruleset" };

    private static UserAgreementManager Agreement => Playthrough.Universe.Platform.Agreement;

    /// <summary>
    /// Adverts and attribution belong to the same category and differ only by service, so one can
    /// be allowed without the other. The default of the tuple means that nothing is allowed.
    /// </summary>
    private static (bool Analytics, bool Adverts, bool Attribution) Allowed => (
        Agreement.HasServiceConsent(ETrackingConsentCategory.Analytics, ServiceType.GameAnalytics),
        Agreement.HasServiceConsent(ETrackingConsentCategory.Marketing, ServiceType.Admob),
        Agreement.HasServiceConsent(ETrackingConsentCategory.Marketing, ServiceType.AppsFlyer));

    [Fact]
    public void The_consent_platform_asks_for_each_service_once_and_lets_the_player_change_his_mind()
    {
        using Playthrough play = Playthrough.Start(platform: _europe);
        play.Press("Manage preferences");
        play.Press("How you found ZARN");
        play.Press("Accept selected");
        play.PlayAsGuest();
        // Only one switch was pressed, so the others must have started as refused.
        Assert.Equal((false, false, true), Allowed);

        play.StartAgain();
        play.LeaveStarterPack();
        play.Reaches<MainMenu>();
        Assert.Equal((false, false, true), Allowed);

        int changes = 0;
        Agreement.OnUserAgreementUpdated += () => changes++;
        OpenLegal(play);
        play.Press("Manage preferences");
        play.Press("Analytics");
        play.Press("How you found ZARN");
        // Escape throws the two changes away. The same presses follow again below: had they been
        // kept, the second round would turn them back and end in the old answers.
        play.Press(Key.Escape);
        Assert.Equal((false, false, true), Allowed);
        play.Press("Manage preferences");
        play.Press("Analytics");
        play.Press("How you found ZARN");
        play.Press("Accept selected");
        Assert.Equal((true, false, false), Allowed);
        Assert.True(changes > 0);

        // The next player on this device must not be taken for the old one.
        string told = PersistentStorageManager.GetPersistentPath(PretendedAttribution.FileName);
        Assert.True(File.Exists(told));
        Assert.True(play.Wait(Agreement.DeleteAccount()).IsSuccess);
        // Deleting the account leads back to the very first question, with no answer left over.
        play.Sees("Before kick-off");
        Assert.Equal(default, Allowed);
        Assert.False(File.Exists(told));
    }

    [Fact]
    public void Answers_hold_while_the_consent_platform_is_silent_until_the_player_wants_to_change_them()
    {
        using Playthrough play = Playthrough.Start(platform: _europe);
        play.Press("Accept all");
        play.PlayAsGuest();
        // From here on the platform can't load the question, and the new start must live on the
        // stored answers.
        play.Platform = new PlatformSettings();
        play.StartAgain();
        play.LeaveStarterPack();
        play.Reaches<MainMenu>();
        Assert.Equal((true, true, true), Allowed);

        OpenLegal(play);
        play.Press("Manage preferences");
        play.Sees("Your privacy choices could not be loaded.");
        // As soon as the player wants to change the answers and the platform fails, the old ones
        // no longer count, and all three are refused.
        Assert.Equal(default, Allowed);
        play.Press("Try again");
        play.Run(TimeSpan.FromSeconds(1));
        play.Press("Play on");
        play.Reaches<LegalSettingsUI>();
    }

    /// <summary>The player's country is unknown, or the consent platform never answers.</summary>
    [Theory]
    [InlineData("")]
    [InlineData("DE")]
    public void When_the_privacy_question_cannot_be_asked_the_player_is_told_and_only_the_necessary_is_allowed(string region)
    {
        using Playthrough play = Playthrough.Start(platform: _europe with { Region = region, ConsentRulesetId = "" });
        play.Sees("Your privacy choices could not be loaded.");
        play.Press("Try again");
        play.Run(TimeSpan.FromSeconds(1));
        play.Press("Play on");
        play.Reaches<FtueWelcomeSceneManager>();
        Assert.Equal(default, Allowed);

        // "Play on" isn't an answer to the question, so the next start must raise it again.
        play.StartAgain();
        play.Sees("Your privacy choices could not be loaded.");
    }

    [Fact]
    public void Privacy_answers_given_to_an_earlier_version_still_hold()
    {
        using Playthrough play = Playthrough.Start(platform: new PlatformSettings(), trouble: static _ =>
            Assert.True(new PersistentStorageManager(SystemGameConfiguration.Load().Storage).SaveJsonToFile("privacy.json", new { AnalyticsConsent = true, MarketingConsent = false })));
        play.Reaches<FtueWelcomeSceneManager>();
        Assert.Equal((true, false, false), Allowed);
    }

    private static void OpenLegal(Playthrough play)
    {
        play.Press(play.Reaches<MainMenu>().Header.Profile);
        // Lets the page finish moving in before the next press, as does the wait at the end for
        // the caller.
        play.Run(TimeSpan.FromSeconds(0.5));
        play.Press("Settings");
        play.Press("Legal");
        play.Reaches<LegalSettingsUI>();
        play.Run(TimeSpan.FromSeconds(0.5));
    }
}

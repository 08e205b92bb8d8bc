/*
 * Checks that settings take effect at once, survive a logout and a restart, and show up in their
 * switches, also for tracking consent and language. A Player presses the controls of the settings
 * pages, and an Ear in place of the stage's sounds records volumes and what is played. Boot
 * creates the loader that restores stored settings, so calling it a second time stands for the
 * next start.
 */
using Zarn.App;
using Zarn.Engine.Devices;
using Zarn.Platform.Consent;
using Zarn.Profile;
using Zarn.Profile.Settings;
using Zarn.Storage;
using Zarn.UI.Fields;
using Zarn.UI.Sounds;

namespace Zarn.Game.Tests.UI;

public sealed class SettingsTests : IDisposable
{
    private readonly Player _player = new();
    private readonly Ear _ear = new();

    public SettingsTests()
    {
        // The preferences outlive a test, so they are emptied before each one.
        Preferences.DeleteAllBut();
        // The Ear has to be in place before Boot, which sets the volumes.
        _player.Stage.Sounds = _ear;
    }

    public void Dispose() => _player.Dispose();

    [Fact]
    public void Settings_stay_as_they_are_after_a_logout_and_at_the_next_start()
    {
        Boot();
        Assert.Equal((100, 100), (_ear.Volumes["SfxVolume"], _ear.Volumes["MusicVolume"]));

        GameplaySettingsUI page = _player.Show(new GameplaySettingsUI(new ProfileExamples.Downloads()));
        // One press on each switch turns sounds, music and event notifications off and the light
        // colours on.
        foreach (SliderToggle one in page.FindAll<SliderToggle>())
            _player.Press(one);
        // This setting is changed in code instead of by a press, and must be kept just the same.
        GameplaySettingsManager.ChatBanners.IsOn = true;
        Assert.Equal((0, 0), (_ear.Volumes["SfxVolume"], _ear.Volumes["MusicVolume"]));

        // With the recorded volumes gone, those read below can only come from the second Boot.
        _ear.Volumes.Clear();
        // Clearing this storage stands for the logout. The theme is also switched off, so that it
        // has to be restored and isn't merely left over.
        LiteLocalStorageManager.Clear();
        ColorPaletteRuntime.DeactivateTheme(ColorPalettes.Light);
        Boot();
        Assert.Equal((0, 0), (_ear.Volumes["SfxVolume"], _ear.Volumes["MusicVolume"]));
        Assert.Equal((false, true, true), (GameplaySettingsManager.EventNotifications.IsOn, ColorPalettes.IsLight, GameplaySettingsManager.ChatBanners.IsOn));
        // This page is never put on the stage, so the search includes hidden switches.
        Assert.Equal([false, false, false, true], new GameplaySettingsUI(new ProfileExamples.Downloads()).FindAll<SliderToggle>(withHidden: true).Select(static one => one.IsOn));
    }

    /// <summary>The sounds have no volume while they are off.</summary>
    [Fact]
    public void Who_turns_the_sounds_back_on_hears_it_and_every_switch_of_a_setting_turns()
    {
        Boot();
        // Both switches belong to one setting. This one is never pressed and has to follow the
        // other.
        SliderToggle other = new(GameplaySettingsManager.SoundFX);
        _player.Show(new Column { Children = [new ListRow(Texts.Settings_SoundEffects) { Switch = new SliderToggle(GameplaySettingsManager.SoundFX) }, other] });
        _player.Press(Texts.Settings_SoundEffects);
        Assert.False(other.IsOn);
        Assert.Empty(_ear.Heard());
        _player.Press(Texts.Settings_SoundEffects);
        Assert.True(other.IsOn);
        // Two switches turn, but one sound is heard.
        Assert.Equal([Sfx.ToggleOn], _ear.Heard());
    }

    [Fact]
    public void Consent_can_be_withdrawn_in_the_settings()
    {
        UserAgreementManager agreement = ConsentExamples.Make(new TrackingConsentResult(AnalyticsConsent: true, MarketingConsent: true));
        _player.Show(new LegalSettingsUI(agreement, static () => { }));
        _player.Press(Texts.Consent_Analytics);
        // Withdrawing one consent leaves the other as it was.
        Assert.Equal(new TrackingConsentResult(MarketingConsent: true), agreement.GetTrackingConsentResult());
        _player.Press(Texts.Legal_Marketing);
        Assert.Equal(new TrackingConsentResult(), agreement.GetTrackingConsentResult());
    }

    [Fact]
    public void A_child_sees_what_holds_for_it_but_presses_in_vain()
    {
        UserAgreementManager agreement = ConsentExamples.MakeForChild();
        LegalSettingsUI page = _player.Show(new LegalSettingsUI(agreement, static () => { }));
        _player.Press(Texts.Consent_Analytics);
        _player.Press(Texts.Legal_Marketing);
        // The switches are there to be seen, and both are still off after the presses.
        Assert.All(page.FindAll<SliderToggle>(), static one => Assert.False(one.IsOn));
    }

    [Fact]
    public void A_language_holds_at_once_and_all_but_english_hear_about_the_news()
    {
        _player.Show(new GameplaySettingsUI(new ProfileExamples.Downloads()));
        Assert.False(_player.Sees(Texts.Settings_NewsOnlyInEnglish));
        _player.Press(Texts.Language_German);
        // The language changes with the press itself, without a restart or a confirmation.
        Assert.Equal(LanguageID.German, LocalizationDB.ActiveTextLanguage);
        Assert.True(_player.Sees(Texts.Settings_NewsOnlyInEnglish));
    }

    /// <summary>The program begins with it, and it restores the settings before it is on the stage.</summary>
    private static void Boot() => _ = new BootFlowLoader(static () => throw new NotSupportedException());
}

using Zarn.Online.Tracking;
using Zarn.UI.Tabs;

namespace Zarn.Profile.Settings;

/// <summary>The pages of the settings. The names are sent to analytics.</summary>
internal enum SettingsSubMenu { Gameplay, Profile, Legal, About }

/// <summary>The settings, in four pages: gameplay, account, legal, and about ZARN.</summary>
public sealed class SettingsMenuUI : Page
{
    private const float TabsAt = 144, ContentAt = 272;

    private readonly LanguageID _language = LocalizationDB.ActiveTextLanguage;
    private readonly SettingsServices _services;

    /// <summary>Opens the page that was open last time.</summary>
    public SettingsMenuUI(SettingsServices services)
    {
        _services = services;
        SegmentedTabs tabs = new(Texts.Settings_Gameplay, Texts.Settings_Profile, Texts.Settings_Legal, Texts.Settings_About) { Position = new(0, TabsAt) };
        tabs.OnSwapToMenu((int)services.LastPage);
        tabs.Chosen += tab =>
        {
            services.LastPage = (SettingsSubMenu)tab;
            TellPage();
        };
        Children =
        [
            new PanelStrip(tabs, tab => (SettingsSubMenu)tab switch
            {
                SettingsSubMenu.Gameplay => new GameplaySettingsUI(services.Assets),
                SettingsSubMenu.Profile => new ProfileSettingsUI(services.Account),
                SettingsSubMenu.Legal => new LegalSettingsUI(services.Agreement, services.OpenFAQ),
                _ => new AboutUI(services.Version),
            }) { Place = Place.Fill(0, ContentAt, 0, 0), IsList = true },
            tabs,
            new ScreenBar(Texts.Profile_Settings, Close),
        ];
    }

    protected override void OnStarted() => TellPage();

    /// <summary>There is nothing to save. This only reports a change of the language to analytics, once the player has finished choosing.</summary>
    protected override Task<bool> MayClose()
    {
        if (LocalizationDB.ActiveTextLanguage != _language)
            TrackingEvents.SendLanguageChangedEvent();
        return base.MayClose();
    }

    private void TellPage() => TrackingEvents.SendSubMenuOpenedEvent("Settings", $"{_services.LastPage}");
}

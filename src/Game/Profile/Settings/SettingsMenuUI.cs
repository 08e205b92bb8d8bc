using Zarn.Online.Tracking;
using Zarn.Platform;
using Zarn.UI.Tabs;
using Zarn.Versions;

namespace Zarn.Profile.Settings;

/// <summary>The settings, what the player allows, and what ZARN is.</summary>
public sealed class SettingsMenuUI : Page
{
    private const float TabsAt = 144, ContentAt = 272;

    private readonly LanguageID _language = LocalizationDB.ActiveTextLanguage;

    /// <param name="version">Which version this is.</param>
    /// <param name="allowed">What the player allows so far.</param>
    /// <param name="allow">Keeps it when that changes.</param>
    public SettingsMenuUI(VersionManager version, TrackingConsentResult allowed, Action<TrackingConsentResult> allow)
    {
        SegmentedTabs tabs = new(Texts.Settings_Gameplay, Texts.Settings_Legal, Texts.Settings_About) { Position = new(0, TabsAt) };
        tabs.Chosen += static tab => Tell((SettingsSubMenu)tab);
        Children =
        [
            new PanelStrip(tabs, tab => (SettingsSubMenu)tab switch
            {
                SettingsSubMenu.Gameplay => new GameplaySettingsUI(),
                SettingsSubMenu.Legal => new LegalSettingsUI(allowed, allow),
                _ => new AboutUI(version),
            }) { Place = Place.Fill(0, ContentAt, 0, 0) },
            tabs,
            new ScreenBar(Texts.Profile_Settings, Close),
        ];
    }

    private enum SettingsSubMenu { Gameplay, Legal, About }

    protected override void OnStarted() => Tell(SettingsSubMenu.Gameplay);

    /// <summary>Nothing is unsaved here; only the language is told, once the player is done with it.</summary>
    protected override Task<bool> MayClose()
    {
        if (LocalizationDB.ActiveTextLanguage != _language)
            TrackingEvents.SendLanguageChangedEvent();
        return base.MayClose();
    }

    private static void Tell(SettingsSubMenu page) => TrackingEvents.SendSubMenuOpenedEvent("Settings", $"{page}");
}

using Material.Icons;
using Zarn.RemoteAssets;
using Zarn.UI.Fields;
using Zarn.UI.Tabs;

namespace Zarn.Profile.Settings;

/// <summary>The settings for sound, notifications, look and language. Each change applies at once.</summary>
public sealed class GameplaySettingsUI : Element
{
    private const float RowHeight = 128, LanguageAt = 578, ChipsAt = 646, ChipHeight = 88, NewsAt = 766, DownloadAt = 840;

    private readonly FilterChips _languages = new(Languages.Offered.Select(Languages.GetLocalizedLanguageName)) { Place = Place.Top(ChipsAt, ChipHeight) };
    private readonly LocalizedText _newsLine = new(Texts.Settings_NewsOnlyInEnglish, TextStyle.Small, Palette.TextDiamond3) { Place = Place.Top(NewsAt, margin: ListRow.SideMargin) };

    /// <param name="assets">Downloads pictures and sounds that are missing.</param>
    public GameplaySettingsUI(IDownloadAllAssets assets)
    {
        _languages.Chosen += static index => LocalizationDB.ChooseTextLanguage(Languages.Offered[index]);
        Place = Place.Fill();
        Children =
        [
            new Column
            {
                Place = Place.Top(),
                Children =
                [
                    Switch(Texts.Settings_SoundEffects, MaterialIconKind.VolumeHigh, GameplaySettingsManager.SoundFX, GameplaySettingsManager.SetSoundFXEnabled),
                    Switch(Texts.Settings_Music, MaterialIconKind.MusicNote, GameplaySettingsManager.Music, GameplaySettingsManager.SetMusicEnabled),
                    Switch(Texts.Settings_EventNotifications, MaterialIconKind.Bell, GameplaySettingsManager.EventNotifications, GameplaySettingsManager.SetEventNotificationsEnabled),
                    Switch(Texts.Settings_LightColours, MaterialIconKind.WhiteBalanceSunny, ColorPalettes.IsLight, static _ => ColorPalettes.ToggleColorPalette()),
                ],
            },
            new SectionHeader(Texts.Settings_Language, style: TextStyle.Lead) { Position = new(0, LanguageAt) },
            _languages,
            _newsLine,
            new DownloadAllProgressBar(assets) { Position = new(0, DownloadAt) },
            new FootMark(),
        ];
        Follow(LocalizationDB.Language, Show);
    }

    private void Show(LanguageID language)
    {
        _languages.OnSwapToMenu(Languages.Offered.ToList().IndexOf(language));
        _newsLine.Active = language != LanguageID.English;
    }

    private static ListRow Switch(TextData name, MaterialIconKind icon, bool isOn, Action<bool> set)
    {
        SliderToggle toggle = new(isOn);
        toggle.OnToggle += set;
        return new ListRow(name) { Height = RowHeight, Icon = icon, Switch = toggle };
    }
}

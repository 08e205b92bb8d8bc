/*
 * Builds a column of switches, language chips and the download offer, with the wordmark at the
 * foot. The switches for sound, music and notifications are given their GameplaySettingsManager
 * entry and need no handler here, while colours and language go through handlers to ColorPalettes
 * and LocalizationDB. The page also follows LocalizationDB.Language, so the selected chip and the
 * news line are set from the language in use.
 */
using Material.Icons;
using Zarn.RemoteAssets;
using Zarn.Storage;
using Zarn.UI.Fields;
using Zarn.UI.Tabs;

namespace Zarn.Profile.Settings;

/// <summary>The settings for sound, notifications, look and language. Each change applies at once.</summary>
public sealed class GameplaySettingsUI : Element
{
    private const float RowHeight = 128, ChipHeight = 88, PartGap = 68, LineGap = 40;

    /// <summary>
    /// The chips stand in the order of Languages.Offered. A chip's index is used to look up its
    /// language there, so both must keep the same order.
    /// </summary>
    private readonly FilterChips _languages = new(Languages.Offered.Select(Languages.GetLocalizedLanguageName)) { Height = ChipHeight };
    private readonly Column _newsLine = new() { Padding = new Insets(ListRow.SideMargin, 0), Children = [new LocalizedText(Texts.Settings_NewsOnlyInEnglish, TextStyle.Small, Palette.TextDiamond3)] };

    /// <param name="assets">Downloads pictures and sounds that are missing.</param>
    public GameplaySettingsUI(IDownloadAllAssets assets)
    {
        SliderToggle lightColours = new(ColorPalettes.IsLight);
        // The handler ignores the switch's new value and flips the palette. The two stay in step
        // only because the switch starts from ColorPalettes.IsLight.
        lightColours.OnToggle += static _ => ColorPalettes.ToggleColorPalette();
        _languages.Chosen += static index => LocalizationDB.ChooseTextLanguage(Languages.Offered[index]);
        Place = Place.Fill();
        Children =
        [
            new Column
            {
                Place = Place.Top(),
                Gap = PartGap,
                Children =
                [
                    new Column
                    {
                        Children =
                        [
                            Row(Texts.Settings_SoundEffects, MaterialIconKind.VolumeHigh, new SliderToggle(GameplaySettingsManager.SoundFX)),
                            Row(Texts.Settings_Music, MaterialIconKind.MusicNote, new SliderToggle(GameplaySettingsManager.Music)),
                            Row(Texts.Settings_EventNotifications, MaterialIconKind.Bell, new SliderToggle(GameplaySettingsManager.EventNotifications)),
                            Row(Texts.Settings_LightColours, MaterialIconKind.WhiteBalanceSunny, lightColours),
                        ],
                    },
                    new Column { Gap = LineGap, Children = [new SectionHeader(Texts.Settings_Language, style: TextStyle.Lead), _languages, _newsLine] },
                    new DownloadAllProgressBar(assets),
                ],
            },
            new FootMark(),
        ];
        Follow(LocalizationDB.Language, Show);
    }

    private static ListRow Row(TextData name, MaterialIconKind icon, SliderToggle toggle) => new(name) { Height = RowHeight, Icon = icon, Switch = toggle };

    private void Show(LanguageID language)
    {
        // Turns the language back into its chip's position, the reverse of the lookup in the
        // Chosen handler: the third language offered gives 2.
        _languages.OnSwapToMenu(Languages.Offered.ToList().IndexOf(language));
        // The hint that news comes only in English is of no use to those who read English.
        _newsLine.Active = language != LanguageID.English;
    }
}

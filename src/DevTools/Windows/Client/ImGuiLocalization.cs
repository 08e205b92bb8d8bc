/*
 * Switches the text language and the display of text ids, and lists the texts about plays and
 * penalties. OnEnable fetches both lists, and ShowDebugUI draws from these stored lists, so they
 * aren't collected again in each frame. The language values are read directly from LocalizationDB
 * while drawing.
 */
using Zarn.DevTools.Host;
using Zarn.DevTools.Menu;
using Zarn.DevTools.Toolbox.Words;

namespace Zarn.DevTools.Windows.Client;

/// <summary>The language of all texts, and the texts about plays in it.</summary>
internal sealed class ImGuiLocalization : ImGuiBaseDebugWindow
{
    /// <summary>
    /// Empty until OnEnable has run, so drawing before that shows headers without rows.
    /// </summary>
    private IReadOnlyList<TextData> _localizedPlays = [], _localizedPenalty = [];

    public override string GetDebugName() => "Localization";

    public override void OnEnable() => (_localizedPlays, _localizedPenalty) = (PlayByPlayWords.GetAllPlays(), PlayByPlayWords.GetAllPenalty());

    protected override void ShowDebugUI()
    {
        // Passes on the opposite of the current state, so one button serves for both directions.
        if (Gui.Button("Toggle LocIds"))
            LocalizationDB.SetDebugShowLocIDActive(!LocalizationDB.IsDebugShowLocIDActive);
        Gui.SameLine();
        Gui.Text($": {LocalizationDB.IsDebugShowLocIDActive}");
        if (Gui.Header("Language Infos"))
        {
            Gui.Text($"Language : {LocalizationDB.ActiveLocaleCode}");
            Gui.Text($"Active Text Language : {LocalizationDB.ActiveTextLanguage}");
            Gui.Text($"Culture : {Languages.GetLocalizedLanguageName(LocalizationDB.ActiveTextLanguage)}");
        }
        if (Gui.Header(" Change language "))
            foreach (LanguageID language in Languages.Offered)
                if (Gui.Button($"{language}"))
                    LocalizationDB.ChooseTextLanguage(language);
        Show("Localized Plays", _localizedPlays);
        Show("Localized Penalty", _localizedPenalty);
    }

    private static void Show(string title, IReadOnlyList<TextData> texts)
    {
        // The texts are formatted only while the header is open.
        if (Gui.Header(title))
            foreach (TextData text in texts)
                Gui.Text($"{text}");
    }
}

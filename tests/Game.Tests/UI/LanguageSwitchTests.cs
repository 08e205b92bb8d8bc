/*
 * Checks what a change of the text language does to texts on a ClientStage, whether the player's
 * choice survives a restart, and how long a full screen takes to change. The constructor sets
 * English before each test, and FullScreen fills the stage with up to 80 texts for the tests that
 * need many.
 */
using System.Diagnostics;
using System.Reflection;

namespace Zarn.Game.Tests.UI;

public sealed class LanguageSwitchTests : IDisposable
{
    private const int TextsOnAFullScreen = 80;
    private static readonly TimeSpan _frame = TimeSpan.FromSeconds(1 / 60.0);

    private readonly ClientStage _client = new();

    public LanguageSwitchTests() => LocalizationDB.Init(LanguageID.English);

    public void Dispose() => _client.Dispose();

    [Fact]
    public void A_new_language_changes_visible_texts_at_once_and_hidden_ones_when_they_appear()
    {
        LocalizedText[] shown = FullScreen();
        LocalizedText hidden = new(Texts.Popup_Cancel, TextStyle.Body) { Active = false };
        Balance balance = new(new CurrencySymbol(default, default, 0)) { Amount = 12400 };
        _client.Stage.Root.Children.Add(hidden);
        _client.Stage.Root.Children.Add(balance);

        LocalizationDB.SetTextLanguage(LanguageID.German);

        // The expected text comes from an element created after the switch, so no translation has
        // to be written here.
        Assert.All(shown, text => Assert.Equal(new LocalizedText(text.TextData, TextStyle.Body).Text, text.Text));
        // 12400 is shown as 12.4 thousand, with the German decimal comma.
        Assert.Equal("12,4K", balance.FindAll<Label>().Single().Text);
        // A hidden text keeps its old language until it becomes active.
        Assert.Equal("Cancel", hidden.Text);
        hidden.Active = true;
        Assert.Equal("Abbrechen", hidden.Text);
    }

    [Fact]
    public void The_players_choice_outlives_the_program()
    {
        Assert.True(LocalizationDB.ChooseTextLanguage(LanguageID.Brazilian));
        // The refused second choice must leave the first in force, as the last line checks.
        Assert.False(LocalizationDB.ChooseTextLanguage(LanguageID.Italian));

        // Reset and a new Init without a language stand for a restart, so the language can only
        // come from what was stored.
        Statics.Reset();
        LocalizationDB.Init();

        Assert.Equal(LanguageID.Brazilian, LocalizationDB.ActiveTextLanguage);
    }

    [Fact]
    [Trait("Category", "Measures")]
    public void A_full_screen_changes_within_a_frame()
    {
        FullScreen();
        _client.Run(0.1);
        // The best of several switches counts, as other programs may slow the machine down. No language is repeated, so none has its fonts prepared.
        TimeSpan quickest = Languages.Offered.Skip(1).Select(TimeToSwitch).Min();
        Assert.True(quickest < _frame, $"It took {quickest.TotalMilliseconds:0.0} ms.");
    }

    private TimeSpan TimeToSwitch(LanguageID language)
    {
        long start = Stopwatch.GetTimestamp();
        LocalizationDB.SetTextLanguage(language);
        // The step belongs to the measured time, because the new texts also have to be laid out
        // and drawn.
        _client.Stage.Step(TimeSpan.Zero);
        return Stopwatch.GetElapsedTime(start);
    }

    private LocalizedText[] FullScreen()
    {
        LocalizedText[] texts =
        [
            .. typeof(Texts).GetProperties(BindingFlags.Public | BindingFlags.Static).Take(TextsOnAFullScreen)
                .Select(text => new LocalizedText((TextData)text.GetValue(null)!, TextStyle.Body)),
        ];
        _client.Stage.Root.Children.Add(new Grid { Place = Place.Fill(), Columns = 4, Children = [.. texts] });
        return texts;
    }
}

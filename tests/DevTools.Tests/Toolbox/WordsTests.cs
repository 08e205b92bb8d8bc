/*
 * Checks how numbers, countdowns, money, plays, card modifiers and localized texts are worded, and
 * how languages and speaker data are looked up. Many tests are tables of input and expected text;
 * the later ones change the language or the installed texts step by step, so the order of their
 * lines matters. LocalizationDB is static and shared by the tests, which is why the constructor
 * sets it up anew.
 */
using System.Text;
using Zarn.DevTools.Toolbox.Words;
using Zarn.Game.Tests;
using Zarn.Store.Cards;

namespace Zarn.DevTools.Tests.Toolbox;

public sealed class WordsTests : IDisposable
{
    private readonly ClientStage _client = new();

    /// <summary>
    /// xUnit creates an instance per test, so each one begins in English whatever language the last
    /// one set.
    /// </summary>
    public WordsTests() => LocalizationDB.Init(LanguageID.English);

    public void Dispose() => _client.Dispose();

    /// <summary>
    /// The suffix is chosen after rounding: 999,960 would read 1000.0K and becomes 1.0M. Numbers
    /// under a thousand and the negative one are written out, the latter with a true minus sign
    /// instead of a hyphen. B is the largest suffix, so 4.2 million millions are 4,200B.
    /// </summary>
    [Theory]
    [InlineData(999.5, 2, "999.50")]
    [InlineData(-25000, 0, "−25,000")]
    [InlineData(1260, 1, "1.3K")]
    [InlineData(999_960, 1, "1.0M")]
    [InlineData(4.2e9, 0, "4B")]
    [InlineData(4.2e12, 0, "4,200B")]
    public void A_compact_number_is_rounded(double number, int decimals, string text) => Assert.Equal(text, $"{CompactNumber.Format(number, decimals)}");

    /// <summary>
    /// The sign is ignored and nothing is rounded up: -999,999 still counts one thousand, while 1e6
    /// counts two. NaN gives 0.
    /// </summary>
    [Theory]
    [InlineData(double.NaN, 0)]
    [InlineData(0, 0)]
    [InlineData(-999.9, 0)]
    [InlineData(1000, 1)]
    [InlineData(-999_999, 1)]
    [InlineData(1e6, 2)]
    public void A_magnitude_counts_the_thousands(double number, int magnitude) => Assert.Equal(magnitude, NumberWords.GetNumberMagnitude(number));

    /// <summary>
    /// A fraction of exactly two zeros goes; a single zero, or one behind another digit as in 5.50,
    /// stays.
    /// </summary>
    [Theory]
    [InlineData("1,234.00", "1,234")]
    [InlineData("10.0", "10.0")]
    [InlineData("5.50", "5.50")]
    public void Only_two_zeros_are_left_out(string number, string text) => Assert.Equal(text, NumberWords.RemoveTrailingZeros(number));

    /// <summary>
    /// Seconds are rounded up, 6.2 to 7, so zero isn't shown while time is left. MinDigits pads but
    /// doesn't shorten, and 75 isn't split into minutes.
    /// </summary>
    [Theory]
    [InlineData(6.2, 2, "07")]
    [InlineData(0, 0, "0")]
    [InlineData(75, 1, "75")]
    public void A_countdown_of_seconds_ends_when_it_says_zero(double seconds, int digits, string text) =>
        Assert.Equal(text, $"{new TotalSeconds { MinDigits = digits }.Format(TimeSpan.FromSeconds(seconds))}");

    [Fact]
    public void Every_text_of_the_play_by_play_is_listed_once_as_a_play_or_a_penalty()
    {
        string[] plays = [.. PlayByPlayWords.GetAllPlays().Select(static text => $"{text}")], penalties = [.. PlayByPlayWords.GetAllPenalty().Select(static text => $"{text}")];

        Assert.Equal(31, penalties.Length);
        Assert.True(plays.Length > 80);
        Assert.Contains("Face mask", penalties, StringComparer.OrdinalIgnoreCase);
        Assert.DoesNotContain("Face mask", plays, StringComparer.OrdinalIgnoreCase);
        // The penalty's name comes from the same method on both sides, so this checks the sentence
        // around it and not the name.
        Assert.Equal($"GB: {PlayByPlayWords.FormatPenaltyType("penaltyFaceMask")}, 15 yards", $"{PlayByPlayWords.PenaltyFieldMessage("GB", PlayByPlayWords.FormatPenaltyType("penaltyFaceMask"), 15)}");
        // One yard is singular here, unlike the 15 yards above.
        Assert.Equal("Thrown from the GB 20, returned 1 yard", $"{PlayByPlayWords.PassInterceptedDescription("GB", 20, 1)}");
    }

    [Fact]
    public void A_used_modifier_is_a_line_of_a_log_even_without_an_ability()
    {
        // The percent sign in the name must come through as written and not be taken for a
        // placeholder.
        ModifierValue modifier = new() { Level = 2, Time = 300, Name = "100%s", Cost = 3 };
        Assert.Contains("Lvl.2 300s 100%s x1 Cost:3", $"{CardWords.FormatModifierAppliedText(new DateTime(2024, 10, 19, 13, 0, 0), modifier)}", StringComparison.Ordinal);
    }

    [Fact]
    public void A_language_code_finds_the_first_language_that_has_it()
    {
        Assert.True(LanguageCodes.TryGetLanguageIDFromStandardCode("es-ES", out LanguageID spanish));
        Assert.Equal(LanguageID.LatamSpanish, spanish);
        // The comparison is case-sensitive, so "en-us" isn't found.
        Assert.False(LanguageCodes.TryGetLanguageIDFromStandardCode("en-us", out LanguageID none));
        Assert.Equal(LanguageID.Invalid, none);
        // Invalid has a code of its own, so a result of true doesn't guarantee a usable language.
        Assert.True(LanguageCodes.TryGetLanguageIDFromStandardCode("ot-OT", out LanguageID unknown));
        Assert.Equal(LanguageID.Invalid, unknown);
        Assert.Equal((LanguageID.Japanese, LanguageID.Brazilian, LanguageID.Invalid),
            (LanguageCodes.GetLanguageIDFromConsoleSetting(0), LanguageCodes.GetLanguageIDFromConsoleSetting(7), LanguageCodes.GetLanguageIDFromConsoleSetting(23)));
        Assert.Equal(("vi-VN", "de-DE", null), (LanguageCodes.GetVoiceChatLanguageCode(LanguageID.Vietnamese), LanguageCodes.GetVoiceChatLanguageCode(LanguageID.German), LanguageCodes.GetVoiceChatLanguageCode((LanguageID)99)));
    }

    /// <summary>
    /// The currency picks the region and the language decides among its customs: Canadian dollars
    /// are written the French way for French and the English way for English, while euros for an
    /// English player still use a comma for decimals. An unknown code serves as its own symbol.
    /// </summary>
    [Theory]
    [InlineData(LanguageID.French, "EUR", "C", "1 234,50 €")]
    [InlineData(LanguageID.French, "CAD", "C", "1 234,50 $")]
    [InlineData(LanguageID.English, "CAD", "C0", "$1,234")]
    [InlineData(LanguageID.English, "EUR", "C", "1.234,50 €")]
    [InlineData(LanguageID.Brazilian, "BRL", "C", "R$ 1.234,50")]
    [InlineData(LanguageID.German, "JPY", "C", "¥1,234")]
    [InlineData(LanguageID.German, "QQQ", "C", "QQQ1,234.50")]
    public void Money_is_written_as_the_player_would_where_that_currency_is_used(LanguageID language, string currency, string format, string text)
    {
        LocalizationDB.SetTextLanguage(language);
        // Culture data use narrow and ordinary no-break spaces, replaced here so that the table
        // can be written with plain ones.
        Assert.Equal(text, CurrencyWords.LocalizeToCurrency(currency, 1234.5, format).Replace('\u202F', ' ').Replace('\u00A0', ' '));
    }

    [Fact]
    public void A_patch_is_read_at_once_and_goes_with_the_next_texts_of_the_league()
    {
        const int id = 77;
        int told = 0;
        LocalizationDB.Language.Changed += () => told++;
        // Neither a missing list nor the null entries in the next call may fail, and the two calls
        // together raise Changed once.
        TextPatches.PatchTexts(null);
        TextPatches.PatchTexts([null, new(id, [null, new(LanguageID.English, "{0} of {1}"), new(LanguageID.Italian, "Ciao")])]);

        Assert.Equal((1, "{0} of {1}", "3 of 5"), (told, $"{TextData.Localized(id)}", TextLookUps.LocalizeFormat(id, 3, 5)));
        // The Italian text was in the patch but can't be looked up while English is active.
        Assert.False(TextLookUps.Localize(id, LanguageID.Italian, out _));
        // The id is written in hexadecimal and may use the top bit, so it is parsed unsigned and
        // reinterpreted as a signed number without an overflow check.
        TextPatches.PatchTexts([new(unchecked((long)Convert.ToUInt64(FerrowIds.Popup_Ok, 16)), [new(LanguageID.English, "Right")])]);
        Assert.Equal("Right", $"{Texts.Popup_Ok}");
        StringBuilder line = new("Week ");
        Assert.True(TextLookUps.LocalizeAppendFormat(id, line, 3, 5));
        // An unknown id returns false and leaves the line as it was.
        Assert.False(TextLookUps.LocalizeAppendFormat(id + 1, line));
        Assert.Equal("Week 3 of 5", $"{line}");
        LocalizationDB.SetDebugShowLocIDActive(true);
        Assert.Equal("77", TextLookUps.LocalizeFormat(id, 3, 5));
        // The switch is static and would make later lookups return ids.
        LocalizationDB.SetDebugShowLocIDActive(false);

        // Installing new texts discards the patches, so id 77 is empty again, while the built-in
        // wording is still found although the new data contain no language sets.
        Assert.True(LocalizationDB.TryInstall("""{"LanguageSets": [], "VersionLastUpdate": "today", "VersionSource": 1}"""u8));
        Assert.Equal("", TextLookUps.Localize(id));
        Assert.Equal("Face mask", $"{PlayByPlayWords.FormatPenaltyType("penaltyFaceMask")}", ignoreCase: true);
    }

    [Fact]
    public void The_spoken_language_is_independent_of_the_texts_and_remembered_for_each_user()
    {
        SpokenLanguage spoken = new();
        LanguageHistory history = new(spoken.SetActiveVoiceLanguage);
        Assert.Equal(LanguageID.English, spoken.Language.Value);
        Assert.True(history.SetWithUserHistory(null, LanguageID.French));
        // A refused language isn't remembered, so "somebody" has no previous one. Null and the
        // empty name stand for the same user.
        Assert.False(history.SetWithUserHistory("somebody", LanguageID.Italian));

        Assert.Equal((LanguageID.French, null), (history.GetPrevious(""), history.GetPrevious("somebody")));
        // A fresh SpokenLanguage starts in French, so the choice outlives the object that made it,
        // and the texts remain English.
        Assert.Equal((LanguageID.French, LanguageID.English), (new SpokenLanguage().Language.Value, LocalizationDB.ActiveTextLanguage));
    }

    [Fact]
    public void Data_about_speakers_are_read_completely_or_not_at_all()
    {
        const string file = """
            {"LanguageSets": [], "LocalizationVO": {"VOMappings": [{"uniqueId": 1, "voContext": 2}, {"uniqueId": 1, "voContext": 3}]},
            "LocalizationStimuli": {"Stimuli": [{"uniqueId": 4, "name": "rain"}, {"uniqueId": 5, "name": "snow"}]},
            "LocalizationCharacters": {"Characters": [{"uniqueId": 9, "name": "Coach", "tag": "c", "stimuliIds": [5, 4]}]}}
            """;
        SpokenParts parts = SpokenParts.Read(Encoding.UTF8.GetBytes(file))!;
        Assert.Equal(VoContext.Examine, parts.VOContexts[1]);
        // The order follows the character's own list of ids, 5 before 4, and not the order of the
        // stimuli in the data.
        Assert.Equal(["snow", "rain"], parts.Characters[9].Stimuli.Select(static stimulus => stimulus.Name));
        // One reference to a stimulus that doesn't exist makes the whole result null, not just
        // that character.
        Assert.Null(SpokenParts.Read(Encoding.UTF8.GetBytes(file.Replace("[5, 4]", "[6]", StringComparison.Ordinal))));
    }
}

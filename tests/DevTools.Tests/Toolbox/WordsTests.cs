using Zarn.DevTools.Toolbox.Words;
using Zarn.Store.Cards;

namespace Zarn.DevTools.Tests.Toolbox;

public sealed class WordsTests
{
    public WordsTests() => LocalizationDB.Init(LanguageID.English);

    [Theory]
    [InlineData(999.5, 2, "999.50")]
    [InlineData(-25000, 0, "−25,000")]
    [InlineData(1260, 1, "1.3K")]
    [InlineData(999_960, 1, "1.0M")]
    [InlineData(4.2e9, 0, "4B")]
    [InlineData(4.2e12, 0, "4,200B")]
    public void A_compact_number_is_rounded(double number, int decimals, string text) => Assert.Equal(text, $"{CompactNumber.Format(number, decimals)}");

    [Fact]
    public void Every_text_of_the_play_by_play_is_listed_once_as_a_play_or_a_penalty()
    {
        string[] plays = [.. PlayByPlayWords.GetAllPlays().Select(static text => $"{text}")], penalties = [.. PlayByPlayWords.GetAllPenalty().Select(static text => $"{text}")];

        Assert.Equal(31, penalties.Length);
        Assert.True(plays.Length > 80);
        Assert.Contains("Face mask", penalties, StringComparer.OrdinalIgnoreCase);
        Assert.DoesNotContain("Face mask", plays, StringComparer.OrdinalIgnoreCase);
        Assert.Equal($"GB: {PlayByPlayWords.FormatPenaltyType("penaltyFaceMask")}, 15 yards", $"{PlayByPlayWords.PenaltyFieldMessage("GB", PlayByPlayWords.FormatPenaltyType("penaltyFaceMask"), 15)}");
    }

    [Fact]
    public void A_used_modifier_is_a_line_of_a_log_even_without_an_ability()
    {
        ModifierValue modifier = new() { Level = 2, Time = 300, Name = "100%s", Cost = 3 };
        Assert.Contains("Lvl.2 300s 100%s x1 Cost:3", $"{CardWords.FormatModifierAppliedText(new DateTime(2024, 10, 19, 13, 0, 0), modifier)}", StringComparison.Ordinal);
    }

    [Fact]
    public void A_code_leads_to_the_first_language_that_has_it()
    {
        Assert.True(LanguageCodes.TryGetLanguageIDFromStandardCode("es-ES", out LanguageID spanish));
        Assert.Equal(LanguageID.LatamSpanish, spanish);
        Assert.False(LanguageCodes.TryGetLanguageIDFromStandardCode("en-us", out LanguageID none));
        Assert.Equal(LanguageID.Invalid, none);
        Assert.Equal((LanguageID.Japanese, LanguageID.Brazilian, LanguageID.Invalid),
            (LanguageCodes.GetLanguageIDFromConsoleSetting(0), LanguageCodes.GetLanguageIDFromConsoleSetting(7), LanguageCodes.GetLanguageIDFromConsoleSetting(23)));
        Assert.Equal(("vi-VN", "de-DE", null), (LanguageCodes.GetVoiceChatLanguageCode(LanguageID.Vietnamese), LanguageCodes.GetVoiceChatLanguageCode(LanguageID.German), LanguageCodes.GetVoiceChatLanguageCode((LanguageID)99)));
    }
}

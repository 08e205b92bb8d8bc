/*
 * Checks how the first language is chosen and how a later switch is announced. Both tests use
 * static state of the localisation, which is reset after each case.
 */
namespace Zarn.Game.Tests.Localisation;

public sealed class LanguageTests : IDisposable
{
    public void Dispose() => Statics.Reset();

    /// <summary>
    /// The player’s choice comes first, in any case of letters, then the machine’s languages in
    /// order. Region and encoding do not matter. Languages without texts are skipped: Italian gives
    /// way to “de”, and English is the last resort.
    /// </summary>
    [Theory]
    [InlineData(null, "fr_CA.UTF-8", LanguageID.French)]
    [InlineData(null, "es-MX", LanguageID.LatamSpanish)]
    [InlineData(null, "pt-PT", LanguageID.Brazilian)]
    [InlineData("brazilian", "en-US", LanguageID.Brazilian)]
    [InlineData(null, "it-IT", LanguageID.English)]
    [InlineData("Italian", "de", LanguageID.German)]
    [InlineData("Klingon", "", LanguageID.English)]
    [InlineData(null, "it-IT de fr-FR", LanguageID.German)]
    [InlineData(null, "C", LanguageID.English)]
    public void The_first_language_is_one_that_has_texts(string? chosen, string machine, LanguageID expected) =>
        Assert.Equal(expected, Languages.Choose(chosen, machine.Split(' ')));

    [Fact]
    public void Switching_the_language_tells_everyone_once()
    {
        LocalizationDB.Init(LanguageID.English);
        List<LanguageID> told = [];
        LocalizationDB.Language.Changed += () => told.Add(LocalizationDB.ActiveTextLanguage);

        Assert.True(LocalizationDB.SetTextLanguage(LanguageID.German));
        // Setting the active language again succeeds but tells nobody. Italian is refused, also in
        // silence.
        Assert.True(LocalizationDB.SetTextLanguage(LanguageID.German));
        Assert.False(LocalizationDB.SetTextLanguage(LanguageID.Italian));

        Assert.Equal([LanguageID.German], told);
        Assert.Equal("de-DE", LocalizationDB.ActiveLocaleCode);
        Assert.Equal("Français", Languages.GetLocalizedLanguageName(LanguageID.French).ToString());
    }
}

/*
 * Fills in texts and plays, shows them in the offered languages and looks for leftovers such as
 * open tags or double spaces; AssertWhole does this for both tests. The other tests install a file
 * from the league over the built-in texts, which must work as a whole or change nothing. English
 * is loaded before each case and the statics are reset after it, because an installed file would
 * otherwise reach the next case.
 */
using System.Reflection;
using System.Text;

using Plays = Zarn.Localisation.PlayByPlayLocalizationHelper;

namespace Zarn.Game.Tests.Localisation;

/// <summary>Texts as players see them, with everything filled in.</summary>
public sealed class WholeTextTests : IDisposable
{
    private static readonly string[] _territories = ["", "NYJ"];

    public WholeTextTests() => LocalizationDB.Init(LanguageID.English);

    public void Dispose() => Statics.Reset();

    [Fact]
    public void Every_text_is_whole_once_its_tags_are_filled()
    {
        // Reflection also finds the getters of static properties, so texts without parameters are
        // included. Each parameter gets 7 as a TagValue; a parameter of another type would make
        // Invoke throw.
        IEnumerable<(string, TextData)> texts = typeof(Texts).GetMethods(BindingFlags.Public | BindingFlags.Static)
            .Select(text => (text.Name, (TextData)text.Invoke(null, [.. text.GetParameters().Select(_ => (object)(TagValue)7)])!));
        AssertWhole(texts);
    }

    [Fact]
    public void Every_play_reads_as_a_sentence()
    {
        // Yards run from -12 to 67, which covers losses, zero and the singular. With 2 territories
        // and 7 plays this makes 1120 texts for each language.
        AssertWhole(
            from territory in _territories
            from yards in Enumerable.Range(-12, 80)
            from play in new[]
            {
                Plays.RunYardsGainDescription(yards, territory, 50),
                Plays.RunYardsLossDescription(yards, territory, 50),
                Plays.PassCompletedDescription(yards, territory, 50),
                Plays.PassInterceptedDescription(yards, territory, 50, yards / 3),
                Plays.KickoffReturnedDescription(62, yards),
                Plays.PuntReturnedDescription(44, yards),
                Plays.PenaltyDescription(Texts.PlayByPlay_PenaltyHolding, yards, territory, 50),
            }
            select ($"{yards} yards", play));
    }

    [Fact]
    public void Texts_from_the_league_replace_ours_where_it_has_any()
    {
        // The id is that of Popup_Ok. Popup_Cancel is not in the file and keeps its built-in text.
        Assert.True(LocalizationDB.TryInstall(Remote("""{"uniqueID":-5752067903418581034,"content":"Fine [NUMBER]"}""")));
        Assert.Equal("Fine [NUMBER]", Texts.Popup_Ok.ToString());
        Assert.Equal("Cancel", Texts.Popup_Cancel.ToString());
        Assert.Equal("R 2026-10-18", LocalizationDB.Version);
    }

    /// <summary>
    /// Some cases close the list of strings early and open another language set, which Remote then
    /// completes: a null set, English twice, an unknown language. Where a valid text for Popup_Ok
    /// comes before the fault, a file installed halfway would show "Fine" instead of "OK".
    /// </summary>
    [Theory]
    [InlineData("""{"uniqueID":-5752067903418581034,"content":null}""")]
    [InlineData("""{"content":"Fine"}""")]
    [InlineData("""{"uniqueID":-5752067903418581034,"content":"Fine"},null""")]
    [InlineData("""{"uniqueID":-5752067903418581034,"content":"Fine"}]}},null,{"LanguageSet":{"Language":"French","Strings":[""")]
    [InlineData("""{"uniqueID":1,"content":"Fine"}]}},{"LanguageSet":{"Language":"English","Strings":[""")]
    [InlineData("""{"uniqueID":1,"content":"Fine"}]}},{"LanguageSet":{"Language":"Klingon","Strings":[""")]
    [InlineData("broken")]
    public void A_broken_file_from_the_league_changes_nothing(string text)
    {
        string version = LocalizationDB.Version;
        Assert.False(LocalizationDB.TryInstall(Remote(text)));
        Assert.Equal("OK", Texts.Popup_Ok.ToString());
        Assert.Equal(version, LocalizationDB.Version);
    }

    /// <summary>
    /// The texts go in unescaped, so that a case can break out of the list. With three dollar
    /// signs, only three braces mark a value, and the double ones of the JSON stay text.
    /// </summary>
    private static byte[] Remote(string texts) => Encoding.UTF8.GetBytes(
        $$$"""{"LanguageSets":[{"LanguageSet":{"Language":"English","Strings":[{{{texts}}}]}}],"VersionLastUpdate":"2026-10-18","VersionSource":1}""");

    /// <summary>
    /// An empty value between two spaces leaves a double space, and one at either end a space to
    /// trim. The broken texts are collected first, so that one failure names them together.
    /// </summary>
    private static void AssertWhole(IEnumerable<(string Name, TextData Text)> texts)
    {
        string[] broken = [.. from text in texts
                              from language in Languages.Offered
                              let shown = text.Text.Localize(language)
                              where shown.AsSpan().ContainsAny("[]|") || shown.Contains("  ", StringComparison.Ordinal) || shown != shown.Trim(' ')
                              select $"{language} {text.Name}: \"{shown}\""];
        Assert.True(broken.Length == 0, string.Join('\n', broken.Distinct()));
    }
}

/*
 * Checks how a TextData becomes a string, from markup, literals or localised ids, with its own
 * tags filled by With and shared ones by GlobalTagReplacements. xUnit creates the class anew for
 * each test case, so the constructor loads English before a case and Dispose resets the statics
 * after it. The cases need this because they write to static state, such as the global tags and
 * the debug switch.
 */
namespace Zarn.Game.Tests.Localisation;

public sealed class TextDataTests : IDisposable
{
    public TextDataTests() => LocalizationDB.Init(LanguageID.English);

    public void Dispose() => Statics.Reset();

    /// <summary>
    /// An unknown tag and one without its closing bracket stay as they are, and stray brackets do
    /// not hide a tag beside them: in [[NAME]] the inner pair is the tag, which leaves [Ann].
    /// </summary>
    [Theory]
    [InlineData("Hello [NAME]!", "Hello Ann!")]
    [InlineData("[NAME] and [NAME]", "Ann and Ann")]
    [InlineData("[OTHER] [NAME", "[OTHER] [NAME")]
    [InlineData("][NAME] x] y", "]Ann x] y")]
    [InlineData("[[NAME]]", "[Ann]")]
    [InlineData("[coin] 5", "* 5")]
    public void Known_tags_are_filled_and_other_brackets_stay(string text, string expected)
    {
        TextData.GlobalTagReplacements["[coin]"] = TextData.Markup("*");
        Assert.Equal(expected, TextData.Markup(text).With("[NAME]", "Ann").ToString());
    }

    [Fact]
    public void Texts_from_outside_are_shown_as_they_stand()
    {
        TextData.GlobalTagReplacements["[coin]"] = TextData.Markup("*");
        // The name contains its own tag, a global tag, a surrogate pair and a format placeholder.
        // It must come out unchanged, so a string that was filled in may not be searched for tags
        // again.
        const string name = "[NAME][coin] 🏈 {0}";
        TextData text = TextData.Markup("[NAME]: [NUMBER]").With("[NUMBER]", 312).With("[NAME]", name);
        Assert.Equal($"{name}: 312", text.ToString());
        // The second value for [NAME] replaces the first. A right-to-left name is wrapped in the
        // isolates U+2068 and U+2069, or it could change the order of the colon and number after
        // it.
        Assert.Equal("\u2068שלום\u2069: 312", text.With("[NAME]", "שלום").ToString());
        Assert.Equal(@"\<b>Tilda\</b>", TextData.Literal("<b>Tilda</b>").ToString());
    }

    [Theory]
    [InlineData("x[loop]")]
    [InlineData("x[loop][loop]")]
    public void A_text_that_contains_itself_ends_and_the_log_names_it(string loop)
    {
        RecordingLogger log = RecordingLogger.Start();
        // With two tags in the replacement the number of open tags doubles at each level, so a
        // limit on depth alone could still give a huge text. The result ends at the limit, without
        // even the exclamation mark.
        TextData.GlobalTagReplacements["[loop]"] = TextData.Markup(loop);
        Assert.Matches("^Round x{100,1000}$", TextData.Markup("Round [loop]!").ToString());
        Assert.EndsWith("Round [loop]!", Assert.Single(log.Entries).Message, StringComparison.Ordinal);
    }

    /// <summary>Icons have the colour of the text, or one that the text sets for all of them.</summary>
    [Fact]
    public void The_icons_of_a_text_can_have_a_colour_of_their_own_or_stay_tags()
    {
        TextTags.Publish();
        TextData price = TextData.Markup("5 [coins]").With("[NUMBER]", 5);
        Color red = Color.Rgb(0xFF0000);
        Assert.Equal("5 <sprite name=\"circle-multiple\" color=#>", price.ToString());
        Assert.Equal("5 <sprite name=\"circle-multiple\" color=#FF0000>", (price with { GlobalTagColor = red }).ToString());
        // The with expression makes a copy, so price itself still has no colour.
        Assert.Equal((red, null), ((price with { GlobalTagColor = red }).GlobalTagColor, price.GlobalTagColor));
        Assert.Equal("5 [coins]", (price with { ApplyGlobalTags = false }).With("[OTHER]", 1).ToString());
    }

    [Fact]
    public void Tools_can_see_what_a_text_is_made_of()
    {
        const long unknown = 0x1234;
        Assert.True(TextData.Localized(unknown, "Play").TrySetUnderlyingFailedLocalizationText("Go", out TextData changed));
        Assert.True(changed.TryGetUnderlyingFailedLocalizationText(out string? fallback) && changed.TryGetUnderlyingLocalizationId(out long id) && (fallback, id) == ("Go", unknown));
        Assert.False(changed.TryGetUnderlyingRawString(out _));
        Assert.True(TextData.Literal("<b>Ann</b>").TryGetUnderlyingRawString(out string? name));
        Assert.True(TextData.Markup("<b>5</b> [coins]").TryGetUnderlyingRawString(out string? price));
        // The raw string is what was passed in: the literal has no backslashes here, although
        // ToString adds them.
        Assert.Equal(("<b>Ann</b>", "<b>5</b> [coins]"), (name, price));
        Assert.False(TextData.Literal("Ann").TryGetUnderlyingLocalizationId(out _) || TextData.Literal("Ann").TrySetUnderlyingFailedLocalizationText("Go", out _));
    }

    [Fact]
    public void A_missing_text_can_be_found_by_its_mark()
    {
        // The mark holds the last four hex digits of the id. The 0x may be missing, and the top
        // bit may be set, which makes the id negative as a long. "Play" is no hex number and gets
        // -1.
        Assert.Equal("(1234)FAILED LOCALIZATION", TextData.Localized("0xB000000000001234").ToString());
        Assert.Equal("(1234)Play", TextData.Localized("B000000000001234", "Play").ToString());
        Assert.Equal("(-1)No Ferrow Id", TextData.Localized("Play").ToString());
        foreach (string unknown in (string[])["0x9ABC", "Play"])
            Assert.Equal("Big sale", TextData.Localized(unknown).OrMarkup("Big sale").ToString());

        LocalizationDB.SetDebugShowLocIDActive(true);
        // With the switch on, the mark replaces the text: 3FD6 are the last four hex digits of the
        // id -5752067903418581034.
        Assert.Equal("3FD6", Texts.Popup_Ok.ToString());
    }

    /// <summary>
    /// Zero is where the languages differ: French takes the singular, English the plural.
    /// </summary>
    [Theory]
    [InlineData(0, "0 cards", "0 carte")]
    [InlineData(1, "1 card", "1 carte")]
    [InlineData(2, "2 cards", "2 cartes")]
    [InlineData(21, "21 cards", "21 cartes")]
    public void Words_follow_their_number(int count, string english, string french)
    {
        TextData text = Texts.Registration_CardCount(count);
        Assert.Equal(english, text.ToString());
        Assert.Equal(french, text.Localize(LanguageID.French));
    }

    [Fact]
    public void Looking_up_and_filling_allocates_nothing_but_the_result()
    {
        TextData text = TextData.Markup("[A] of [B]").With("[A]", 12345).With("[B]", Texts.Popup_Ok);
        StringBuilderLite result = new(64);
        text.AppendTo(result);
        string plain = Texts.Popup_Ok.ToString();

        // The calls above have already done what is needed once, such as compiling the methods.
        // The counter belongs to this thread, so work on other threads does not disturb it.
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 100; i++)
        {
            text.AppendTo(result.Clear());
            plain = Texts.Popup_Ok.ToString();
        }
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
        Assert.Equal("12,345 of OK", result.ToString());
        Assert.Equal("OK", plain);
    }
}

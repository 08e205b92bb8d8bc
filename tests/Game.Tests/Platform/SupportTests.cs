/*
 * Checks what SupportManager passes to the help desk when the player opens the FAQ: the language
 * code, the fields about game and player, and the page. One manager serves all five languages.
 */
using Zarn.Game.Tests.Online;
using Zarn.Platform;
using Zarn.Platform.Support;

namespace Zarn.Game.Tests.Platform;

public sealed class SupportTests
{
    [Fact]
    public void The_desk_learns_who_asks_in_which_language_and_opens_its_page()
    {
        using OnlinePlay play = new();
        play.SignIn();
        LocalizationDB.Init(LanguageID.English);
        PretendedSupport desk = new(play.Online);
        SupportManager support = new(play.Online, play.Universe.Platform.Agreement, desk, new PlatformSettings());
        string player = $"{play.Online.ProfileId}";
        foreach ((LanguageID language, string code) in ((LanguageID, string)[])
            [(LanguageID.English, "en"), (LanguageID.French, "fr"), (LanguageID.German, "de"), (LanguageID.LatamSpanish, "es"), (LanguageID.Brazilian, "pt")])
        {
            // The language changes after the manager was made, so it has to be read anew at each
            // opening.
            LocalizationDB.SetTextLanguage(language);
            support.OpenFAQ();
            Assert.Equal(code, desk.Language);
            // The order of the fields counts too. Only the device is left out of the comparison.
            Assert.Equal(
                [("game", "ZARN"), ("platform", "android"), ("user_language", code), ("country", "US"), ("iap", "false"), ("ingameid", player), ("dnaid", player)],
                desk.Fields.Where(static field => field.Key != "device").Select(static field => (field.Key, field.Value)));
        }
        Assert.Equal(new Uri(play.Online.Urls.Page("faq")), play.Window.OpenedPage);
    }
}

/*
 * Checks how web addresses are found in a chat-like message and turned into markup. Linkify's
 * result is parsed again with MarkedText, so the tests compare what a reader would see and where
 * the links lead.
 */
namespace Zarn.Game.Tests.UI;

public sealed class LinkTests
{
    [Theory]
    [InlineData("Look at https://zarn.game/a.b?c=1.", "https://zarn.game/a.b?c=1")]
    [InlineData("HTTP://zarn.game, then http://x.y!", "HTTP://zarn.game", "http://x.y")]
    [InlineData("(see http://a.b/c_(d) and more)", "http://a.b/c_(d)")]
    [InlineData("'http://a.b' [http://c.d] «http://e.f»", "http://a.b", "http://c.d", "http://e.f")]
    [InlineData("http://a.b/?to=http://c.d", "http://a.b/?to=http://c.d")]
    [InlineData("http:// alone, ftp://a.b, javascript:alert(1)")]
    [InlineData("<link=\"file:///etc/passwd\">free coins</link>")]
    [InlineData("http://a.b/\"><b>x", "http://a.b/\"><b>x")]
    public void Only_addresses_of_the_web_become_links_and_nothing_else_changes(string message, params string[] links)
    {
        string markup = UrlExtensions.Linkify(message, out bool containsUrl);
        MarkedText shown = MarkedText.Parse(markup);
        // The visible characters must equal the message, so markup typed by a player appears as
        // plain text.
        Assert.Equal(message, shown.Characters);
        Assert.Equal(links.Length > 0, containsUrl);
        // A quotation mark is encoded in the link's target, though it stays as it is in the
        // visible text.
        Assert.Equal(links.Select(link => link.Replace("\"", "%22")), shown.Links);
    }

    [Fact]
    public void Addresses_can_be_replaced_by_anything_else()
    {
        string markup = UrlExtensions.ReplaceUrls("<b> at http://a.b/", static url => $"<u>{url.Length}</u>", out bool containsUrl);
        // The text around the address is escaped, but the callback's result goes in unescaped. The
        // address has 11 characters.
        Assert.Equal($"{MarkedText.Escape("<b> at ")}<u>11</u>", markup);
        Assert.True(containsUrl);
    }
}

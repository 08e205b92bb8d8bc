/*
 * Checks the league's feed as the running game uses it, page by page and narrowed by choices. Each
 * test comes into a game of its own, asks the CommunityManager for pages and waits for the
 * answers. What was really sent is read from the play's log, where Asked counts the entries that
 * hold a given query.
 */
using Zarn.Community.Feed;
using Zarn.Game.Tests.Online;

namespace Zarn.Game.Tests.Community;

public sealed class CommunityManagerTests
{
    [Fact]
    public void Further_pages_are_cached_until_the_first_one_is_fetched_anew()
    {
        using OnlinePlay play = new();
        play.ComeIn();
        // Each pair is a page and how many requests for page 1 the log holds afterwards. Page 1 is
        // asked for once, then comes from the cache; fetching page 0 empties the cache, so the
        // last step asks again and the count rises to 2.
        foreach ((int page, int asked) in new[] { (0, 0), (1, 1), (1, 1), (0, 1), (1, 2) })
        {
            Assert.True(play.Wait(play.Universe.Community.Feed.RequestPage(page, CancellationToken.None)).IsSuccess);
            // The colon follows the query in the log, so an offset such as 100 isn't counted too.
            Assert.Equal(asked, Asked(play, "limit=10&offset=10:"));
        }
    }

    [Fact]
    public void Posts_can_be_chosen_by_what_the_league_knows_them_by()
    {
        CommunityOptions.Choice sam = new(CommunityOptions.Type.Author, "Sam & Co"), kickers = new(CommunityOptions.Type.Tag, "kickers");
        using OnlinePlay play = new();
        play.ComeIn();
        play.League.Disturbances.Rewrite("/news/tags", static _ => """{"tags":[{"Name":"author:Sam & Co"}]}""");
        CommunityManager feed = play.Universe.Community.Feed;
        play.Wait(feed.RequestPage(0, CancellationToken.None));
        CommunityOptions all = feed.Options.Value;

        feed.RequestOptions(sam, kickers);
        Assert.False(feed.Options.Value.AskForTheSame(all));
        Assert.True(play.Wait(feed.RequestPage(0, CancellationToken.None)).IsSuccess);

        Assert.Equal([sam], feed.Options.Value.Chosen);
        // The author's name is escaped in the query, or its ampersand would end the value early.
        Assert.Equal(1, Asked(play, "offset=0,author:Sam%20%26%20Co:"));
        // Without arguments all choices are dropped, and the options ask for the same as at the
        // start.
        feed.RequestOptions();
        Assert.True(feed.Options.Value.AskForTheSame(all));
    }

    private static int Asked(OnlinePlay play, string query) => play.Log.Entries.Count(entry => entry.Message.Contains(query, StringComparison.Ordinal));
}

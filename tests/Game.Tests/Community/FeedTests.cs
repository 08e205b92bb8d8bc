/*
 * Checks how the league's JSON becomes posts and choices, and how pages become one list. The first
 * tests parse small texts, mostly through Read, and look at what is kept, left out or replaced by
 * a default. The last one plays many random histories of a growing feed against FeedPosts, and
 * compares the list with the posts that stood in the feed at the last renewal.
 */
using Zarn.Community.Feed;
using Zarn.Core.Json;

namespace Zarn.Game.Tests.Community;

public sealed class FeedTests
{
    /// <summary>
    /// The cases cover a film with a picture, a second image under a lower-case name that doesn't
    /// replace the first, placements that are neither image nor video, and missing parts. A link of
    /// an unknown type, or to a club whose id can't be read, becomes LinkType.None and leaves the
    /// post itself intact.
    /// </summary>
    [Theory]
    [InlineData("""{"Localization":{"Content":"Hi"},"Placements":[{"Name":"Video","MediaURL":"v"},{"Name":"Image","MediaURL":"i"}]}""", "TextMedia - Video", "i", "v")]
    [InlineData("""{"Localization":{"Title":"Hi","Content":""},"Placements":[{"Name":"Image","MediaURL":"i"},{"Name":"image","MediaURL":"x"}]}""", "MediaOnly - Image", "i", "")]
    [InlineData("""{"Localization":{"Content":"Hi"},"Placements":[{"Name":"Avatar","MediaURL":"a"}],"Obj":{"LinkType":"ToTheMoon","ClanId":""}}""", "TextOnly - Text", "", "")]
    [InlineData("""{"Localization":{"Content":"Hi"},"Obj":{"LinkType":"JoinAClub","ClanId":"no id"}}""", "TextOnly - Text", "", "")]
    [InlineData("""{"Placements":null,"Obj":null}""", "None - Text", "", "")]
    public void The_layout_of_a_post_follows_from_its_content(string json, string placement, string image, string video)
    {
        // With three dollar signs only triple braces insert a value, so the JSON's own braces can
        // stand as they are.
        CommunityItemData post = Assert.Single(Read($$$"""{"News":[{{{json}}}],"Pagination":{"Total":1}}""").Items);
        Assert.Equal((placement, image, video, LinkType.None), (post.Placement, post.ImageResource, post.VideoResource, post.LinkType));
    }

    [Fact]
    public void An_unreadable_post_is_left_out_and_the_others_are_shown()
    {
        // Post 2 has an object for a name and a number for its text, post 3 a date that can't be
        // read, and 7 is no object. The total stays at the 25 that the league gave, however many
        // posts are dropped.
        CommunityPage page = Read("""{"News":[{"NewsId":"1"},{"NewsId":"2","Placements":[{"Name":{}}],"Localization":4},{"NewsId":"3","PublishedAt":"soon"},7,{"NewsId":"4"}],"Pagination":{"Total":25}}""");
        Assert.Equal(["1", "4"], page.Items.Select(static post => post.ItemId));
        Assert.Equal(25, page.TotalExpected);
    }

    [Fact]
    public void Choices_that_make_no_sense_are_left_out()
    {
        // One name has a colon too many and one an unknown type; the other two become choices in
        // the order given.
        RequestTagsResponse tags = JsonHelper.ParseJson<RequestTagsResponse>("""{"tags":[{"Name":"author:Sam"},{"Name":"author:Sam:x"},{"Name":"topic:x"},{"Name":"tag:kickers"}]}""")!;
        Assert.Equal([new(CommunityOptions.Type.Author, "Sam"), new(CommunityOptions.Type.Tag, "kickers")], tags.GetChoices());
    }

    /// <summary>
    /// The league posts while the pages are read, some requests fail, and the pages are counted from the last request for the first one.
    /// </summary>
    [Fact]
    public void Each_post_appears_once_and_in_its_place_however_the_feed_grows()
    {
        // The seed alone decides a history, so a failing one can be run again.
        for (int seed = 0; seed < 500; seed++)
        {
            Random chance = new(seed);
            // Posts are numbered from 0, the newest highest. newest is how many the league has by
            // now, counted how many it had when the first page was last asked for.
            int newest = chance.Next(60), counted = newest;
            int unreadable = chance.Next(60);
            FeedPosts posts = new();
            posts.Renew(Ask(0));
            // After 30 steps nothing but appending is left, so the loop ends once all pages are
            // in.
            for (int step = 0; step < 30 || posts.HasMore; step++)
            {
                // The division gives 1 for a 3 and 0 otherwise, so about one step in four adds 0
                // to 14 posts.
                newest += chance.Next(4) / 3 * chance.Next(15);
                if (step < 30 && chance.Next(4) == 0)
                {
                    // This must come before Ask(0), which reads counted when it is called.
                    counted = newest;
                    posts.Renew(Ask(0));
                }
                else if (step < 30 && chance.Next(10) == 0)
                {
                    // Whatever this takes from the list must come back by appending from NextPage,
                    // as the final comparison expects every post.
                    posts.Shorten();
                }
                else if (posts.HasMore)
                {
                    posts.Append(Ask(posts.NextPage));
                }
            }
            Assert.Equal(All(), Enumerable.Range(0, posts.Count).Select(index => posts[index].ItemId));

            // With 4 posts counted and number 1 unreadable, this gives 3, 2, 0.
            IEnumerable<string> All() => Enumerable.Range(0, counted).Reverse().Where(number => number != unreadable).Select(static number => $"{number}");

            // The unreadable post is dropped only after the page is cut, so it still takes up a
            // place: its page has 9 posts instead of 10, and the pages after it don't shift. The
            // total includes it as well.
            CommunityPage Ask(int page) => new(
                [.. Enumerable.Range(0, counted).Reverse().Skip(10 * page).Take(10).Where(number => number != unreadable).Select(static number => new CommunityItemData { ItemId = $"{number}" })], page, counted);
        }
    }

    private static CommunityPage Read(string json) => JsonHelper.ParseJson<RequestPageResponse>(json)!.GetCommunityPage(0);
}

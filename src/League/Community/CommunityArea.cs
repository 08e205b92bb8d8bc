/*
 * Maps the routes for the community's feed, its picture files and the advertisement units.
 * PostBook delivers a page of posts for the player and Told shapes each one, while the Darkroom's
 * folder both serves the pictures and tells which of them are there. The routes for tags and
 * advertisements need no database.
 */
using System.Globalization;
using Zarn.League.Hosting;

namespace Zarn.League.Community;

/// <summary>Serves the community's feed, and the list of advertisement units.</summary>
internal sealed class CommunityArea(PostBook posts, Darkroom darkroom) : IArea
{
    private static readonly string[] _none = [];
    private static readonly object _noUnits = new { Google = _none, Apple = _none, Samsung = _none };

    public string Tables => PostBook.Tables;

    public void Map(Routes routes)
    {
        // Only the digits at the start of the offset count: "20abc" is 20, while "-5", a missing
        // value or a number too big for an int becomes 0.
        routes.Gateway.UpToDate.Get("v2/profiles/{profileId}/news", (call, db) =>
        {
            // Some clients send more text after the number.
            int offset = int.TryParse(string.Concat((call.Query("offset") ?? "").TakeWhile(char.IsAsciiDigit)), CultureInfo.InvariantCulture, out int number) ? number : 0;
            var page = new Page(offset, call.QueryNumber("limit", Page.Usual));
            // Has to come before the read, so that a page it refuses never reaches the database.
            page.Check();
            (List<Post> found, long total) = posts.Read(db, call.ProfileId, page.Offset, page.Limit);
            // The offset goes back as it was understood, not as it was sent.
            return new { News = found.Select(post => Told(post, call)), Pagination = new { Total = total, page.Offset } };
        });
        // The name of the shelf comes from Darkroom, which also names its folder by it. The
        // doubled braces leave route parameters in the interpolated text.
        routes.Files.Get($"cdn/{{spaceId}}/{Darkroom.Shelf}/{{file}}", (call, _) => darkroom.Files.Read(call.Path("file")));
        routes.Gateway.Get("v2/spaces/{spaceId}/news/tags", (_, _) => new { tags = Array.Empty<object>() });
        routes.Files.Get("adunits/ads", (_, _) => new
        {
            Banner = new[] { Unit("banner", "native standard") },
            Rewarded = new[] { Unit("rewarded", "standard") },
            Interstitial = new[] { Unit("interstitial", "standard"), Unit("interstitial-reward", "standard riv") },
        });
        // Tools that build the game ask which libraries it needs for advertisements: none.
        routes.Files.Get("adunits", (call, _) => new
        {
            GameId = call.Query("gameId") ?? "",
            Version = call.Query("version") ?? "",
            BundleId = "",
            Extras = new { },
            Mediation = new { Id = "", Name = "", Version = "", GoogleAppId = "", iOSAppId = "", SamsungAppId = "", Extras = new { } },
            Dependencies = new { Google = _none, Apple = _none, Engine = _none },
            Ads = new { Rewarded = _noUnits, Interstitial = _noUnits, Banner = _noUnits },
        });
    }

    /// <summary>
    /// The text follows the caller's language. Links are kept without a host and get the address of
    /// this call in front; an empty one stays empty, or it would lead to the bare address.
    /// </summary>
    private object Told(Post post, Call call) => new
    {
        PublishedAt = post.At,
        NewsId = post.Subject,
        Localization = new { Title = "", Content = post.In(call.Language) },
        Placements = post.Pictures.Placements(darkroom.Files.Has),
        Obj = new
        {
            post.Author,
            LinkType = $"{post.LinkType}",
            Link = post.Link.Length == 0 ? "" : call.Address + post.Link,
            ClanId = post.Clan,
        },
    };

    private static object Unit(string id, string segment) => new { Id = id, Segment = segment };
}

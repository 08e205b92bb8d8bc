/*
 * Describes the league's answer to a page request and turns it into the CommunityPage that the
 * feed works with. GetCommunityPage passes each post through Read, which flattens the nested
 * records and gets the media addresses from Find. Members that nothing sets stay empty rather than
 * null, and the code here relies on that.
 */
namespace Zarn.Community.Feed;

/// <summary>A page of the feed as the league sends it.</summary>
internal sealed record RequestPageResponse
{
    private const string Avatar = "Avatar", Image = "Image", Video = "Video";

    public List<NewsData> News { get; init; } = [];

    public PaginationData Pagination { get; init; } = new();

    /// <summary>
    /// The total is unsigned on the wire and is capped before the cast: 3,000,000,000 becomes
    /// 2,147,483,647 instead of a negative number.
    /// </summary>
    public CommunityPage GetCommunityPage(int pageIndex) => new([.. News.Select(Read)], pageIndex, (int)Math.Min(Pagination.Total, int.MaxValue));

    private static CommunityItemData Read(NewsData news)
    {
        // The id is empty in posts without a club. With an unreadable one the post leads nowhere.
        bool hasClan = Guid.TryParse(news.Obj.ClanId, out Guid clan);
        // When parsing fails, clan is the empty Guid. Only JoinAClub is turned into None then; the
        // other link types stay as they were sent.
        return new()
        {
            ItemId = news.NewsId,
            PublishDate = news.PublishedAt,
            AuthorName = news.Obj.Author,
            Title = news.Localization.Title,
            Text = news.Localization.Content,
            AvatarResource = Find(news, Avatar),
            ImageResource = Find(news, Image),
            VideoResource = Find(news, Video),
            LinkType = news.Obj.LinkType == LinkType.JoinAClub && !hasClan ? LinkType.None : news.Obj.LinkType,
            LinkUrl = news.Obj.Link,
            ClanId = clan,
        };
    }

    /// <summary>
    /// Names must match exactly, including case, and the last of several equal ones wins. A missing
    /// placement gives an empty string, by which CommunityItemData.Media tells that the post has no
    /// such picture or film.
    /// </summary>
    private static string Find(NewsData news, string placement) => news.Placements.LastOrDefault(one => one.Name == placement)?.MediaURL ?? "";

    internal sealed record NewsData
    {
        public DateTime PublishedAt { get; init; }

        public string NewsId { get; init; } = "";

        public LocalizationData Localization { get; init; } = new();

        public List<PlacementData> Placements { get; init; } = [];

        public MetaData Obj { get; init; } = new();
    }

    internal sealed record LocalizationData
    {
        public string Title { get; init; } = "";

        public string Content { get; init; } = "";
    }

    internal sealed record PlacementData
    {
        public string Name { get; init; } = "";

        public string MediaURL { get; init; } = "";
    }

    internal sealed record MetaData
    {
        public string Author { get; init; } = "";

        public LinkType LinkType { get; init; }

        public string Link { get; init; } = "";

        /// <summary>
        /// Kept as text because it may be empty or unreadable; Read parses it.
        /// </summary>
        public string ClanId { get; init; } = "";
    }

    internal sealed record PaginationData
    {
        public uint Total { get; init; }
    }
}
